/*
 * Lays out texts with TextBlock and checks sizes, line breaks, character positions and, in the
 * second half, painted pixels. Set takes the text, its style and the room it may fill; the block
 * then answers questions about its size, lines, boxes, carets and links. A text hangs from its
 * upper edge, so places inside it have a negative y. The measuring tests open no screen, while the
 * picture tests paint into a render target with a hidden one open. Many expectations compare one
 * layout with another instead of naming the measures of a font.
 */
#include "engine/draw/TextBlock.h"

#include <cmath>
#include <limits>

#include <gtest/gtest.h>

#include "engine/base/Text.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Phrases.h"
#include "engine/draw/RenderTarget.h"
#include "engine/draw/Screen.h"

namespace engine {
namespace {

std::string Plain(std::string_view text) {
    TextBlock block;
    block.Set(text, {});
    return block.PlainText();
}

Vector2 SizeOf(std::string_view text, const TextStyle& style = {}, const TextRoom& room = {}) {
    TextBlock block;
    block.Set(text, style, room);
    return block.Size();
}

// A height of 0 sets no limit, so the text may take as many lines as the width makes it need.
int LinesOf(std::string_view text, float width) {
    TextBlock block;
    block.Set(text, {}, {{width, 0}});
    return block.LineCount();
}

TEST(TextBlock, TakesOutTagsAndNothingElse) {
    // Tags are taken out in pairs and with a value that can be read; otherwise they stay as text.
    // Of two opening tags and one closing one, the inner pair counts. Pairs may overlap, entities
    // aren't decoded, and a broken byte becomes U+FFFD, one for each byte of the cut character.
    const std::pair<const char*, const char*> cases[] = {
        {"<color=#B83B5E>a</color> <size=40>b</size> <link=x>c</link>", "a b c"},
        {"<b>bold <i>both</b> slanted</i>", "bold both slanted"},
        {"<color=\"red\">a</color>", "a"},
        {"<b>open", "<b>open"},
        {"closed</b>", "closed</b>"},
        {"<b><b>one</b>", "<b>one"},
        {"<u>unknown</u> <color=mud>no colour</color>", "<u>unknown</u> <color=mud>no colour</color>"},
        {"<size=-3>a</size> <size=nan>b</size>", "<size=-3>a</size> <size=nan>b</size>"},
        {"Tom & Jerry <3 &amp; <<b>>x</b> a<", "Tom & Jerry <3 &amp; <>x a<"},
        {"bad \xFF and cut \xE2\x82", "bad \uFFFD and cut \uFFFD\uFFFD"},
    };
    for (const auto& [text, plain] : cases) EXPECT_EQ(Plain(text), plain);
}

/// Which goes another way than a whole line, until somebody asks for more than its size.
TEST(TextBlock, WordsMeasureTheSameAsTheLineThatTheyMake) {
    std::vector<std::string> texts{"Line 7 of 12: \"AVATAR\" to fifty", "  a  ", "1 234 567 890 / 1170", "4711"};
    // Letters that move closer to some others mustn't do so across a space.
    for (char letter = '!'; letter <= '~'; ++letter)
        texts.push_back({letter, ' ', 'T', ' ', letter, ' ', 'j', ' ', letter, '7', '4', letter, '1'});
    for (const std::string& text : texts)
        for (const TextRoom& room : {TextRoom{}, TextRoom{{5000, 0}}, TextRoom{{200, 100}, true, 8, true}}) {
            TextBlock block;
            block.Set(text, {.size = 27, .bold = room.ellipsis, .hasTags = false}, room);
            // Asked for before PlainText, which needs the whole line; asked again after it, the
            // size must not have moved.
            const Vector2 size = block.Size();
            EXPECT_EQ(block.PlainText(), text);
            EXPECT_EQ(block.Size(), size) << text;
        }
}

TEST(TextBlock, TagsChangeTheLettersBetweenThem) {
    EXPECT_GT(SizeOf("a <b>wide</b> word").x, SizeOf("a wide word").x);
    EXPECT_FLOAT_EQ(SizeOf("<size=64>word</size>").x, SizeOf("word", {.size = 64}).x);
    EXPECT_EQ(LinesOf("<nobr>one two</nobr> three", SizeOf("one two t").x), 2);
    // There is room for three words. Held together, the last two go down as one; without the tag
    // four goes down alone.
    EXPECT_EQ(LinesOf("one two <nobr>three four</nobr>", SizeOf("one two three ").x), 2);
    EXPECT_EQ(LinesOf("one two three four", SizeOf("one two three ").x), 2);
}

TEST(TextBlock, BreaksLinesAsEachScriptDoes) {
    for (const char* text : {"Two words", "Два слова", "โคมไฟที่ท่าเรือ", "码头的灯笼", "港の灯り", "부두의 등불이"}) {
        const Vector2 whole = SizeOf(text);
        EXPECT_EQ(LinesOf(text, whole.x), 1) << text;
        EXPECT_EQ(LinesOf(text, whole.x * 0.8F), 2) << text;
        EXPECT_LE(SizeOf(text, {}, {{whole.x * 0.8F, 0}}).x, whole.x * 0.8F + 0.1F) << text;
    }
    EXPECT_FLOAT_EQ(SizeOf("lan\u00ADtern").x, SizeOf("lantern").x);
    // One unit short of the whole word, it breaks at the soft hyphen, which takes no width as long
    // as it isn't used.
    EXPECT_NEAR(SizeOf("lan\u00ADtern", {}, {{SizeOf("lantern").x - 1, 0}}).x, SizeOf("tern").x, 8);  // or "lan-"
    EXPECT_GT(LinesOf(std::string(500, 'w'), 100), 50);
}

TEST(TextBlock, BreaksJapaneseWhereAPhraseEnds) {
    const std::string text = "お湯をわかして、ヨルン。しかも、昼は夜よりも長いのです。";
    const std::pair<float, std::string> cases[] = {
        {400, "お湯をわかして、ヨルン。|しかも、昼は夜よりも|長いのです。"},
        {260, "お湯をわかして、|ヨルン。しかも、|昼は夜よりも|長いのです。"},
        {SizeOf("長いのです。").x, "お湯を|わかして、|ヨルン。|しかも、|昼は|夜よりも|長いのです。"},
        {70,
         "お湯|をわ|かし|て、|ヨル|ン。|しか|も、|昼は|夜よ|りも|長い|ので|す。"},  // phrases are longer than that
    };
    for (const auto& [width, lines] : cases) {
        TextBlock block;
        block.Set(text, {}, {{width, 0}});
        std::string found;
        float height = 0;
        std::size_t at = 0;
        // Each character of this text has three bytes in UTF-8, so at moves by 3 per box. A change
        // of min.y begins a new line and sets a bar, except before the first character.
        for (const Rect& box : block.Characters()) {
            if (std::exchange(height, box.min.y) != box.min.y && at > 0) found += '|';
            found += text.substr(at, 3);
            at += 3;
        }
        EXPECT_EQ(found, lines) << width;
    }
}

/// Where ICU alone would cut them.
TEST(TextBlock, JapanesePhrasesKeepWordsEndingsAndNumbersWhole) {
    for (const std::string& expected : {"四十年前の|手紙を|読んでください。", "ランタン茶の|お代をもらいましょう。",
                                        "Marinaさんは、|必要な|お客さまです。", "あの巻き上げ機が|動きません。",
                                        "「大人の|色」も|「お代」も、|見ています。"}) {
        // The bars mark the expected cuts and are no part of the text. Joined with bars again, the
        // phrases also prove that no character is lost.
        const std::string whole = text::Replace(expected, "|", "");
        std::string found;
        for (const std::string_view phrase : Phrases(whole)) found.append(found.empty() ? "" : "|").append(phrase);
        EXPECT_EQ(found, expected);
    }
}

TEST(TextBlock, CountsCharactersInEveryScript) {
    const std::string text = "Añ Йж 港の 등불 🏮 x";
    TextBlock block;
    block.Set("<b>" + text + "</b>", {.align = TextAlign::Left});
    const std::vector<Rect>& boxes = block.Characters();
    ASSERT_EQ(boxes.size(), text::Length(text));
    for (int i = 0; i < static_cast<int>(boxes.size()); ++i) {
        const Rect& box = boxes[static_cast<std::size_t>(i)];
        // A point in the left half of a box belongs to the caret before the character, one in the
        // right half to the caret after it, hence i and i + 1.
        const float quarter = box.Width() / 4;
        EXPECT_EQ(block.CharacterAt({box.min.x + quarter, -10}), i);
        EXPECT_EQ(block.CharacterAt({box.max.x - quarter, -10}), i + 1);
        EXPECT_NEAR(block.Caret(i).min.x, box.min.x, 0.01F);
    }
    // Places far outside are brought to an end of the text: an index past the last character to
    // the end, a huge negative x to the start.
    EXPECT_NEAR(block.Caret(1000).min.x, block.Size().x, 0.01F);
    EXPECT_EQ(block.CharacterAt({-1e30F, 1e30F}), 0);
}

TEST(TextBlock, KnowsTheLinkUnderAPoint) {
    TextBlock block;
    block.Set("to the <link=map>map</link> now", {.align = TextAlign::Left});
    // Counted with the tags taken out: "to the map now" has the a of map at 8 and a space at 2.
    EXPECT_EQ(block.LinkAt(block.Characters()[8].Center()), "map");
    EXPECT_EQ(block.LinkAt(block.Characters()[2].Center()), "");
    EXPECT_EQ(block.LinkAt({block.Characters()[8].Center().x, 40}), "");
}

TEST(TextBlock, ShrinksBeforeItBreaksWordsAndCutsTheRest) {
    const Vector2 word = SizeOf("Geschwindigkeit");
    const auto taken = [&](const char* text, Vector2 size, bool wraps, float least, bool ellipsis = false) {
        return SizeOf(text, {}, {size, wraps, least, ellipsis});
    };
    EXPECT_EQ(taken("Geschwindigkeit", word, true, 10), word);
    // Half the width is reached by halving the size, so the height halves as well and the word
    // stays in one piece.
    const Vector2 half = taken("Geschwindigkeit", {word.x / 2, 100}, true, 10);
    EXPECT_NEAR(half.y, word.y / 2, 2);
    EXPECT_LE(half.x, word.x / 2 + 0.1F);
    EXPECT_NEAR(taken("<size=90>Geschwindigkeit</size>", {word.x / 2, 100}, false, 2).x, word.x / 2, 20);
    // Half the width at size 16 fits a default size of 32. The word sticks out of its room of 20
    // rather than shrink further.
    EXPECT_NEAR(taken("Geschwindigkeit", {20, 20}, false, 16).x, word.x / 2, 1) << "the least size holds";

    EXPECT_LE(taken("Geschwindigkeit", {80, 40}, false, 0, true).x, 80.1F);
    const Vector2 cut = taken("So many words that they need more than two lines", {200, word.y * 2}, true, 0, true);
    EXPECT_NEAR(cut.y, word.y * 2, 1);
}

TEST(TextBlock, SurvivesAbsurdStyles) {
    // Not-a-number fails each ordered comparison, so a plain range check may let it through;
    // infinity and 1e30 can overflow in later products.
    const float odd[] = {
        0, -5, 1e-30F, 1e30F, std::numeric_limits<float>::infinity(), std::numeric_limits<float>::quiet_NaN()};
    for (const float value : odd) {
        for (const Vector2 size :
             {SizeOf("word", {.size = value}), SizeOf("word", {.lineSpacing = value}, {{value, value}}),
              SizeOf("word", {.size = value}, {{50, 50}, true, 5, true}),
              SizeOf("word", {}, {{9, 9}, true, value})})
            EXPECT_TRUE(std::isfinite(size.x) && std::isfinite(size.y)) << value;
    }
}

TEST(TextBlock, FollowsTheDefaultFont) {
    TextBlock block;
    block.Set("Lantern", {});
    const Vector2 before = block.Size();
    TextBlock::SetDefaults("Noto Serif", "de");
    // The block isn't set again: it must notice the new defaults by itself. They are shared by the
    // blocks of the program, so the old ones are put back for the tests that follow.
    EXPECT_NE(block.Size(), before);
    TextBlock::SetDefaults("Noto Sans", "en");
    EXPECT_EQ(block.Size(), before);
}

/// Texts on a strip of a usual screen, in their own size.
class TextPictureTest : public testing::Test {
protected:
    static void SetUpTestSuite() { ASSERT_TRUE(Screen::Open({.width = 200, .height = 1024, .isHidden = true})); }
    static void TearDownTestSuite() { Screen::Close(); }

    Bitmap Draw(std::string_view text, const TextStyle& style, const Color& color, Vector2 at = {10, 1024}) {
        TextBlock block;
        block.Set(text, style);
        return Draw(block, color, at);
    }
    Bitmap Draw(const TextBlock& block, const Color& color, Vector2 at = {10, 1024}, float scale = 1) {
        // Has to come before letters are drawn, since it may renew the glyph pages from which the
        // painter takes them.
        Glyphs::MakeRoom();
        painter.Begin({{0, 0}, {200, 1024}}, &target);
        painter.Clear({0, 0, 0, 1});
        block.Draw(painter, {{scale, 0}, {0, scale}, at}, color, {});
        painter.End();
        return target.Read();
    }
    static std::vector<std::uint32_t> Pixels(const Bitmap& picture) {
        return {picture.Row(0), picture.Row(0) + picture.Width() * picture.Height()};
    }
    // Compares exactly, so the mixed pixels of smoothed edges aren't counted.
    static int Count(const Bitmap& picture, const Color& color) {
        int count = 0;
        for (int y = 0; y < picture.Height(); ++y)
            for (int x = 0; x < picture.Width(); ++x) count += picture.At(x, y) == color ? 1 : 0;
        return count;
    }

    RenderTarget target{200, 1024};
    Painter painter;
    const Color white{1, 1, 1, 1}, red{1, 0, 0, 1}, blue{0, 0, 1, 1};
};

TEST_F(TextPictureTest, LettersOutlinesAndTagsHaveTheirColours) {
    const Bitmap picture =
        Draw("l<color=#0000FF>l</color>", {.size = 60, .outline = 6, .outlineColor = red}, white);
    EXPECT_GT(Count(picture, white), 100);
    EXPECT_EQ(Count(picture, white), Count(picture, blue));
    EXPECT_GT(Count(picture, red), 2 * Count(picture, white));
    EXPECT_EQ(painter.DrawCalls(), 1);

    const Bitmap lamp = Draw("🏮", {.size = 60}, blue);
    EXPECT_GT(lamp.At(45, 40).r, 0.5F) << "pictures keep their colours";
}

TEST_F(TextPictureTest, AFadingTextHasOneToneInsideAndOneAround) {
    const TextStyle style{.size = 60, .bold = true, .outline = 8, .outlineColor = red};
    const Bitmap picture = Draw("llll", style, white.WithAlpha(0.5F));
    const auto tone = [&](float r, float g) {
        int count = 0;
        for (int y = 0; y < picture.Height(); ++y)
            for (int x = 0; x < picture.Width(); ++x) {
                const Color at = picture.At(x, y);
                count += std::abs(at.r - r) < 0.02F && std::abs(at.g - g) < 0.02F ? 1 : 0;
            }
        return count;
    };
    const Bitmap full = Draw("llll", style, white);
    // Over black, half white gives (0.5, 0.5) in red and green, and half red gives (0.5, 0). If
    // the outline showed through the letter, red would be 0.5 + 0.5 * 0.5 = 0.75 instead.
    EXPECT_GT(tone(0.5F, 0.5F), Count(full, white) / 2);
    EXPECT_GT(tone(0.5F, 0), Count(full, red) * 3 / 4);
}

TEST_F(TextPictureTest, RunsFromItsColourDownToTheLowerOne) {
    const Bitmap picture = Draw("l", {.size = 60, .lowerColor = blue}, red);
    // Walks to the right until it is inside the letter, where red and blue add up to about 1;
    // smoothed edges have less. The limit of 100 ends the search if nothing was drawn.
    int x = 0;
    while (picture.At(x, 50).r + picture.At(x, 50).b < 0.9F) ASSERT_LT(++x, 100);
    EXPECT_GT(picture.At(x, 30).r, picture.At(x, 55).r + 0.2F);
    EXPECT_GT(picture.At(x, 55).b, picture.At(x, 30).b + 0.2F);
}

TEST_F(TextPictureTest, RunsAcrossFromTheFirstLetterToTheLast) {
    const Bitmap picture = Draw("llllll", {.size = 60, .lowerColor = blue, .runsAcross = true}, red);
    // Goes in from one side to the first pixel well inside a letter, so a step of 1 finds the
    // first letter and -1 the last.
    const auto letterFrom = [&picture](int x, int step) {
        while (picture.At(x, 50).r + picture.At(x, 50).b < 0.9F) x += step;
        return picture.At(x, 50);
    };
    EXPECT_GT(letterFrom(0, 1).r, 0.8F);
    EXPECT_GT(letterFrom(picture.Width() - 1, -1).b, 0.8F);
}

TEST_F(TextPictureTest, IsSharpWhereverItStands) {
    const TextStyle style{.size = 20};
    // Both fractions round to (10, 1000), so the pictures must agree pixel by pixel.
    EXPECT_EQ(Pixels(Draw("Quay", style, white, {10.4F, 1000.3F})), Pixels(Draw("Quay", style, white, {10, 1000})));
}

TEST_F(TextPictureTest, MoreLettersThanThePagesHoldHarmNobody) {
    TextBlock small;
    small.Set("Quay", {});
    const auto before = Pixels(Draw(small, white));
    std::u32string letters;
    for (char32_t letter = 0x4E00; letter < 0x4E00 + 120; ++letter) letters += letter;
    TextBlock many;
    many.Set(text::Encode(letters), {.size = 600});
    Draw(many, white, {}, 1e6F);
    // Taken after the large text and before the next Draw, whose MakeRoom has to renew the pages
    // and so change the edition.
    const int edition = Glyphs::Edition();
    EXPECT_EQ(Pixels(Draw(small, white)), before);
    EXPECT_NE(Glyphs::Edition(), edition) << "the pages were full";
}

}  // namespace
}  // namespace engine
