/*
 * Breaks templates, copies them into a scene, plays a few frames and touches them. Breaker changes
 * either whole words or single bytes, drawn from a fixed seed, so a failure comes back in the next
 * run. A template that can't be made is fine as long as nothing crashes; the fixture's destructor
 * then judges all the lines that were logged on the way.
 */
#include <gmock/gmock.h>

#include <fmt/format.h>

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/input/InputMap.h"
#include "engine/sound/Sound.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "tests/Mistakes.h"
#include "tests/ui/Player.h"

/// Real files, broken at random in many ways. Whatever is left of them has to load and to play, and each mistake
/// is a line that can be read.

namespace engine {
namespace {

namespace fs = std::filesystem;

/// Breaks files, always in the same way.
class Breaker {
public:
    /// Most of what comes out can still be read as a whole, so that the mistakes get further in.
    std::string BreakWords(std::string text) {
        // One to four attempts; one that is skipped below counts too.
        for (int left = chance.Between(1, 4); left > 0; --left) {
            // Found anew each time, since a replacement of another length shifts all that comes
            // after it.
            const std::vector<Word> words = WordsOf(text);
            if (words.empty()) return text;
            const Word& word = chance.Pick(words);
            const Word& other = chance.Pick(words);
            // The name of a field is always swapped for something from the same file; a value is
            // in three cases of ten, and otherwise gets one of the strange ones.
            const bool isSwapped = chance.Chance(0.3F) || word.isName;
            // A name has to stay a quoted text, or the file couldn't be read as a whole any more.
            if (word.isName && text[other.start] != '"') continue;
            text.replace(word.start, word.length,
                         isSwapped ? text.substr(other.start, other.length) : chance.Pick(strange));
        }
        // One file in five is broken bytewise as well, and then may not even be readable as a
        // whole.
        return chance.Chance(0.2F) ? BreakBytes(text) : text;
    }

    std::string BreakBytes(std::string bytes) {
        // Takes the size at the time of the call. It needs at least one byte, so it isn't used
        // before the empty case has been dealt with.
        const auto place = [&] { return static_cast<std::size_t>(chance.Below(static_cast<int>(bytes.size()))); };
        if (bytes.empty()) return bytes;
        switch (chance.Below(4)) {
            case 0: return bytes.substr(0, place());
            // The piece has from 1 byte to about an eighth of the whole: at most 100 of 800.
            case 1: bytes.erase(place(), place() / 8 + 1); break;
            // Repeats a piece at some other place.
            case 2: bytes.insert(place(), bytes.substr(place(), place() / 8 + 1)); break;
            default:
                for (int left = chance.Between(1, 20); left > 0; --left)
                    bytes[place()] = static_cast<char>(chance.Below(256));
        }
        return bytes;
    }

private:
    /// A text, a number, or a word outside of texts.
    struct Word {
        std::size_t start;
        std::size_t length;
        bool isName;  ///< of a field
    };
    // In {"at": -12} it finds "at" with its quotes, start 1 and length 4, which is a name as a
    // colon follows, and -12, start 7 and length 3, which is none.
    static std::vector<Word> WordsOf(const std::string& text) {
        std::vector<Word> words;
        for (std::size_t at = 0; at < text.size(); ++at) {
            // Stays at the start if no word begins here. A quote without a partner reaches to the
            // end of the text: find gives npos, which is cut down to the last character.
            std::size_t end = at;
            if (text[at] == '"')
                end = std::min(text.find('"', at + 1), text.size() - 1) + 1;
            else
                while (end < text.size() && (std::isalnum(text[end]) || text[end] == '-' || text[end] == '.'))
                    ++end;
            if (end == at) continue;
            words.push_back({at, end - at, text[std::min(end, text.size() - 1)] == ':'});
            // The loop adds one, so the search goes on right behind the word.
            at = end - 1;
        }
        return words;
    }

    // Each one is valid JSON by itself, so that it is the reader of the field who has to cope.
    // Among them are numbers beyond a float (1e99) and beyond 64 bits (99999999999999999999), and
    // lists where a single value may be expected.
    const std::vector<std::string> strange{
        "null",      "true",  "-1",       "0",         "3e38",   "-3e38",  "1e-30",       "1e99",
        "77",        "65536", "[]",       "{}",        "[[[]]]", "[0, 0]", "[1e9, 1e9]",  "99999999999999999999",
        "\"\"",      "\".\"", "\"/\"",    "\"..\"",    "\"#\"",  "\"(\"",  "\"\\u0000\"", "\"\\n\\uFFFF\"",
        "[0,0,0,0]", "0.5",   "\"#FFF\"", "2000000000"};
    // The seed is fixed, so the same files in the same order are broken alike in each run.
    Random chance{7};
};

class BrokenFilesTest : public SeenStage {
protected:
    BrokenFilesTest() {
        Assets::AddFolder("tests/gallery/content");
        Assets::AddFolder("content");
        Assets::AddFolder(folder);
        World::Part<Pointers>();
    }
    // Holds for each test: a reported line is valid text even if the file wasn't, has no line
    // break inside and stays below 1000 bytes.
    ~BrokenFilesTest() override {
        for (const std::string& line : mistakes.lines) {
            EXPECT_EQ(line, text::Valid(line));
            EXPECT_EQ(line.find('\n'), std::string::npos) << line;
            EXPECT_LT(line.size(), 1000U) << line;
        }
        // Fewer would mean that the breaking hardly reached anything.
        EXPECT_GT(mistakes.lines.size(), 20U);
    }

    static std::vector<fs::path> FilesIn(const fs::path& place) {
        std::vector<fs::path> files;
        for (const auto& entry : fs::recursive_directory_iterator(place))
            if (entry.is_regular_file()) files.push_back(entry.path());
        // A folder lists its files in no certain order, and the order decides which random numbers
        // a file gets.
        std::ranges::sort(files);
        return files;
    }

    void Play(int frames) {
        for (int i = 0; i < frames; ++i) {
            Input::Advance();
            world.Step();
        }
    }

    const fs::path folder = fs::path(testing::TempDir()) / "stage";
    Breaker breaker;
    Mistakes mistakes;
};

TEST_F(BrokenFilesTest, Templates) {
    std::vector<fs::path> files = FilesIn("content/Templates/ui");
    std::ranges::copy(FilesIn("content/Templates/effects"), std::back_inserter(files));
    std::ranges::copy(FilesIn("tests/gallery/content"), std::back_inserter(files));
    // Each round breaks the original again, not the result of the round before.
    for (int round = 0; round < 4; ++round)
        for (const fs::path& file : files) {
            const std::string content = breaker.BreakWords(*ReadFile(file));
            // A failure then shows the broken content itself.
            SCOPED_TRACE(file.string() + ": " + content);
            // With the round in its name, as in "broken/door-2", no round meets a template of an
            // earlier one.
            const std::string name = fmt::format("broken/{}-{}", file.stem().string(), round);
            Write("Templates/" + name + ".json", content);
            Object* const copy = Template<>(name).Copy(canvas->object);
            if (!copy) continue;
            Play(1);
            // Presses in the middle, drags to three quarters of the screen and lets go, with
            // frames in between for whatever listens.
            const Vector2 middle = Screen::Size() * 0.5F;
            Input::Feed({InputEvent::PointerDown{0, middle}});
            Play(1);
            Input::Feed({InputEvent::PointerMoved{0, middle * 1.5F}});
            Input::Feed({InputEvent::PointerUp{0}});
            Play(2);
            // Drawing has to bear the broken values too; the first round is enough for that.
            if (round == 0) World::Part<Rendering>().Shot();
            copy->Destroy();
        }
}

}  // namespace
}  // namespace engine
