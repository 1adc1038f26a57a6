// How a decoded message lies in memory: flat slots in one arena, texts as views into the received bytes.
#pragma once
#include <cstring>
#include <memory>
#include <vector>

#include "host/engine/Files.h"
#include "host/protobuf/Schema.h"

// One value. Lists keep their items side by side.
struct Message::Slot {
    union {
        int64_t whole;
        double real;
        const char* text;
        Record* record;
        Slot* items;
    };
    uint32_t size;  // of a text or a list; 1 for any other value that came
    uint32_t room;  // of a list; 1 for a text that came
    bool came() const { return size != 0 || room != 0; }
};

struct Message::Record {
    Slot slots[1];  // as many as the type has fields
};

struct Message::Storage {
    explicit Storage(bytes received) : data(std::move(received)) {}

    template <class T>
    T* take(size_t bytesNeeded) {  // zeroed
        if (bytesNeeded > left) {
            size_t size =
                std::max(bytesNeeded, std::max(data.size() * 4, chunks.empty() ? size_t{256} : chunkSize * 2));
            chunks.push_back(std::make_unique_for_overwrite<char[]>(size));
            chunkSize = left = size;
            next = chunks.back().get();
        }
        auto* taken = next;
        next += bytesNeeded;
        left -= bytesNeeded;
        std::memset(taken, 0, bytesNeeded);
        return reinterpret_cast<T*>(taken);
    }

    bytes data;
    std::vector<std::unique_ptr<char[]>> chunks;
    char* next = nullptr;
    size_t left = 0, chunkSize = 0;
};
