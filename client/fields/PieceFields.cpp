/*
 * Reaches the growth values of stored items by name, to set them in place or to answer a request's
 * field. Both ways share one lookup for the int fields, while lapse is handled apart and skips the
 * check for the range of an int. A path that does not begin with "piece." goes straight to the
 * request.
 */
#include "client/fields/PieceFields.h"

#include <utility>

#include "Script/Common/Numbers.h"
#include "client/ClientError.h"
#include "client/FieldValues.h"
#include "client/sample/SampleForge.h"
#include "host/services/ItemManager.h"
#include "runtime/parseNumber.h"

namespace {
int& countNamed(ItemRecord& piece, std::string_view name) {
    if (name == "level") return piece.itemLevel;
    if (name == "stars") return piece.starLevel;
    if (name == "wishes") return piece.starTimes;
    throw ClientError("a piece has no field " + std::string(name));
}

// A record marked empty counts as no item, so the callers have a single null to test.
ItemRecord* pieceAt(int position) {
    ItemRecord* record = ItemManager::Get()->findItemByPos(position);
    return record && !record->isEmpty ? record : nullptr;
}
}  // namespace

void setPieceField(int position, std::string_view name, int64_t value) {
    ItemRecord* piece = pieceAt(position);
    if (!piece) throw ClientError("nothing lies at " + std::to_string(position));
    if (name == "lapse")
        piece->starColdTime = value;
    else if (std::in_range<int>(value))
        countNamed(*piece, name) = static_cast<int>(value);
    else
        throw ClientError(std::to_string(value) + " is too large");
}

std::vector<std::string> valuesWithPiece(const FieldValues& request, std::string_view path) {
    constexpr std::string_view prefix = "piece.";
    if (!path.starts_with(prefix)) return request.valuesOf(path);
    std::vector<std::string> position = request.valuesOf("pos");
    if (position.empty()) position = request.valuesOf("item_pos");
    // A missing or malformed position counts as 0; of several values the first is used.
    const int at = position.empty() ? 0 : toInt(wholeNumberOf(position.front()).value_or(0));
    const std::string_view name = path.substr(prefix.size());
    // These two take the position itself, so they are asked even when nothing lies there.
    if (name == "refusal") return {std::to_string(strengthenRefusal(at))};
    if (name == "starRefusal") return {std::to_string(starRefusal(at))};
    ItemRecord* piece = pieceAt(at);
    if (!piece) return {"0"};
    if (name == "id") return {std::to_string(piece->getItemId())};
    return {std::to_string(name == "lapse" ? piece->starColdTime : countNamed(*piece, name))};
}
