// How far a piece in the item store has grown, by the names that the console uses: level, stars, wishes, lapse.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class FieldValues;

// Throws ClientError for an unknown name, an empty position and a value that the field can't hold.
void setPieceField(int position, std::string_view name, int64_t value);

// The values of a request's field. "piece.level" and the like, also "piece.id", are those of what lies at its `pos`
// or `item_pos`.
std::vector<std::string> valuesWithPiece(const FieldValues& request, std::string_view path);
