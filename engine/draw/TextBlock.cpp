/*
 * Lays out styled text, measures it, finds places in it and draws it. Set only stores what is
 * wanted; the work waits until something is asked. Measured is enough for size and letters, and
 * may join a short line from words that are already known. Arranged has Pango lay out the text,
 * which lines, carets and links need. Collect turns Pango's runs into letters, and PaintedLetters
 * draws them. A new defaultsEdition makes each layout outdated. Pango's y points down and the one
 * here up, so signs change wherever places cross over.
 */
#include "engine/draw/TextBlock.h"

#include <cmath>
#include <unordered_map>

#include <pango/pangocairo.h>

#include "engine/base/Text.h"
#include "engine/draw/PaintedLetters.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Phrases.h"
#include "engine/draw/Screen.h"
#include "engine/draw/TextMarkup.h"

namespace engine {
namespace {

constexpr float unit = PANGO_SCALE;
constexpr float greatestSize = 1000;
constexpr float greatestLength = 1e5F;
constexpr float screenHeight = 1024;
constexpr float slack = 0.1F;  // rounding mustn't break the last word off a text in a box of its own width

std::string defaultFont = "Noto Sans";
// Starts at 1, because 0 marks a layout that hasn't been arranged.
int defaultsEdition = 1;  // texts that were laid out for an earlier one do it again

PangoContext* Context() {
    // Made at the first call, shared by all layouts and kept to the end.
    static PangoContext* const context = [] {
        PangoContext* made = pango_font_map_create_context(pango_cairo_font_map_get_default());
        // Letters keep their shapes and distances at every size of the screen.
        cairo_font_options_t* options = cairo_font_options_create();
        cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
        cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
        cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
        pango_cairo_context_set_font_options(made, options);
        cairo_font_options_destroy(options);
        pango_context_set_round_glyph_positions(made, false);
        return made;
    }();
    return context;
}

/// In Pango's units. Whatever isn't a sensible size becomes one.
int SizeOf(float size) {
    // The comparison is written so that 0, negative sizes and NaN all become 1. A size of 5000
    // becomes 1000, which is 1024000 in Pango's units.
    return static_cast<int>((size > 1 ? std::min(size, greatestSize) : 1) * unit);
}

PangoFontDescription* Describe(const TextStyle& style, float shrink) {
    // The caller has to free it.
    PangoFontDescription* font = pango_font_description_new();
    pango_font_description_set_family(font, style.font.empty() ? defaultFont.c_str() : style.font.c_str());
    pango_font_description_set_absolute_size(font, SizeOf(style.size * shrink));
    if (style.bold) pango_font_description_set_weight(font, PANGO_WEIGHT_BOLD);
    if (style.italic) pango_font_description_set_style(font, PANGO_STYLE_ITALIC);
    return font;
}

PangoAttrList* AttributesOf(const TextMarkup& text, float shrink) {
    PangoAttrList* const attributes = pango_attr_list_new();
    for (const TextMarkup::Span& span : text.spans) {
        PangoAttribute* attribute = nullptr;
        switch (span.tag) {
            case TextMarkup::Tag::Size:
                // A size in a tag shrinks by the same factor as the text around it.
                attribute = pango_attr_size_new_absolute(SizeOf(text::ToFloat(span.value).value_or(1) * shrink));
                break;
            case TextMarkup::Tag::Bold: attribute = pango_attr_weight_new(PANGO_WEIGHT_BOLD); break;
            case TextMarkup::Tag::Italic: attribute = pango_attr_style_new(PANGO_STYLE_ITALIC); break;
            case TextMarkup::Tag::NoBreak: attribute = pango_attr_allow_breaks_new(false); break;
            // These don't change where letters stand, so Pango isn't told. Collect and LinkAt read
            // them from the spans.
            case TextMarkup::Tag::Color:
            case TextMarkup::Tag::Link: continue;
        }
        // Spans count bytes of the plain text, as Pango does.
        attribute->start_index = static_cast<guint>(span.begin);
        attribute->end_index = static_cast<guint>(span.end);
        // From here on the list owns the attribute.
        pango_attr_list_insert(attributes, attribute);
    }
    return attributes;
}

/// Places outside any text become its border.
int ToPango(float length) {
    // 1e5 * 1024 is about 1.02e8, which an int holds.
    constexpr int greatest = static_cast<int>(greatestLength * unit);
    return WholeBetween(-greatest, greatest, length * unit);
}

Rect FromPango(const PangoRectangle& box) {
    const auto length = [](int value) { return static_cast<float>(value) / unit; };
    // Pango gives the upper edge and a height downwards; here min is the lower left. A box at y 0
    // that is 2048 high reaches from -2 to 0.
    return {{length(box.x), -length(box.y + box.height)}, {length(box.x + box.width), -length(box.y)}};
}

/// A text of the screen's usual size is painted for exactly that. Others take the nearest of a few steps, so that
/// one that swells doesn't paint its letters in every frame.
float PaintedScale(float scale, const Painter& painter) {
    const float usual = painter.View().Height() * painter.PixelsPerUnit() / screenHeight;
    // The steps are quarters of a power of two. At 1.3 times the usual scale, log2 gives 0.38,
    // times 4 is 1.51, rounded 2, and so the letters are painted at 2^0.5 = 1.41 times the usual
    // and drawn a little smaller.
    return usual * std::exp2(std::round(std::log2(scale / usual) * 4) / 4);
}

}  // namespace

// The source, style and room are what was asked for. The rest is worked out from them, and holds
// only while arrangedFor equals defaultsEdition.
struct TextBlock::Layout {
    struct Words;
    using Letter = TextLetter;

    std::string source;
    TextStyle style;
    TextRoom room;
    int arrangedFor = 0;  ///< the edition of the defaults; 0 for a new text
    float shrink = 1;

    /// Counters and other short texts are put together from words, since Pango takes its time for a whole line. It
    /// gets to see them when somebody asks for more than their size and letters.
    bool isFromWords = false;
    Vector2 size;

    PangoLayout* pango = pango_layout_new(Context());
    TextMarkup markup{""};
    std::vector<Rect> characters;
    std::vector<Letter> letters;

    PaintedLetters painted;
    // The next Draw compares with it, to tell whether the text moves.
    Vector2 lastPlace;  ///< on the screen

    Layout() = default;
    ~Layout() { g_object_unref(pango); }
    Layout(const Layout&) = delete;
    Layout& operator=(const Layout&) = delete;

    void Arrange();
    bool JoinWords();
    void KeepPhrases();
    void Shrink();
    void SetSize(float size);
    Vector2 Size() const;
    /// The room that lines are aligned in, or -1: in Pango's units, as all that it works out.
    int WidthFor(float most) const { return most > 0 ? ToPango(most + slack) : -1; }
    // Lines that wrap without a greatest height have room for everything, so nothing is cut off
    // there.
    bool HasEllipsis() const { return room.ellipsis && !(room.wraps && room.size.y <= 0); }
    void Collect();
    int ByteOf(int character) const {
        // Pango counts bytes and callers count characters: in "äb" the character 1 begins at byte
        // 2. Numbers outside the text are moved to its nearest end.
        const char* start = markup.plain.c_str();
        const int count = static_cast<int>(text::Length(markup.plain));
        return static_cast<int>(g_utf8_offset_to_pointer(start, std::clamp(character, 0, count)) - start);
    }
    int CharacterOf(int byte) const {
        return static_cast<int>(g_utf8_pointer_to_offset(markup.plain.c_str(), markup.plain.c_str() + byte));
    }
};

/// All that is known of one kind of letters. Words are ASCII, and end with their space.
struct TextBlock::Layout::Words {
    struct Word {
        std::vector<Letter> letters;
        Vector2 size;
    };
    // Lets Get look for a view without making a string of it first.
    struct Hash {
        using is_transparent = void;
        std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };

    TextStyle style;
    int edition = 0;
    // Entries stay in place when others are added. JoinWords relies on it: it holds one word while
    // GapBetween may add more.
    std::unordered_map<std::string, Word, Hash, std::equal_to<>> known;

    static Words& For(const TextStyle& style);
    /// Digits stand alone: numbers change all the time, and each would be a new word.
    static std::string_view First(std::string_view text);
    const Word& Get(std::string_view text);
    /// How much closer than usual two letters stand, below 0, or further apart.
    float GapBetween(char left, char right);
};

TextBlock::Layout::Words& TextBlock::Layout::Words::For(const TextStyle& style) {
    // The reference that is returned holds only until the next call, which may move or empty the
    // list.
    static auto& all = *new std::vector<Words>;  // as long as Pango's fonts
    constexpr std::size_t mostStyles = 50;       // letters that grow, or a clock that runs, would fill any memory
    constexpr std::size_t mostWords = 2000;
    // Only what shapes the letters counts, so that texts which differ in colour or alignment share
    // their words.
    const TextStyle own{.font = style.font, .size = style.size, .bold = style.bold, .italic = style.italic};
    auto words = std::ranges::find(all, own, &Words::style);
    if (words == all.end()) {
        if (all.size() == mostStyles) all.clear();
        words = all.insert(all.end(), {own, defaultsEdition, {}});
    }
    // Words of an older edition have the wrong letters. Emptying happens here and not in Get,
    // since JoinWords still uses one word when it asks for the next.
    if (std::exchange(words->edition, defaultsEdition) != defaultsEdition || words->known.size() > mostWords)
        words->known.clear();
    return *words;
}

const TextBlock::Layout::Words::Word& TextBlock::Layout::Words::Get(std::string_view text) {
    if (const auto word = known.find(text); word != known.end()) return word->second;
    Layout layout;
    layout.source = text;
    layout.style = style;
    // Calls Arrange directly: JoinWords would come back here for the same word.
    layout.Arrange();
    layout.Collect();
    // The layout that holds the fonts ends with this function.
    for (const Letter& letter : layout.letters) g_object_ref(letter.font);  // for good: texts have copies
    return known.emplace(text, Word{std::move(layout.letters), layout.Size()}).first->second;
}

std::string_view TextBlock::Layout::Words::First(std::string_view text) {
    const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    const auto endsBetween = [&](char left, char right) { return left == ' ' || isDigit(left) || isDigit(right); };
    // "Score: 120" is taken apart into "Score: ", "1", "2" and "0". When nothing ends the word,
    // adjacent_find stops at the end of the text, and substr cuts off the one that is added too
    // many.
    return text.substr(0,
                       static_cast<std::size_t>(std::ranges::adjacent_find(text, endsBetween) - text.begin()) + 1);
}

float TextBlock::Layout::Words::GapBetween(char left, char right) {
    const char both[] = {left, right};
    // If "AV" is 18 wide, and "A" and "V" are 10 each, the gap is 18 - 10 - 10 = -2. The pair and
    // both letters are kept like words, so each is laid out once.
    return Get({both, 2}).size.x - Get({both, 1}).size.x - Get({both + 1, 1}).size.x;
}

/// Whether the text is a short and plain line that fits.
bool TextBlock::Layout::JoinWords() {
    constexpr std::size_t longest = 100;
    // A "<" may begin a tag, and only Arrange reads those. Line breaks, tabs and all beyond ASCII
    // are left to it too.
    const auto isPlainLetter = [this](char c) { return c >= ' ' && c <= '~' && !(c == '<' && style.hasTags); };
    if (source.empty() || source.size() > longest || style.align == TextAlign::Justified ||
        style.lineSpacing != 1 || !std::ranges::all_of(source, isPlainLetter))
        return false;
    // Where this fails further down, letters and size stay half filled. That does no harm, as
    // Measured then calls Arrange, which starts afresh and no longer uses this size.
    letters.clear();
    size = {};
    Words& words = Words::For(style);
    char before = ' ';
    for (std::string_view rest = source; !rest.empty();) {
        const std::string_view text = Words::First(rest);
        const Words::Word& word = words.Get(text);
        if (size.y > 0 && word.size.y != size.y) return false;  // fonts of several heights
        // Words were measured apart, so the distance across their seam is missing. After a space
        // none is added, and "before" begins as one for the sake of the first word.
        if (before != ' ') size.x += words.GapBetween(before, text.front());
        for (Letter letter : word.letters) {
            // Each word was laid out from 0, and moves behind what is already there.
            letter.x += size.x;
            letters.push_back(letter);
        }
        size = {size.x + word.size.x, word.size.y};
        before = text.back();
        rest.remove_prefix(text.size());
    }
    const auto isIn = [](float length, float most) { return most <= 0 || length <= most + slack; };
    // A line that is too wide matters only where the room would wrap, cut or shrink it. Otherwise
    // it runs over, just as Pango would have it.
    const bool isLimited = room.wraps || room.ellipsis || room.leastSize > 0;
    if (isLimited && !isIn(size.x, room.size.x)) return false;
    if (room.leastSize > 0 && !isIn(size.y, room.size.y)) return false;

    // The same widths that Arrange gives to Pango, so that both ways put the letters in the same
    // place. Without a width there is nothing to align in, and the line begins at 0.
    const int width = HasEllipsis() || room.wraps ? WidthFor(room.size.x) : -1;
    const int left = width - static_cast<int>(size.x * unit);
    // In a room of 200, a text 80 wide moves by about 120 when it is aligned to the right, and by
    // about 60 when it is centred.
    const int shift = width < 0 || style.align == TextAlign::Left ? 0
                      : style.align == TextAlign::Right           ? left
                                                                  : left / 2;
    for (Letter& letter : letters) letter.x += static_cast<float>(shift) / unit;
    isFromWords = true;
    shrink = 1;
    characters.clear();
    painted.Forget();
    arrangedFor = defaultsEdition;
    return true;
}

void TextBlock::Layout::Arrange() {
    arrangedFor = defaultsEdition;
    isFromWords = false;
    markup = TextMarkup(style.hasTags ? source : "");
    // Without tags the text doesn't pass through the markup, and a "<" stays a letter.
    if (!style.hasTags) markup.plain = text::Valid(source);
    // Comes before SetSize, which turns the spans that are added here into Pango's attributes.
    if (room.wraps && IsJapanese(markup.plain)) KeepPhrases();
    characters.clear();
    letters.clear();
    painted.Forget();

    pango_layout_set_text(pango, markup.plain.data(), static_cast<int>(markup.plain.size()));
    pango_layout_set_justify(pango, style.align == TextAlign::Justified);
    // For Pango a factor of 0 means none, and leaves lines at the font's own distance. Spacings of
    // 0 and below therefore become 0.1, or they would look like the usual one.
    pango_layout_set_line_spacing(pango, style.lineSpacing == 1 ? 0 : std::max(style.lineSpacing, 0.1F));
    // Looked up by the value of TextAlign, so the order has to match it.
    constexpr PangoAlignment alignments[] = {PANGO_ALIGN_LEFT, PANGO_ALIGN_CENTER, PANGO_ALIGN_RIGHT,
                                             PANGO_ALIGN_LEFT};
    pango_layout_set_alignment(pango, alignments[static_cast<int>(style.align)]);

    const bool shrinks = room.leastSize > 0 && room.leastSize < style.size;
    pango_layout_set_width(pango, room.wraps ? WidthFor(room.size.x) : -1);
    pango_layout_set_wrap(pango, shrinks ? PANGO_WRAP_WORD : PANGO_WRAP_WORD_CHAR);
    // The Pango layout is used again for each new text and may still cut off from the last time.
    // Shrink has to measure the whole text.
    pango_layout_set_ellipsize(pango, PANGO_ELLIPSIZE_NONE);
    SetSize(style.size);
    if (!shrinks && !room.ellipsis) return;

    if (shrinks) Shrink();
    // Once the size is settled, a word that is still too long may be broken after all.
    pango_layout_set_wrap(pango, PANGO_WRAP_WORD_CHAR);
    if (!HasEllipsis()) return;
    pango_layout_set_width(pango, WidthFor(room.size.x));
    // WidthFor does for heights as well. HasEllipsis has made sure that a wrapping text has one
    // above 0 here.
    pango_layout_set_height(pango, room.wraps ? WidthFor(room.size.y) : -1);  // -1: each line for itself
    pango_layout_set_ellipsize(pango, PANGO_ELLIPSIZE_END);
}

/// Those that fit into a line: their letters are as wide as high, though some stand closer.
void TextBlock::Layout::KeepPhrases() {
    constexpr float closest = 0.95F;
    std::size_t begin = 0;
    for (const std::string_view phrase : Phrases(markup.plain)) {
        // Ten letters of size 20 count as 10 * 20 * 0.95 = 190, and stay together in a room of
        // 200. A longer phrase gets no span, since it couldn't break then and would stick out.
        const bool fits = static_cast<float>(text::Length(phrase)) * style.size * closest <= room.size.x;
        if (fits) markup.spans.push_back({TextMarkup::Tag::NoBreak, "", begin, begin + phrase.size()});
        begin += phrase.size();
    }
}

void TextBlock::Layout::SetSize(float size) {
    // A text of size 40 that is set to 30 has a factor of 0.75, and a tag that asks for 20 in it
    // gets 15. Shadows use the factor too.
    shrink = style.size > 0 ? size / style.size : 1;
    PangoFontDescription* const font = Describe(style, shrink);
    pango_layout_set_font_description(pango, font);
    // Pango has made its own copy of the font, and below it holds on to the attributes itself, so
    // both are let go here.
    pango_font_description_free(font);
    PangoAttrList* const attributes = AttributesOf(markup, shrink);
    pango_layout_set_attributes(pango, attributes);
    pango_attr_list_unref(attributes);
}

Vector2 TextBlock::Layout::Size() const {
    if (isFromWords) return size;
    PangoRectangle box;
    // The logical box rather than the ink, so that the full height of a line counts even where its
    // letters are low.
    pango_layout_get_extents(pango, nullptr, &box);
    return FromPango(box).Size();
}

/// While words aren't broken, so that a long one counts as too wide.
void TextBlock::Layout::Shrink() {
    const auto fits = [this] {
        const Vector2 taken = Size();
        // A room of 0 or less sets no limit in that direction.
        const auto isIn = [](float length, float most) { return most <= 0 || length <= most + slack; };
        return isIn(taken.x, room.size.x) && isIn(taken.y, room.size.y);
    };
    if (fits()) return;
    float low = room.leastSize;
    // Halves the range between the least size and the wanted one: from 10 and 40 it tries 25, then
    // 18 or 33. Bounds more than 1 apart have a whole number between them, so the range shrinks
    // each time and the loop ends.
    for (float high = std::min(style.size, greatestSize); high - low > 1;) {
        const float middle = std::round((low + high) / 2);  // whole, so that letters of few sizes are painted
        SetSize(middle);
        (fits() ? low : high) = middle;
    }
    // The last size tried may have been too large. This one did fit, or is the least allowed,
    // which is taken even if the text is still too large for its room.
    SetSize(low);
}

void TextBlock::Layout::Collect() {
    const auto colorAt = [this](std::size_t byte) {
        std::optional<Color> color;
        // Where colours overlap, the last span that covers the byte wins.
        for (const TextMarkup::Span& span : markup.spans)
            if (span.tag == TextMarkup::Tag::Color && span.begin <= byte && byte < span.end)
                color = Color::Parse(span.value);
        return color;
    };
    std::vector<int> characterAt;  // for each byte
    for (const char byte : markup.plain) {
        // Bytes that begin with the bits 10 continue a character and share its number: those of
        // "aé" are numbered 0, 1, 1.
        const bool isFirst = (static_cast<unsigned char>(byte) & 0xC0U) != 0x80U;
        characterAt.push_back((characterAt.empty() ? -1 : characterAt.back()) + (isFirst ? 1 : 0));
    }
    const auto length = [](int value) { return static_cast<float>(value) / unit; };
    PangoLayoutIter* const place = pango_layout_get_iter(pango);
    do {
        const PangoGlyphItem* run = pango_layout_iter_get_run_readonly(place);
        // In this kind of loop "continue" leads to the condition at the end, so the iterator still
        // moves on.
        if (!run) continue;  // the end of a line
        PangoRectangle box;
        pango_layout_iter_get_run_extents(place, nullptr, &box);
        PangoRectangle line;
        pango_layout_iter_get_line_extents(place, nullptr, &line);
        const float baseline = -length(pango_layout_iter_get_baseline(place));
        float x = length(box.x);
        for (int i = 0; i < run->glyphs->num_glyphs; ++i) {
            const PangoGlyphInfo& glyph = run->glyphs->glyphs[i];
            // Clusters count from the start of their run, and the run's offset makes that a place
            // in the whole text.
            const auto byte = static_cast<std::size_t>(run->item->offset + run->glyphs->log_clusters[i]);
            // Glyphs that show nothing, and characters that no font has, give no letter. Their
            // width is still added below, so that the ones behind them stand right.
            if (glyph.glyph != PANGO_GLYPH_EMPTY && !(glyph.glyph & PANGO_GLYPH_UNKNOWN_FLAG))
                letters.push_back({x + length(glyph.geometry.x_offset), baseline, -length(glyph.geometry.y_offset),
                                   run->item->analysis.font, glyph.glyph, characterAt[byte], colorAt(byte),
                                   -length(line.y), length(line.height)});
            x += length(glyph.geometry.width);
        }
    } while (pango_layout_iter_next_run(place));
    pango_layout_iter_free(place);
}

TextBlock::TextBlock() : layout(std::make_unique<Layout>()) {}
TextBlock::~TextBlock() = default;

void TextBlock::Set(std::string_view text, const TextStyle& style, const TextRoom& room) {
    // Callers may set the same text in every frame at the cost of a comparison, and keep the
    // finished layout.
    if (layout->source == text && layout->room == room && layout->style == style) return;
    layout->source = text;
    layout->style = style;
    layout->room = room;
    layout->arrangedFor = 0;
}

TextBlock::Layout& TextBlock::Arranged() const {
    // A joined text has to be laid out as well, since JoinWords never handed it to Pango.
    if (layout->arrangedFor != defaultsEdition || layout->isFromWords) layout->Arrange();
    return *layout;
}

TextBlock::Layout& TextBlock::Measured() const {
    // A text that Pango has laid out stays so. Joining is tried only when the layout is outdated.
    if (layout->arrangedFor != defaultsEdition && !layout->JoinWords()) layout->Arrange();
    return *layout;
}

const std::string& TextBlock::PlainText() const {
    return Arranged().markup.plain;
}

Vector2 TextBlock::Size() const {
    return Measured().Size();
}

int TextBlock::LineCount() const {
    return pango_layout_get_line_count(Arranged().pango);
}

const std::vector<Rect>& TextBlock::Characters() const {
    Layout& text = Arranged();
    const std::string& plain = text.markup.plain;
    if (!text.characters.empty()) return text.characters;
    for (const char* at = plain.c_str(); at < plain.c_str() + plain.size(); at = g_utf8_next_char(at)) {
        PangoRectangle box;
        pango_layout_index_to_pos(text.pango, static_cast<int>(at - plain.c_str()), &box);
        // In text that runs from right to left Pango gives negative widths. The box is turned
        // round so that its min is on the left again.
        if (box.width < 0) box = {box.x + box.width, box.y, -box.width, box.height};
        text.characters.push_back(FromPango(box));
    }
    return text.characters;
}

int TextBlock::CharacterAt(Vector2 point) const {
    int byte = 0;
    int trailing = 0;
    pango_layout_xy_to_index(Arranged().pango, ToPango(point.x), ToPango(-point.y), &byte, &trailing);
    // The answer is a place between characters: the left half of character 3 gives 3 and its right
    // half 4. Beside the text Pango takes the nearest place.
    return layout->CharacterOf(byte) + trailing;
}

Rect TextBlock::Caret(int character) const {
    PangoRectangle box;
    pango_layout_get_cursor_pos(Arranged().pango, layout->ByteOf(character), &box, nullptr);
    return FromPango(box);
}

int TextBlock::CaretBeside(int character, int direction) const {
    int byte = 0;
    int trailing = 0;
    pango_layout_move_cursor_visually(Arranged().pango, true, layout->ByteOf(character), 0, direction, &byte,
                                      &trailing);
    // Pango answers -1 before the start and a huge number behind the end. The caret then stays
    // where it is.
    const bool isInside = byte >= 0 && byte <= static_cast<int>(layout->markup.plain.size());
    return isInside ? layout->CharacterOf(byte) + trailing : character;
}

std::vector<int> TextBlock::CaretPlaces(std::string_view text) {
    // One more than there are characters, as three of them have four places around them.
    std::vector<PangoLogAttr> signs(text::Length(text) + 1);
    pango_get_log_attrs(text.data(), static_cast<int>(text.size()), -1, pango_language_get_default(), signs.data(),
                        static_cast<int>(signs.size()));
    std::vector<int> places;
    // A place within what is read as one letter, such as before a combining accent, is left out.
    // Both ends are always in; an empty text has the single place 0.
    for (std::size_t i = 0; i < signs.size(); ++i)
        if (signs[i].is_cursor_position || i == 0 || i + 1 == signs.size()) places.push_back(static_cast<int>(i));
    return places;
}

std::string TextBlock::LinkAt(Vector2 point) const {
    int byte = 0;
    int trailing = 0;
    // Unlike in CharacterAt, a point outside the text counts as no hit here, so that a link isn't
    // followed from beside it.
    if (!pango_layout_xy_to_index(Arranged().pango, ToPango(point.x), ToPango(-point.y), &byte, &trailing))
        return {};
    for (const TextMarkup::Span& span : layout->markup.spans)
        if (span.tag == TextMarkup::Tag::Link && static_cast<int>(span.begin) <= byte &&
            byte < static_cast<int>(span.end))
            return span.value;
    return {};
}

void TextBlock::Draw(Painter& painter, const Affine& toWorld, const Color& color, const Paint& paint,
                     const std::vector<Affine>& perCharacter) const {
    const float pixels = painter.PixelsPerUnit();
    const float scale = toWorld.up.Length() * pixels;
    // Written this way round so that NaN leaves here too.
    if (!(scale > 0)) return;
    const bool isLoose = !perCharacter.empty();
    // Moving single characters takes their boxes, which a joined text doesn't have.
    Layout& text = isLoose ? Arranged() : Measured();
    if (isLoose) Characters();

    // At rest the letters lie on whole pixels, which keeps them sharp; in motion that would make them tremble.
    // A hidden screen draws single pictures, and there everything is at rest.
    Affine place = toWorld;
    const Vector2 onScreen = (toWorld.origin - painter.View().min) * pixels;
    const bool isAtRest = Screen::IsHidden() || onScreen == text.lastPlace;
    // A text that begins at 10.3 pixels moves back by 0.3, divided by the pixels per unit since
    // the place is in the world's units.
    if (isAtRest) place.origin += (Vector2{std::round(onScreen.x), std::round(onScreen.y)} - onScreen) / pixels;
    text.lastPlace = onScreen;

    const float painted = PaintedScale(scale, painter);
    constexpr float exact = 1e-5F;
    // The text is level, as wide as it is high in scale, and painted at the size at which it is
    // shown.
    const bool isAsPainted = toWorld.right == Vector2{toWorld.up.y, 0} && std::abs(painted / scale - 1) < exact;
    const TextStyle& style = text.style;
    const bool hasShadow = style.shadow != Vector2{};
    // Arrange leaves the letters out, so that a text which is only measured doesn't pay for them.
    if (text.letters.empty()) text.Collect();
    const PaintedLetters::Text letters{text.letters, style, text.shrink};
    text.painted.Paint(letters, {painted, isLoose, isAtRest && isAsPainted && !isLoose && !hasShadow});

    std::vector<Affine> moves;
    // The shorter list decides: moves without a character are dropped.
    for (std::size_t i = 0; i < std::min(perCharacter.size(), text.characters.size()); ++i) {
        const Vector2 middle = text.characters[i].Center();
        // Read from the right: the character's middle goes to the origin, the move is done, and
        // the middle goes back. A turn thus spins each letter in its place.
        moves.push_back(Affine{{1, 0}, {0, 1}, middle} * perCharacter[i] * Affine{{1, 0}, {0, 1}, -middle});
    }
    Paint all = paint;
    // The opacity of the colour goes into the common tint, which shadow and outline share. The
    // letters' own colour is therefore passed on with an opacity of 1, or it would count twice.
    all.tint.a *= color.a;  // with the letters everything fades
    // Drawn first, so that it lies below. Its distance shrinks with the letters and turns with the
    // text.
    if (hasShadow) {
        Affine below = place;
        below.origin += toWorld.Direction(style.shadow * text.shrink);
        text.painted.Draw(painter, letters, below, {style.shadowColor, style.shadowColor, all, true}, moves);
    }
    text.painted.Draw(painter, letters, place, {color.WithAlpha(1), style.outlineColor, all}, moves);
}

void TextBlock::SetDefaults(std::string_view font, std::string_view language) {
    defaultFont = font;
    pango_context_set_language(Context(), pango_language_from_string(std::string(language).c_str()));
    // Layouts and known words compare their edition with this one, and are made anew when they are
    // next asked for.
    ++defaultsEdition;
}

int TextBlock::DefaultsEdition() {
    return defaultsEdition;
}

}  // namespace engine
