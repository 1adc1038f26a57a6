// What the client costs, as ratios and counts that mean the same on every machine. Times are given in parses: the time
// that the protobuf library's generated parser takes for the large reply below.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <malloc.h>
#include <new>
#include <string>
#include <unistd.h>
#include <unordered_map>

#include "Script/Common/Screen.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/UILayerRouter.h"
#include "client/Client.h"
#include "cs_core.pb.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/Transport.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
size_t allocations = 0;
}

void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {
volatile int64_t sink;  // keeps what is measured from being left out

struct Cost {
    double seconds;
    double allocations;
};

// The best of many rounds: the others were disturbed.
template <class Work>
Cost measure(const Work& work, int repeats = 1, int rounds = 200) {
    Cost best{1e9, 1e9};
    for (int round = 0; round < rounds; ++round) {
        const size_t before = allocations;
        const auto start = std::chrono::steady_clock::now();
        for (int repeat = 0; repeat < repeats; ++repeat) work();
        const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
        best.seconds = std::min(best.seconds, taken.count() / repeats);
        best.allocations = std::min(best.allocations, static_cast<double>(allocations - before) / repeats);
    }
    return best;
}

// A full roster of companions, as the server sends it after login.
bytes largeReply() {
    CSGetFairyListRsp reply;
    reply.set_userid(100001);
    for (int number = 0; number < 300; ++number) {
        FairyInfo* fairy = reply.add_fairy_infos();
        fairy->set_fairy_pos(100 + number);
        fairy->set_fairy_id(2001 + number % 131);
        fairy->set_fairy_born_time(1700000000 + number);
        fairy->set_fairy_effectiveness(123456 + number);
        fairy->mutable_fairy_basic()->set_fairy_lv(number % 100);
        fairy->mutable_fairy_basic()->set_fairy_exp(number * 1000);
        for (int key = 1; key <= 7; ++key) {
            auto* value = fairy->add_fairy_attrs();
            value->set_key(key);
            value->set_value(number * key);
        }
        for (int fetter = 1; fetter <= 4; ++fetter) fairy->add_fairy_rel_ids(20011 + fetter);
        for (int skill = 0; skill < 3; ++skill) {
            auto* about = fairy->add_fairy_skills();
            about->set_id(3000 + skill * 1000 + number);
            about->set_val(skill);
        }
    }
    const std::string data = reply.SerializeAsString();
    return bytes(data.begin(), data.end());
}

int64_t readByName(const Message& reply) {
    int64_t sum = reply.number("userid");
    for (const Message& fairy : reply.messages("fairy_infos")) {
        sum += fairy.number("fairy_pos") + fairy.number("fairy_id") + fairy.number("fairy_effectiveness");
        const Message basic = fairy.message("fairy_basic");
        sum += basic.number("fairy_lv") + basic.number("fairy_exp");
        for (const Message& value : fairy.messages("fairy_attrs")) sum += value.number("key") + value.number("value");
        for (const Message& skill : fairy.messages("fairy_skills")) sum += skill.number("id") + skill.number("val");
    }
    return sum;
}

double residentMegabytes() {
    std::ifstream about("/proc/self/statm");
    double total = 0, resident = 0;
    about >> total >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
}
}  // namespace

int main() {
    mallopt(M_TRIM_THRESHOLD, 64 << 20);  // the heap stays as it is, or its growing and shrinking decides who is faster
    mallopt(M_MMAP_THRESHOLD, 64 << 20);
    const double before = residentMegabytes();
    const Cost startUp = measure([] { Client().login(); }, 1, 10);
    Client client;
    client.login();
    const double resident = residentMegabytes() - before;

    const bytes data = largeReply();
    const Cost parse = measure([&] {
        CSGetFairyListRsp reply;
        reply.ParseFromArray(data.data(), static_cast<int>(data.size()));
        sink = reply.fairy_infos_size();
    });
    addMsgCallBack("CSGetFairyListRsp", [](const Message& reply) { sink = readByName(reply); });
    const Cost handled = measure([&] { MessageHandler::sShareInstance()->receive("CSGetFairyListRsp", data); });
    const Cost screen = measure([&] {
        showUILayerByTag(UITagTable::ChangeNameLayer, true)->removeFromParent();
        Object::sweep();
    });
    const Cost frame = measure([&] { client.tick(0.05); }, 100);

    std::unordered_map<std::string, std::string> map;
    for (Table::Row row : Localization) map.emplace(row.keyText(), row.text("SimpleChinese"));
    const std::string key = "ERR_errcode_131006";
    const Cost mapLookup = measure([&] { sink = static_cast<int64_t>(map.find(key)->second.size()); }, 1000);
    const Cost textLookup =
        measure([&] { sink = static_cast<int64_t>(Localization[key].text("SimpleChinese").size()); }, 1000);
    const Cost itemLookup = measure([&] { sink = Items[416020].number("Quality"); }, 1000);

    size_t tableBytes = 0;
    const Cost load = measure(
        [&] {
            tableBytes = 0;
            for (const Table* table : Table::all()) {
                const_cast<Table*>(table)->forget();
                tableBytes += table->memory();
            }
        },
        1, 20);

    auto parses = [&](const Cost& cost) { return cost.seconds / parse.seconds; };
    std::printf("large reply of %zu bytes, from bytes to its handler, read by name: %.2f of the generated parser\n",
                data.size(), parses(handled));
    std::printf("opening and closing a screen: %.2f parses, %.0f allocations\n", parses(screen), screen.allocations);
    std::printf("one idle frame with the HUD: %.4f parses, %.1f allocations\n", parses(frame), frame.allocations);
    std::printf("table look-up: by number %.2f, by text %.2f of a hash map's, %.0f allocations\n",
                itemLookup.seconds / mapLookup.seconds, textLookup.seconds / mapLookup.seconds,
                itemLookup.allocations + textLookup.allocations);
    std::printf("all %zu tables: %.2f MB in memory, indexed in %.1f parses (%.2f ms here)\n", Table::all().size(),
                static_cast<double>(tableBytes) / 1e6, parses(load), load.seconds * 1000);
    std::printf("start-up to the HUD: %.0f parses (%.1f ms here)\n", parses(startUp), startUp.seconds * 1000);
    std::printf("resident memory with the HUD: %.1f MB\n", resident);
}
