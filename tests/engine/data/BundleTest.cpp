/*
 * Opens zip bundles and checks how their files come and go among the loadable assets. The fixture
 * points the cache at a temporary folder and packs a small archive there; an open Bundle makes its
 * entries loadable by path through Assets, and the last handle to go takes them away. Damaged,
 * misleading or unexpected archives must be refused with nothing left in the cache.
 */
#include <gmock/gmock.h>

#include "engine/data/Bundle.h"
#include "engine/storage/Archive.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "tests/Content.h"
#include "tests/Mistakes.h"
#include "tests/Zip.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

class BundleTest : public testing::Test {
protected:
    BundleTest() {
        Folders::SetCache(folder / "cache");
        WriteZip(file, {{"Sheets/tea.json", "green tea"}, {"Art/", ""}, {"Sheets/cake.json", "cherry"}});
    }
    ~BundleTest() override {
        Folders::SetCache(cacheBefore);
        fs::remove_all(folder);
    }

    static std::string Read(const std::string& path) {
        const Ref<TextAsset> asset = Assets::Load<TextAsset>(path);
        return asset ? asset->Text() : "";
    }
    static bool Opens(const fs::path& file, std::string_view sum = "") { return Bundle::Open(file, sum).IsOpen(); }

    Content content;
    Mistakes mistakes;
    // Members are initialised before the constructor's body runs, so this still sees the cache
    // folder that was set before; the destructor puts it back.
    const fs::path cacheBefore = Folders::Cache();
    const fs::path folder = fs::path(testing::TempDir()) / "bundles";
    const fs::path file = folder / "ab_tea";
};

TEST_F(BundleTest, ItsFilesAreThereAsLongAsSomebodyHoldsIt) {
    EXPECT_EQ(Read("Sheets/tea"), "");
    Bundle first = Bundle::Open(file);
    Bundle second = Bundle::Open(file);
    EXPECT_TRUE(first.IsOpen() && second.IsOpen());
    EXPECT_EQ(Read("Sheets/tea"), "green tea") << "what wasn't there before is looked for again";
    content.Write("Sheets/cake", "plum");
    EXPECT_EQ(Read("Sheets/cake"), "plum") << "a game that lies over this one has its own";
    first = {};
    EXPECT_FALSE(Assets::FindFile(TextAsset::Place, "Sheets/tea").empty());
    second = {};
    EXPECT_TRUE(Assets::FindFile(TextAsset::Place, "Sheets/tea").empty());
    EXPECT_EQ(Read("Sheets/tea"), "green tea") << "what was loaded stays";
}

TEST_F(BundleTest, NothingOfABadOneIsUsed) {
    const std::string good = *ReadFile(file);
    const std::string sum = Archive(file).Sum();
    std::string damaged = good;
    // Changes one byte of stored text and leaves the lengths and offsets as they were, so it takes
    // a checksum to tell.
    damaged[good.find("cherry")] = 'C';
    WriteZip(folder / "leads-out", {{"Sheets/tea.json", "black tea"}, {"../../escaped.json", "!"}});
    WriteZip(folder / "leads-away", {{"/tmp/escaped.json", "!"}});
    WriteZip(folder / "other-version", {{"Sheets/tea.json", "black tea"}});
    EXPECT_TRUE(WriteFile(folder / "damaged", damaged) && WriteFile(folder / "empty", "") &&
                WriteFile(folder / "cut-off", good.substr(0, good.size() / 2)));
    for (const std::string bad : {"leads-out", "leads-away", "damaged", "empty", "cut-off", "missing"}) {
        // Cleared for each name, so that ElementsAre demands exactly one line about this very
        // bundle.
        mistakes.lines.clear();
        EXPECT_FALSE(Opens(folder / bad)) << bad;
        EXPECT_THAT(mistakes.lines, testing::ElementsAre(testing::HasSubstr(bad + " can't be opened: ")));
    }
    EXPECT_FALSE(Opens(folder / "other-version", sum));
    EXPECT_TRUE(fs::is_empty(folder / "cache/bundles")) << "nothing of them is left";
    EXPECT_TRUE(Opens(file, sum)) << "which is as good as before";
}

TEST_F(BundleTest, WhatTheCacheHasLostIsUnpackedAgain) {
    EXPECT_TRUE(Opens(file));
    // The handle from the line before is already gone, so the next Open has to look at the cache
    // anew. Three of nine bytes are left of "green tea", in a folder named by the archive and its
    // sum.
    fs::resize_file(folder / "cache/bundles" / ("ab_tea-" + Archive(file).Sum()) / "Sheets/tea.json", 3);
    const Bundle bundle = Bundle::Open(file);
    EXPECT_TRUE(bundle.IsOpen());
    EXPECT_EQ(Read("Sheets/tea"), "green tea");
}

}  // namespace
}  // namespace engine
