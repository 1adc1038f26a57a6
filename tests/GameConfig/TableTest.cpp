/*
 * Tests Table with two small tables of its own: TestNumbers has numbers as keys, TestTexts has
 * texts as keys and is joined from two files. The fixture writes these files before each test, and
 * some tests then write others over them. What a table has read stays as it was while its file is
 * edited, until its module is run again. The same cells are read directly and over the bridge,
 * where an unknown column gives none instead of throwing.
 */
#include <filesystem>

#include "Script/GameConfig/Table.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
const Table Numbers{"TestNumbers", "TestNumbers"};
const Table Texts{"TestTexts", "TestTexts", {"TestTexts1", "TestTexts2"}};

class TableTest : public ClientTest {
protected:
    TableTest() {
        // Row 20 has a Name of two quotes, which is an empty text, and nothing for Cost, which is
        // no cell. Row 21 ends after its key. The line with #, the keys out of order and the
        // single \r must not disturb the reading.
        files.writeTable("TestNumbers",
                         "id\tName\tCost\n# tuned by hand\n30\tlast\t7\n10\tfirst\t416001/5\n20\t\"\"\t\r\n21\n");
        files.writeTable("TestTexts", "key\ttext\nb\tB\na\tA\n", "TestTexts1");
        // The last line has no line break at its end and must be read all the same.
        files.writeTable("TestTexts", "key\ttext\nc\tC with = and \"quotes\"", "TestTexts2");
    }
    OwnFiles files;
};
}  // namespace

TEST_F(TableTest, TellsAMissingRowAMissingCellAndAnEmptyTextApart) {
    EXPECT_FALSE(Numbers[11]);
    EXPECT_FALSE(Numbers[-5]);
    EXPECT_FALSE(Numbers["x"]);
    EXPECT_EQ(Numbers[20].find("Name"), "");
    EXPECT_EQ(Numbers[20].find("Cost"), std::nullopt);
    EXPECT_EQ(Numbers[21].find("Cost"), std::nullopt);
    EXPECT_EQ(Numbers[11].find("Cost"), std::nullopt);
    EXPECT_EQ(Numbers[30].number("Cost"), 7);
    // Column names are case-sensitive, and an unknown one throws even though the row exists, while
    // a missing cell or row only gives nullopt.
    EXPECT_THROW(Numbers[10].find("cost"), std::invalid_argument);
}

TEST_F(TableTest, WalksNumberedRowsInAscendingOrder) {
    std::vector<int> keys;
    for (Table::Row row : Numbers) keys.push_back(row.key());
    EXPECT_THAT(keys, testing::ElementsAre(10, 20, 21, 30));
}

TEST_F(TableTest, KeysThatCountUpLeadToTheirRowsAndNoOthers) {
    // The keys 5, 6 and 7 follow one another without a gap, but stand in the file in another
    // order.
    files.writeTable("TestNumbers", "id\tName\r\n6\tsix\r\n5\tfive\r\n7\tseven\r\n");
    EXPECT_EQ(Numbers[5].text("Name"), "five");
    EXPECT_EQ(Numbers["7"].text("Name"), "seven");
    // 4 and 8 lie just outside the rows. The extremes are there because subtracting a first key of
    // 5 from INT64_MIN would overflow.
    for (int64_t key : {int64_t{4}, int64_t{8}, int64_t{-1}, INT64_MIN, INT64_MAX}) EXPECT_FALSE(Numbers[key]) << key;
    EXPECT_THAT(Numbers.columns(), testing::ElementsAre("id", "Name"));
}

TEST_F(TableTest, JoinsTheRowsOfSeveralFiles) {
    EXPECT_EQ(Texts.size(), 3);
    EXPECT_EQ(Texts["a"].text("text"), "A");
    EXPECT_EQ(Texts["c"].text("text"), "C with = and \"quotes\"");
    EXPECT_FALSE(Texts["ab"]);
}

TEST_F(TableTest, IsReadableThroughTheBridgeAndReadAgainWhenItsModuleRuns) {
    Value table = bridge::global("TestNumbers");
    EXPECT_EQ(table[10]["Cost"], Value("416001/5"));
    EXPECT_TRUE(table[10]["cost"].isNone());
    EXPECT_TRUE(table[10]["id"].isNone());  // the key is no column
    EXPECT_TRUE(table[11].isNone());
    files.write("Script/GameConfig/TestNumbers.tsv", "id\tName\n10\tchanged\n");
    bridge::runModule("Script/GameConfig/TestNumbers");
    EXPECT_EQ(Numbers[10].text("Name"), "changed");
}

TEST_F(TableTest, KeepsItsAnswersWhileItsFileIsEditedInPlace) {
    // The table must have been read before the edits, or there would be no answers to keep.
    ASSERT_EQ(Numbers[10].text("Name"), "first");
    // The first edit moves every row to another place in the file, the second leaves the file
    // empty.
    for (const char* edited : {"id\tName\tCost\n5\ta new line\t1\n30\tlast\t7\n10\tfirst\t416001/5\n", ""}) {
        files.write("Script/GameConfig/TestNumbers.tsv", edited);
        ASSERT_EQ(Numbers[10].text("Name"), "first");
        ASSERT_EQ(Numbers[30].number("Cost"), 7);
    }
}

TEST_F(TableTest, DamagedFilesLeaveOutWhatIsWrongAndSayItInTheLog) {
    expectsErrors = true;
    // Four things are wrong here: a key that is no number, a second row 10, a row without a key
    // and a cell of 65536 characters. Rows 10 and 11 remain, and the first row 10 wins.
    files.writeTable("TestNumbers",
                     "id\tName\n10\tgood\nten\tbad\n10\tlater\n\t\n11\t" + std::string(1 << 16, 'x') + "\n");
    EXPECT_EQ(Numbers.size(), 2);
    EXPECT_EQ(Numbers[10].text("Name"), "good");
    std::filesystem::remove(files.folder + "/Script/GameConfig/TestTexts1.tsv");
    std::filesystem::remove(files.folder + "/Script/GameConfig/TestTexts2.tsv");
    bridge::runModule("Script/GameConfig/TestTexts");
    EXPECT_FALSE(Texts["a"]);
    // Four errors from TestNumbers and one for each of the two removed files.
    EXPECT_EQ(Log::errors(), 6);
}
