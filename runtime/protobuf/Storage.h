// How a decoded message lies in memory: flat slots in one arena, texts as views into the received bytes.
#pragma once
#include <algorithm>
#include <bit>
#include <memory>
#include <vector>

#include "runtime/Files.h"
#include "runtime/protobuf/Schema.h"

// One value. Lists keep their items side by side.
struct Message::Slot {
    union {
        int64_t whole;  // of a real number: the bits of its double
        const char* text;
        Slot* items;  // of a list; of a nested message its fields, as many as its type has
    };
    uint32_t size;  // of a text or a list; 1 for any other value that came
    uint32_t room;  // of a list; 1 for a text that came
    double real() const { return std::bit_cast<double>(whole); }
    bool came() const { return size != 0 || room != 0; }
};

struct Message::Storage {
    explicit Storage(bytes received) : data(std::move(received)) {}

    Slot* take(size_t count) {  // side by side, zeroed
        if (count > left) {
            chunkSize = left = std::max({count, data.size() / 4, chunkSize * 2, size_t{16}});
            chunks.push_back(std::make_unique_for_overwrite<Slot[]>(chunkSize));
            next = chunks.back().get();
        }
        Slot* taken = next;
        next += count;
        left -= count;
        std::fill_n(taken, count, Slot{});
        return taken;
    }

    bytes data;
    std::vector<std::unique_ptr<Slot[]>> chunks;
    Slot* next = nullptr;
    size_t left = 0, chunkSize = 0;  // counted in slots
};
