// The client as a shell starts it: its options, the kinds of input, and the status with which it ends.
#include <cstdio>
#include <sstream>
#include <sys/wait.h>

#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
using testing::HasSubstr, testing::Not;

// The status is -1 when no shell could be started or the command didn't exit by itself, which is
// none of the statuses the tests expect.
struct Outcome {
    std::string output;
    int status;
};

// Reads the output to its end before pclose waits for the command. The redirection stands last, so
// in a pipeline it holds for the client and not for cat.
Outcome runInShell(const std::string& command) {
    FILE* shell = popen((command + " 2>&1").c_str(), "r");
    if (!shell) return {"no shell", -1};
    std::string output;
    // An int, since EOF has to differ from every byte that can be read.
    for (int sign; (sign = std::fgetc(shell)) != EOF;) output += static_cast<char>(sign);
    const int ending = pclose(shell);
    return {output, WIFEXITED(ending) ? WEXITSTATUS(ending) : -1};
}

class ProgramTest : public testing::Test {
protected:
    // The options stand unquoted, so the shell splits "--quiet --visit" into two arguments.
    Outcome fromFile(const std::string& script, const std::string& options = "") const {
        return runInShell("'" CLIENT_PROGRAM "' " + options + " <" + fileWith(script));
    }
    // A pipeline ends with the status of its last command, here that of the client.
    Outcome fromPipe(const std::string& script) const {
        return runInShell("cat " + fileWith(script) + " | '" CLIENT_PROGRAM "'");
    }

private:
    // Each call overwrites the same script, which works because runInShell returns only after the
    // command has ended.
    std::string fileWith(const std::string& script) const {
        files_.write("script.txt", script);
        return "'" + files_.folder + "/script.txt'";
    }
    OwnFiles files_;
};

TEST_F(ProgramTest, AScriptWithAnErrorRunsToItsEndAndFails) {
    EXPECT_EQ(fromPipe("login\n").status, 0);
    // The call behind the faulty line still gives its result, and the good commands don't turn the
    // status back to 0.
    for (const Outcome& outcome : {fromFile("fly\ncall getErrStr 5\n"), fromPipe("fly\ncall getErrStr 5\nquit\n")}) {
        EXPECT_THAT(outcome.output, HasSubstr("result: "));
        EXPECT_EQ(outcome.status, 2);
    }
}

TEST_F(ProgramTest, OnlyAFileHasCommandsOfSeveralLines) {
    const std::string script = "login\nreceive CSErrorCode\n  # its code\n  errcode: 5\ncall getErrStr 6\n";
    const Outcome file = fromFile(script);
    EXPECT_THAT(file.output, HasSubstr("message: error code 5\n"));
    EXPECT_THAT(file.output, HasSubstr("result: \"error code 6\"\n"));
    EXPECT_EQ(file.status, 0);
    // From a pipe each line is a command of its own, so the indented field is taken for a command
    // named "errcode:".
    EXPECT_THAT(fromPipe(script).output, HasSubstr("error: errcode:: no such command"));
}

TEST_F(ProgramTest, AVisitThatFailsEndsTheProgram) {
    const Outcome outcome = fromFile("call getErrStr 5\n", "--visit Nowhere");
    EXPECT_THAT(outcome.output, HasSubstr("error: visit: Nowhere has no visit\n"));
    // The visit comes before the script, so its call is never reached.
    EXPECT_THAT(outcome.output, Not(HasSubstr("result: ")));
    EXPECT_EQ(outcome.status, 2);
}

TEST_F(ProgramTest, QuietLeavesOutTheLogAndNothingElse) {
    const std::string script = "receive CSErrorCode errcode: 5\nshow closeBt\nfly\n";
    std::istringstream loud(fromFile(script, "--visit MailUILayer").output);
    std::string withoutLog;
    int logLines = 0;
    for (std::string line; std::getline(loud, line);)
        if (line.starts_with("log: "))
            ++logLines;
        else
            withoutLog += line + '\n';
    EXPECT_GT(logLines, 0);
    // The error line of "fly" has to be in both outputs, as only lines that start with "log: "
    // were taken out.
    EXPECT_EQ(fromFile(script, "--quiet --visit MailUILayer").output, withoutLog);
}

TEST_F(ProgramTest, TellsItsOptionsWhenAskedAndWhenOneIsWrong) {
    // The first element names the pair type, from which the bare braces after it get theirs. The
    // last case lacks the name that --visit needs.
    for (const auto& [options, status] : {std::pair{"-h", 0}, {"--help", 0}, {"--loud", 2}, {"--quiet --visit", 2}}) {
        const Outcome outcome = fromFile("", options);
        EXPECT_THAT(outcome.output, HasSubstr("--resources FOLDER")) << options;
        EXPECT_EQ(outcome.status, status) << options;
    }
}
}  // namespace
