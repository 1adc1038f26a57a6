/*
 * Checks that cached content is reused while its file stays the same and read anew once the file
 * changes or goes. Tests write the file, then call word(), whose loader counts its runs in reads.
 */
#include "runtime/FileCache.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
class FileCacheTest : public ClientTest {
protected:
    void writeLongAgo(const std::string& content, int hours) {
        files.write("word", content);
        // Backdating by 2 hours and then by 1 gives two writes clearly different times, both far
        // from the present.
        std::filesystem::last_write_time(path, std::filesystem::last_write_time(path) - std::chrono::hours(hours));
    }
    std::string word() {
        return *cache.get({path}, [&] {
            ++reads;
            std::string read;
            std::ifstream(path) >> read;
            if (read == "bad") Log::error("a bad word");
            return read;
        });
    }

    OwnFiles files;
    const std::string path = files.folder + "/word";
    FileCache<std::string> cache;
    int reads = 0;
};

TEST_F(FileCacheTest, AFileIsReadOnceUntilItChangesOrGoes) {
    writeLongAgo("one", 2);
    EXPECT_EQ(word() + word(), "oneone");
    EXPECT_EQ(reads, 1);
    writeLongAgo("two", 1);
    EXPECT_EQ(word(), "two");
    std::filesystem::remove(path);
    // The loader finds no file and leaves its string empty; the cached "two" must not survive.
    EXPECT_EQ(word(), "");
}

TEST_F(FileCacheTest, ChangesWithinOneTickOfTheClockAreSeen) {
    for (const char* content : {"one", "two", "six"}) {
        // These writes may share one timestamp, so time alone can't tell them apart.
        files.write("word", content);
        EXPECT_EQ(word(), content);
    }
}

TEST_F(FileCacheTest, AFaultIsLoggedEachTime) {
    expectsErrors = true;
    writeLongAgo("bad", 1);
    // The file is unchanged between the calls, yet the second must report the fault too.
    EXPECT_EQ(word() + word(), "badbad");
    EXPECT_EQ(logged("error: a bad word"), 2);
}
}  // namespace
