/*
 * Checks that what is saved survives: killed writers, things in the way, broken content, odd
 * names. WriteFile and ReadFile are tested directly, then Preferences and FileWriter, which keep
 * what failed and try it again with a later write. Several tests put a plain file where the folder
 * should be, so that nothing can be written below it until it is removed. Mistakes made on the
 * writer's thread reach the list after Log::Flush.
 */
#include <gmock/gmock.h>

#include <csignal>
#include <set>
#include <thread>

#include <sys/wait.h>
#include <unistd.h>

#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/storage/FolderLock.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

namespace fs = std::filesystem;
using testing::HasSubstr;
using testing::SizeIs;

class StorageTest : public testing::Test {
protected:
    // The folder itself isn't created here: the first write below it has to do that.
    void SetUp() override { Folders::SetPersistent(folder); }
    void TearDown() override { fs::remove_all(folder); }

    const fs::path folder = fs::path(testing::TempDir()) / "storage";
    const fs::path file = folder / "below" / "save.json";
    Mistakes mistakes;
};

TEST_F(StorageTest, AWriterKilledAtAnyMomentLeavesTheOldOrTheNewContent) {
    // Different letters and lengths, so a file that is cut short or mixed from both equals
    // neither.
    const std::string contents[] = {std::string(300'000, 'a'), std::string(700'000, 'b')};
    const auto start = std::chrono::steady_clock::now();
    ASSERT_TRUE(WriteFile(file, contents[0]));
    // How long one write takes here is the measure for the waits below.
    const auto oneWrite = std::chrono::steady_clock::now() - start;
    int seen[2] = {0, 0};
    // Later and later, until a writer got through on a busy machine too.
    for (int round = 0; round < 40 || !seen[0] || !seen[1]; ++round) {
        const pid_t writer = fork();
        // The child writes without end and never returns into the test. It begins with the first
        // content in even rounds and with the second in odd ones.
        if (writer == 0)
            for (int i = round;; ++i) static_cast<void>(WriteFile(file, contents[i % 2]));
        // A tenth of a write later each round, so round 10 strikes after about one whole write.
        std::this_thread::sleep_for(oneWrite * round / 10);
        kill(writer, SIGKILL);
        // Waits until the writer is really gone, so nothing changes the file while it is read.
        waitpid(writer, nullptr, 0);

        const std::optional<std::string> left = ReadFile(file);
        ASSERT_TRUE(left == contents[0] || left == contents[1]) << "in round " << round;
        // The comparison serves as the index: false counts the first content, true the second.
        ++seen[left == contents[1]];
    }
}

TEST_F(StorageTest, WhatCannotBeWrittenOrReadIsSaidAndHarmsNothing) {
    ASSERT_TRUE(WriteFile(file, "kept"));
    EXPECT_FALSE(WriteFile(file / "below a file", "new"));
    EXPECT_FALSE(WriteFile(folder / "below", "in place of a folder"));
    EXPECT_THAT(mistakes.lines, SizeIs(2));
    EXPECT_EQ(ReadFile(file), "kept");
    EXPECT_EQ(ReadFile(folder), std::nullopt);
    // Only the folder "below" may be there, with no half-written file next to it.
    EXPECT_EQ(std::distance(fs::directory_iterator(folder), {}), 1) << "something was left beside";
}

TEST_F(StorageTest, BrokenPreferencesAreSetAsideAndEverythingHasItsDefault) {
    const fs::path preferences = folder / "preferences.json";
    int broken = 0;
    // An object that is cut off, a list instead of an object, nothing at all, and bytes that
    // aren't UTF-8.
    for (const char* content : {R"({"language": "de")", "[1, 2]", "", "\xFF\xFE"}) {
        SCOPED_TRACE(content);
        ASSERT_TRUE(WriteFile(preferences, content));
        mistakes.lines.clear();
        Preferences::Load();
        EXPECT_EQ(Preferences::GetText("language", "en"), "en");
        EXPECT_THAT(mistakes.lines.back(), HasSubstr("preferences.json.broken"));
        // Each broken file gets the next number, so an earlier one isn't overwritten.
        EXPECT_EQ(ReadFile(folder / fmt::format("preferences.json.broken{}", ++broken)), content);
    }
    Preferences::SetText("language", "日本語");
    Preferences::SetInt("profile", 3);
    ASSERT_TRUE(Preferences::Save());
    Preferences::SetInt("profile", 4);
    Preferences::Load();  // what wasn't saved is forgotten
    EXPECT_EQ(Preferences::GetText("language"), "日本語");
    EXPECT_EQ(Preferences::GetInt("profile"), 3);
    EXPECT_EQ(Preferences::GetInt("language", 7), 7) << "a text is no number";
}

TEST_F(StorageTest, PreferencesThatCouldNotBeWrittenAreWrittenTheNextTime) {
    ASSERT_TRUE(WriteFile(folder, "in the way"));
    Preferences::Load();
    Preferences::SetInt("profile", 5);
    Preferences::SaveLater();
    EXPECT_FALSE(Preferences::Save());
    Log::Flush();
    // Both SaveLater and Save failed, which makes the two lines.
    EXPECT_THAT(mistakes.lines, testing::Each(HasSubstr("preferences.json can't be written")));
    EXPECT_THAT(mistakes.lines, SizeIs(2));
    fs::remove(folder);
    // Nothing was set since the failure, so the 5 must still be waiting to be written.
    EXPECT_TRUE(Preferences::Save());
    Preferences::Load();
    EXPECT_EQ(Preferences::GetInt("profile"), 5);
}

TEST_F(StorageTest, WhatFailsIsWrittenWithTheNextWriteUnlessItsFileGoes) {
    // The writer takes a function that makes the text, not the text itself.
    const auto text = [](const char* content) { return [content] { return std::string(content); }; };
    ASSERT_TRUE(WriteFile(folder, "in the way"));
    FileWriter::Write(folder / "first", text("old"));
    FileWriter::Write(folder / "gone", text("gone"));
    FileWriter::Finish();
    EXPECT_TRUE(FileWriter::HasFailed());
    // Takes it off the list of what is to be tried again. Without this, the next write would bring
    // the file back.
    FileWriter::Forget(folder / "gone");
    fs::remove(folder);
    FileWriter::Write(folder / "second", text("second"));
    FileWriter::Finish();
    EXPECT_FALSE(FileWriter::HasFailed());
    // Nobody asked for it a second time: it went along with the write of "second".
    EXPECT_EQ(ReadFile(folder / "first"), "old");
    EXPECT_EQ(ReadFile(folder / "second"), "second");
    EXPECT_FALSE(fs::exists(folder / "gone"));
    Log::Flush();  // what the writer said on its own thread
    EXPECT_THAT(mistakes.lines, SizeIs(2));
}

TEST_F(StorageTest, AFolderBelongsToOneProgramAtATime) {
    {
        const FolderLock first(folder);
        EXPECT_TRUE(first.IsOurs());
        // Refused although it is the same program that asks, as the first lock lives until the end
        // of the block.
        EXPECT_FALSE(FolderLock(folder).IsOurs());
    }
    EXPECT_TRUE(FolderLock(folder).IsOurs());
}

TEST_F(StorageTest, WhatAPlayerTypesBecomesAFileNameOfItsOwn) {
    EXPECT_EQ(FileNameFor("Zoë 2"), "Zoë 2");
    const std::string longOne(300, 'x');
    std::set<std::string> names;
    // Pairs that simple rules would merge: a slash and its escaped form, an é as one character or
    // as two, and long names that differ only in their last letter, which cutting would make
    // equal.
    const std::string typed[] = {"",   ".",       "..",          "a/b",         "a%2Fb", "a\\b",
                                 ".a", "a\n",     "a",           "%",           "%25",   "../../save",
                                 "é",  "e\u0301", longOne + "1", longOne + "2", longOne};
    for (const std::string& text : typed) {
        const std::string name = FileNameFor(text);
        SCOPED_TRACE(name);
        EXPECT_TRUE(names.insert(name).second) << "shares its file";
        EXPECT_TRUE(WriteFile(folder / (name + ".json"), text));
        EXPECT_EQ(ReadFile(folder / (name + ".json")), text);
    }
    // One file for each text. Had "../../save" led out of the folder, one would be missing.
    EXPECT_EQ(std::distance(fs::directory_iterator(folder), {}), std::ssize(typed)) << "something went elsewhere";
}

}  // namespace
}  // namespace engine
