/*
 * Damages content files word by word or byte by byte, writes the copies into a temporary asset
 * folder and loads and plays each one on a visible stage. Break() runs the loop over files and
 * rounds, and each test hands it the attempt for its kind of file. One test has no files and
 * builds components from absurd values instead. All of them gather the logged lines in one list,
 * which the fixture's destructor examines after the test.
 */
#include <gmock/gmock.h>

#include <ranges>

#include <fmt/format.h>

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Figure.h"
#include "engine/sound/Sound.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Image.h"
#include "tests/Mistakes.h"
#include "tests/engine/ui/Player.h"

/// Real files, broken at random in many ways. Whatever is left of them has to load and to play, and each mistake
/// is a line that can be read.

namespace engine {
namespace {

namespace fs = std::filesystem;

/// Breaks a file, always in the same ways.
class Breaker {
public:
    // The seed comes from the file's name without folder and extension, so a failure comes back
    // when the test is run again, and adding other files does not change it.
    explicit Breaker(const fs::path& file) : chance(std::hash<std::string>()(file.stem())) {}

    /// Most of what comes out can still be read as a whole, so that the mistakes get further in.
    std::string BreakWords(std::string text) {
        for (int left = chance.Between(1, 4); left > 0; --left) {
            // Split again in each turn, as the last replacement has moved everything behind it.
            const std::vector<Word> words = WordsOf(text);
            if (words.empty()) return text;
            const Word& word = chance.Pick(words);
            const Word& other = chance.Pick(words);
            const bool isSwapped = chance.Chance(0.3F) || word.isName;
            // The name of a field may only give way to another quoted text, since anything else
            // would make the whole file unreadable. If the other word is not quoted, the turn is
            // simply used up.
            if (word.isName && text[other.start] != '"') continue;
            text.replace(word.start, word.length,
                         isSwapped ? text.substr(other.start, other.length) : chance.Pick(strange));
        }
        // One in five is damaged a second time without regard to words, and those mostly stop
        // being readable as a whole.
        return chance.Chance(0.2F) ? BreakBytes(text) : text;
    }

    std::string BreakBytes(std::string bytes) {
        // Looks at the bytes by reference, so it follows their current size. It needs at least one
        // byte, hence the check before its first use.
        const auto place = [&] { return static_cast<std::size_t>(chance.Below(static_cast<int>(bytes.size()))); };
        if (bytes.empty()) return bytes;
        switch (chance.Below(4)) {
            case 0: return bytes.substr(0, place());
            // The length grows with a random place: of 800 bytes at most 799 / 8 + 1 = 100 are
            // taken. Both erase and substr stop at the end by themselves.
            case 1: bytes.erase(place(), place() / 8 + 1); break;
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
    // In "size": 12 the first word starts at 0, is 6 long with its quotes and is a name because a
    // colon follows directly; the second starts at 8 and is 2 long.
    static std::vector<Word> WordsOf(const std::string& text) {
        std::vector<Word> words;
        for (std::size_t at = 0; at < text.size(); ++at) {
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

    const std::vector<std::string> strange{
        "null",      "true",  "-1",       "0",         "3e38",   "-3e38",  "1e-30",       "1e99",
        "77",        "65536", "[]",       "{}",        "[[[]]]", "[0, 0]", "[1e9, 1e9]",  "99999999999999999999",
        "\"\"",      "\".\"", "\"/\"",    "\"..\"",    "\"#\"",  "\"(\"",  "\"\\u0000\"", "\"\\n\\uFFFF\"",
        "[0,0,0,0]", "0.5",   "\"#FFF\"", "2000000000"};
    Random chance;
};

/// A value of the same kind that nobody would write there.
Json Absurd(const Json& value, Random& chance) {
    static const std::vector<Json> numbers{0, 1, -1, 3, 77, 2'000'000'000, 0.5, 1e-30, 1e6, 3e38, -3e38};
    static const std::vector<Json> names{"One", "Two", ".", "ui/button", "ui/Button", "One.Destroy", "a b", ""};
    static const std::vector<Json> lists{{"One", "Two"},
                                         {0, 1, 2},
                                         {"#FFF"},
                                         {"ui/button", "ui/panel"},
                                         {{0, 1e9}},
                                         {{0, 0}, {1, 1}, {0, 1}},
                                         {{{0, 0}, {9, 0}, {0, 9}}}};
    if (value.is_number()) return chance.Pick(numbers);
    if (value.is_boolean()) return chance.Chance(0.5F);
    if (value.is_string()) return chance.Pick(chance.Chance(0.5F) ? names : numbers);
    if (value.is_null()) return chance.Pick(names);
    if (value.is_array() && value.empty()) return chance.Pick(lists);
    Json changed = value;
    for (Json& part : changed)
        if (chance.Chance(0.5F)) part = Absurd(part, chance);
    return changed;
}

class BrokenFilesTest : public SeenStage {
protected:
    BrokenFilesTest() {
        AddFolders();
        Input::Reset();
        World::Part<Pointers>();
    }
    // Checks every logged line after each test: intact text, one line, shorter than 1000 bytes. A
    // test in which hardly anything was logged fails too, because then its damage never reached
    // the code that reads it.
    ~BrokenFilesTest() override {
        Input::Reset();
        for (const std::string& line : mistakes.lines) {
            EXPECT_EQ(line, text::Valid(line));
            EXPECT_EQ(line.find('\n'), std::string::npos) << line;
            EXPECT_LT(line.size(), 1000U) << line;
        }
        EXPECT_GT(mistakes.lines.size(), 10U) << "hardly anything was broken";
    }

    void AddFolders() const {
        // The temporary folder comes last, so that a broken file with the name of a real one takes
        // its place.
        for (const fs::path& place : {fs::path("tests/gallery/content"), fs::path("content"), folder})
            Assets::AddFolder(place);
    }

    using Files = std::vector<fs::path>;
    static Files FilesIn(std::initializer_list<const char*> places) {
        Files files;
        for (const char* place : places)
            for (const auto& entry : fs::recursive_directory_iterator(place))
                if (entry.is_regular_file()) files.push_back(entry.path());
        // The order in which a folder lists its files is not fixed; sorted, the same ones are
        // taken wherever only the first few are used.
        std::ranges::sort(files);
        return files;
    }

    /// Writes broken copies of each file, and has them tried under their new names.
    template <class Try>
    void Break(const Files& files, std::string (Breaker::*way)(std::string), const std::string& place, int rounds,
               const Try& attempt) {
        for (const fs::path& file : files) {
            Breaker breaker(file);
            for (int round = 0; round < rounds; ++round) {
                // Reads the intact file anew each time, so damage does not add up over the rounds,
                // while the breaker goes on and damages each copy differently.
                const std::string content = (breaker.*way)(*ReadFile(file));
                // From cat.json come cat0, cat1 and so on. A new name each time means that no
                // earlier copy is answered from what is already loaded.
                const std::string name = fmt::format("{}{}", file.stem().string(), round);
                SCOPED_TRACE(name + ": " + text::Valid(content.substr(0, 5000)));
                Write(place + name + file.extension().string(), content);
                attempt(name);
            }
        }
    }

    void Play(int frames) {
        for (; frames > 0; --frames) {
            // Input goes first, so that a step sees the events fed before it.
            Input::Advance();
            world.Step(0.05F);
        }
    }
    /// Presses, drags and lets go, and looks at one in some.
    void PlayWith(Object& object) {
        Play(1);
        Input::Feed({InputEvent::PointerDown{0, Screen::Size() * 0.5F}});
        Play(1);
        Input::Feed({InputEvent::PointerMoved{0, Screen::Size() * 0.7F}});
        Input::Feed({InputEvent::PointerUp{0}});
        Play(2);
        if (++played % 8 == 0) World::Part<Rendering>().Shot();
        object.Destroy();
    }

    const fs::path folder = fs::path(testing::TempDir()) / "stage";
    Mistakes mistakes;
    int played = 0;
};

TEST_F(BrokenFilesTest, TemplatesAndScenes) {
    const Files files = FilesIn({"content/Templates/ui", "content/Templates/effects", "tests/gallery/content"});
    Break(files, &Breaker::BreakWords, "Templates/", 6, [this](const std::string& name) {
        // A template too broken to be read gives no copy, which is a fair result.
        if (Object* const copy = Template<>(name).Copy(canvas->object)) PlayWith(*copy);
    });
}

TEST_F(BrokenFilesTest, ComponentsWithAbsurdValues) {
    std::vector<const Type*> types = Component::ClassType().Kinds();
    // Keeps the kinds that stand directly in this namespace; the check below makes sure that the
    // filter leaves enough to try.
    std::erase_if(types, [](const Type* type) { return type->Namespace() != "engine"; });
    ASSERT_GT(types.size(), 20U);
    constexpr int rounds = 5;
    Random chance;
    const Json rect{{"size", {200, 100}}, {"at", {0, 0}}, {"scale", 1}, {"pivot", {0.5, 0.5}}};
    const auto make = [&](const char* name, const Type& type) {
        Json json{{"name", name}, {"rect", chance.Chance(0.2F) ? Absurd(rect, chance) : rect}};
        for (const Type* one : {&type, chance.Pick(types)}) {
            const Component& plain = Object::Create("plain").Add(*one);
            // Starts from what a fresh component of the kind would write, so the fields have their
            // real names and only the values are absurd. It has to happen before the object is
            // destroyed.
            json[one->Name()] = Absurd(one->Write(one->Whole(plain)), chance);
            plain.object->Destroy();
        }
        return json;
    };
    for (int round = 0; round < rounds; ++round)
        for (const Type* type : types) {
            Json json = make("Whole", *type);
            json["children"] = {make("One", *chance.Pick(types)), make("Two", *chance.Pick(types))};
            const std::string content = json.dump();
            SCOPED_TRACE(content);
            // One in five is made outside the canvas, where components find none above them.
            PlayWith(Make(content, chance.Chance(0.8F) ? canvas->object : nullptr));
        }
}

TEST_F(BrokenFilesTest, Animations) {
    Object& panel = Make(R"({ "name": "Panel", "Group": {}, "Image": {}, "Animator": {} })");
    Animator& animator = *panel.Get<Animator>();
    Break(FilesIn({"content/Animations/ui"}), &Breaker::BreakWords, "Animations/", 60,
          [&](const std::string& name) {
              animator.SetFile(Assets::Load<AnimatorFile>(name));
              // The triggers follow each other after 3 frames of 0.05 s, so an animation may be
              // cut short by the next.
              for (const char* trigger : {"InState", "OutState", "Reset"}) {
                  animator.SetTrigger(trigger);
                  Play(3);
              }
          });
}

TEST_F(BrokenFilesTest, Figures) {
    Figure& figure = *Make(R"({ "name": "Somebody", "Figure": {} })").Get<Figure>();
    const Files some = {"content/Figures/cat.json", "content/Figures/heroine-s.json",
                        "content/Figures/child-sit.json"};  // the others are made alike
    Break(some, &Breaker::BreakWords, "Figures/", 60, [&](const std::string& name) {
        figure.SetFile(Assets::Load<FigureFile>("Figures/" + name));
        // The names come from the broken file itself; if none are left, the figure is still drawn
        // below.
        for (const std::string& animation : figure.Animations()) {
            figure.Play(animation);
            Play(1);
        }
        World::Part<Rendering>().Shot();
    });
}

TEST_F(BrokenFilesTest, Pictures) {
    Bitmap(60, 40).SavePng(folder / "plain.png");
    Files files = FilesIn({"content/Art/ui"});
    // Expects at least ten pictures, since resize() would fill up with empty paths. The plain
    // picture, drawn by the test itself, is added after the cut so that it is always among them.
    files.resize(10);
    files.push_back(folder / "plain.png");
    Image& image = *Make(R"({ "rect": { "size": [200, 100] }, "Image": { "keepsAspect": true } })").Get<Image>();
    Break(files, &Breaker::BreakBytes, "Art/", 8, [&](const std::string& name) {
        image.sprite = Assets::Load<Sprite>(name);
        World::Part<Rendering>().Shot();
        Play(1);
    });
}

TEST_F(BrokenFilesTest, Sounds) {
    const Files files{"content/Sounds/effects/back.ogg", "content/Sounds/effects/bomb.ogg"};
    Break(files, &Breaker::BreakBytes, "Sounds/", 60, [](const std::string& name) {
        // Fast and endless, so that the 20,000 samples below are more likely to run over the end
        // of a short clip and back to its start.
        Voice voice = Sound::Play(Assets::Load<SoundClip>(name), {.speed = 3, .loops = true});
        std::vector<float> heard(20'000);
        Sound::Mix(heard);
        // A looping voice would go on into the mix of the next round.
        voice.Stop();
    });
}

TEST_F(BrokenFilesTest, PreferencesAndKeys) {
    const fs::path before = Folders::Persistent();
    // The loop writes and loads preferences of its own, so they must not land in the usual folder;
    // that one is set again and loaded at the end.
    Folders::SetPersistent(folder);
    Break({"content/Settings/Input.json"}, &Breaker::BreakWords, "Settings/", 60, [&](const std::string& name) {
        const fs::path file = folder / "Settings" / (name + ".json");
        // The same broken text serves twice, first as preferences and then as key settings. It has
        // to be copied before the rename below takes the file away.
        fs::copy_file(file, folder / "preferences.json", fs::copy_options::overwrite_existing);
        Preferences::Load();
        EXPECT_EQ(Preferences::GetInt("nothing", 3), 3);

        fs::rename(file, folder / "Settings" / "Input.json");
        // The settings may already be loaded, so all assets are dropped, and with them the
        // folders, which have to be added again before the input reads its file.
        Assets::Clear();
        AddFolders();
        Input::Reset();
        Input::Feed({InputEvent::KeyDown{Key::Return}});
        Input::Advance();
        for (const char* action : {"Move Horizontal", "Action Down", "Escape"})
            EXPECT_LE(std::abs(Input::Axis(action)), 1) << Input::Of(action).isHeld;
    });
    Folders::SetPersistent(before);
    Preferences::Load();
}

}  // namespace
}  // namespace engine
