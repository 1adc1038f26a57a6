/*
 * Keeps the name, class and level last seen for an account and answers later questions from them.
 * A message is taken up itself, as are the entries of lists directly in it, if they have an
 * account and a name. An account that no message has mentioned gets the defaults when first asked
 * for, and keeps them until one does.
 */
#include "client/fields/ListedPlayers.h"

#include <iomanip>
#include <map>
#include <optional>
#include <sstream>

#include "Script/Common/Numbers.h"
#include "client/ClientError.h"
#include "host/services/UserData.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/Message.h"

namespace {
struct ListedPlayer {
    std::string name = "Seraphine";
    int64_t heroClass = 4, level = 33;
};
RunState<std::map<int64_t, ListedPlayer>> players;  // by account

// The type has to match as well as the name: a userid sent as text is passed over as if it were
// missing.
template <class T>
std::optional<T> find(const Fields& message, std::string_view name) {
    for (const Field& field : message)
        if (const T* value = std::get_if<T>(&field.value.get()); value && field.name == name) return *value;
    return std::nullopt;
}

void remember(const Fields& entry) {
    const auto account = find<int64_t>(entry, "userid");
    const auto name = find<std::string>(entry, "name");
    // The echo of a private note bears the hero's name and the other's account.
    if (!account || !name || *name == UserData::getUserName()) return;
    ListedPlayer& player = (*players)[*account];
    // Under another name the record starts afresh, so what the message leaves out is made up and
    // not carried over from the old name.
    if (player.name != *name) player = {.name = *name};
    player.level = find<int64_t>(entry, "lv").value_or(player.level);
    if (!find<std::string>(entry, "content"))  // a note's type is its channel
        player.heroClass = find<int64_t>(entry, "type").value_or(player.heroClass);
}
}  // namespace

void rememberListedPlayers(const Fields& message) {
    remember(message);
    for (const Field& field : message)
        if (const auto* list = std::get_if<FieldValue::List>(&field.value.get()))
            for (const FieldValue& value : *list)
                if (const auto* entry = std::get_if<std::shared_ptr<const Fields>>(&value.get())) remember(**entry);
}

std::string listedField(int64_t account, std::string_view field) {
    constexpr int kPowerFactor = 38;
    const ListedPlayer& player = (*players)[account];
    if (field == "name") return (std::ostringstream() << std::quoted(player.name)).str();
    if (field == "class") return std::to_string(player.heroClass);
    if (field == "level") return std::to_string(player.level);
    // Grows with the square of the level: 33 gives 33 * 33 * 38 = 41382.
    if (field == "power") return std::to_string(times(times(player.level, player.level), kPowerFactor));
    throw ClientError("a listed player has no field " + std::string(field));
}
