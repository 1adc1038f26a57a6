/*
 * Picks the sample file that suits a request best. read splits a file into its conditions and its
 * commands; choose scores each file with fitOf and keeps the highest score. A score is missing
 * when no condition holds, so a folder may yield no reply at all.
 */
#include "client/SampleReply.h"

#include <algorithm>

#include "client/ConsoleScript.h"
#include "client/fields/PieceFields.h"
#include "runtime/FileCache.h"
#include "runtime/parseNumber.h"

namespace {
// The default comparison goes by the order of the members: 2 fields with 0 exact beat 1 field with
// 1 exact, and exact decides between equal numbers of fields. Swapping the two would change which
// files win.
struct Fit {
    int fields = 0, exact = 0;
    friend auto operator<=>(const Fit&, const Fit&) = default;
};

// Whether the value lies in a range LOW..HIGH.
bool liesIn(std::string_view range, std::string_view value) {
    // Both ends belong to the range: 10..20 takes 10 and 20. If either end or the value is no
    // whole number, nothing matches.
    const size_t dots = range.find("..");
    if (dots == range.npos) return false;
    const auto low = wholeNumberOf(range.substr(0, dots)), high = wholeNumberOf(range.substr(dots + 2));
    const auto number = wholeNumberOf(value);
    return low && high && number && *low <= *number && *number <= *high;
}

// All entries must hold, and one miss rejects the condition. Against level 15 and kind 3, "level:
// 10..20 kind: 3" scores 2 fields, 1 of them exact.
std::optional<Fit> fitOf(const FieldValues& condition, const FieldValues& request) {
    Fit fit;
    for (const auto& entry : condition.entries()) {
        if (entry.value.starts_with('{')) continue;  // its fields are entries of their own
        std::vector<std::string> values = valuesWithPiece(request, entry.path);
        // A term that the sample game keeps replaces whatever the request holds under that path.
        if (const auto kept = keptNumber(entry.path)) values = {std::to_string(*kept)};
        // So "count: 0" and "count: 0..5" both hold for a request without count.
        if (values.empty()) values = {"0", "false", "\"\""};  // as a field reads that was not sent
        // For a repeated field one matching value is enough.
        const bool isExact = std::ranges::count(values, entry.value) > 0;
        if (!isExact && std::ranges::none_of(values, [&](const auto& value) { return liesIn(entry.value, value); }))
            return std::nullopt;
        ++fit.fields;
        fit.exact += isExact;
    }
    return fit;
}

std::optional<Fit> fitOf(const SampleReply& reply, const FieldValues& request) {
    // A score of zero: it beats no fit at all, but loses to any condition that names a field and
    // holds.
    if (reply.conditions.empty()) return Fit{};
    std::optional<Fit> best;
    // An empty optional is less than any score, so conditions that fail drop out of the maximum.
    for (const FieldValues& condition : reply.conditions) best = std::max(best, fitOf(condition, request));
    return best;
}
}  // namespace

SampleReply SampleReply::read(const std::filesystem::path& file) {
    constexpr std::string_view kWhen = "when ";
    SampleReply reply{file, {}, {}};
    for (const std::string& command : commandsOf(readScript(file))) {
        // Each such line is an alternative of its own, and its place among the commands does not
        // matter.
        if (command.starts_with(kWhen))
            reply.conditions.emplace_back(command.substr(kWhen.size()));
        else
            reply.commands.push_back(command);
    }
    return reply;
}

std::optional<SampleReply> SampleReply::choose(const std::filesystem::path& folder, const FieldValues& request) {
    static FileCache<std::vector<std::string>> folders;
    static FileCache<std::vector<SampleReply>> casesOfFolder;
    // The file list is kept by folder, and the parsed cases by the files in that list.
    const auto files = folders.get({folder}, [&] {
        const auto scripts = scriptsIn(folder);
        return std::vector<std::string>(scripts.begin(), scripts.end());
    });
    const auto cases = casesOfFolder.get(*files, [&] {
        std::vector<SampleReply> all;
        for (const std::string& file : *files) all.push_back(read(file));
        return all;
    });

    const SampleReply* chosen = nullptr;
    std::optional<Fit> best;
    for (const SampleReply& reply : *cases) {
        // Strictly greater, so the earlier file name wins a tie, and a reply without a score is
        // never chosen.
        if (const auto fit = fitOf(reply, request); fit > best) {
            best = fit;
            chosen = &reply;
        }
    }
    return chosen ? std::optional(*chosen) : std::nullopt;
}
