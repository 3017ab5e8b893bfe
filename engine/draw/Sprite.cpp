/*
 * Makes sprites out of picture files, of pixels put together at run time and of what cameras draw.
 * Load only measures a file and leaves the painting to SpritePainter, which fills in the part
 * later; pixels and cameras bring textures of their own. Each new size goes through SetSize, which
 * works out the bounds from the pivot, so the pivot has to be known by then. Pixels stands apart:
 * it paints a copy in memory for code that reads colours.
 */
#include "engine/draw/Sprite.h"

#include <gdk-pixbuf/gdk-pixbuf.h>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpritePainter.h"
#include "engine/storage/Files.h"

namespace engine {
namespace {

constexpr float greatestDrawing = 8192;  // painted smaller where the card can't take it
constexpr float greatestPicture = 4096;

/// The value of an attribute in a tag; empty when it isn't there.
std::string_view Attribute(std::string_view tag, std::string_view name) {
    for (std::size_t at = tag.find(name); at != std::string_view::npos; at = tag.find(name, at + 1)) {
        const std::size_t quote = at + name.size() + 1;
        // The name may be the end of a longer one: "width" is also found in stroke-width="2", but
        // there a "-" stands before it instead of a blank, and the search goes on.
        const bool isWhole = at > 0 && static_cast<unsigned char>(tag[at - 1]) <= ' ' && quote < tag.size() &&
                             tag[quote - 1] == '=' && (tag[quote] == '"' || tag[quote] == '\'');
        if (isWhole) return tag.substr(quote + 1, tag.find(tag[quote], quote + 1) - quote - 1);
    }
    return {};
}

std::vector<float> Numbers(std::string_view text) {
    std::vector<float> numbers;
    std::string spaced(text);
    // Commas and spaces both part numbers, and empty pieces are skipped: "0, 0 64,32" gives four.
    // What can't be read counts as 0, so that the callers' check of the count still holds.
    std::ranges::replace(spaced, ',', ' ');
    for (const std::string_view piece : text::Split(spaced, ' '))
        if (!piece.empty()) numbers.push_back(text::ToFloat(piece).value_or(0));
    return numbers;
}

}  // namespace

DESCRIBE(Sprite) {}

Sprite::~Sprite() {
    // SpritePainter keeps plain pointers, so a sprite has to leave its list before it goes.
    SpritePainter::Forget(*this);
}

std::unique_ptr<Sprite> Sprite::FromPixels(Bitmap pixels) {
    auto sprite = std::make_unique<Sprite>();
    sprite->SetPixels(std::move(pixels));
    return sprite;
}

std::unique_ptr<Sprite> Sprite::FromCamera(int width, int height) {
    auto sprite = std::make_unique<Sprite>();
    sprite->SetSize({static_cast<float>(width), static_cast<float>(height)});
    sprite->target = std::make_unique<RenderTarget>(width, height);
    // Without a screen the part stays empty, and the sprite isn't ready.
    if (Screen::IsOpen()) sprite->part = sprite->target->Part();
    return sprite;
}

bool Sprite::Load(const std::filesystem::path& newFile) {
    const bool isDrawing = newFile.extension() == ".svg";
    const Vector2 measured = isDrawing ? MeasureDrawing(newFile) : MeasurePicture(newFile);
    const float most = isDrawing ? greatestDrawing : greatestPicture;
    // A file that couldn't be measured comes back as 0 x 0 and fails here too. It leaves the file
    // name empty, so that neither Need nor Pixels tries it again.
    if (measured.x >= 1 && measured.y >= 1 && measured.x <= most && measured.y <= most) {
        file = newFile;
        SetSize(measured);
        // Both calls read the file and the size, which are therefore set before. A small picture
        // is painted soon; a large one waits until Need asks for it.
        IsLarge() ? SpritePainter::Foresee(*this) : SpritePainter::Request(*this);
    } else {
        Log::Error("{} can't be shown: {}", newFile.string(),
                   measured == Vector2{} ? "it is no picture"
                                         : fmt::format("it measures {} x {} pixels", measured.x, measured.y));
    }
    return true;  // a broken one stays empty, so that whoever shows it shows nothing
}

void Sprite::Need() {
    // Drawing may call this in every frame: Request ignores a sprite that is already on its list.
    if (!IsReady() && !file.empty()) SpritePainter::Request(*this);
}

/// Reads the root element only, since scenes ask for sizes long before the picture is painted.
Vector2 Sprite::MeasureDrawing(const std::filesystem::path& drawing) {
    const std::string content = ReadFile(drawing).value_or("");
    const std::size_t start = content.find("<svg");
    if (start == std::string::npos) return {};
    const std::string_view tag = std::string_view(content).substr(start, content.find('>', start) - start);
    // Pivot and borders are set on the way, before Load passes the size to SetSize.
    if (const auto at = Numbers(Attribute(tag, "data-pivot")); at.size() == 2) pivot = {at[0], at[1]};
    // "10 20 30 40" is left, top, right, bottom, and becomes min (10, 40) and max (30, 20).
    if (const auto slice = Numbers(Attribute(tag, "data-slice")); slice.size() == 4)
        borders = {{slice[0], slice[3]}, {slice[2], slice[1]}};
    // The viewBox goes before width and height: "0 0 200 100" measures 200 x 100.
    if (const auto box = Numbers(Attribute(tag, "viewBox")); box.size() == 4) return {box[2], box[3]};
    return {text::ToFloat(Attribute(tag, "width")).value_or(0),
            text::ToFloat(Attribute(tag, "height")).value_or(0)};
}

Vector2 Sprite::MeasurePicture(const std::filesystem::path& picture) {
    int width = 0;
    int height = 0;
    if (!gdk_pixbuf_get_file_info(picture.c_str(), &width, &height)) return {};
    return {static_cast<float>(width), static_cast<float>(height)};
}

void Sprite::SetSize(Vector2 newSize) {
    size = newSize;
    const Vector2 units = size / PixelsPerUnit;
    // A picture of 200 x 100 pixels with its pivot at (0.5, 0) is 2 x 1 units large, and its
    // bounds begin at (-1, 0).
    bounds = Rect::At(-(units * pivot), units);
}

std::string_view Sprite::DrawnPart() const {
    const std::size_t mark = Path().find('#');
    return mark == std::string::npos ? std::string_view() : std::string_view(Path()).substr(mark + 1);
}

const Bitmap& Sprite::Pixels() const {
    // Painted at the first call, on the caller's thread and in the picture's own size rather than
    // the screen's, and kept from then on. Where that yields nothing, a bitmap of the right size
    // takes its place.
    if (pixels.IsEmpty() && !file.empty()) pixels = Drawing{file, size, std::string(DrawnPart())}.Paint();
    if (pixels.IsEmpty()) pixels = Bitmap(static_cast<int>(size.x), static_cast<int>(size.y));
    return pixels;
}

void Sprite::SetPixels(Bitmap newPixels) {
    pixels = std::move(newPixels);
    const Vector2 newSize{static_cast<float>(pixels.Width()), static_cast<float>(pixels.Height())};
    // While the size stays, the texture is kept and only written anew.
    if (!own || newSize != size) {
        // Gives the old part back while it is still known. Off the list, the sprite can't have its
        // new part replaced by a painting that finishes later.
        SpritePainter::Forget(*this);
        own = Screen::IsOpen() && !pixels.IsEmpty() ? std::make_unique<Texture>(pixels.Width(), pixels.Height())
                                                    : nullptr;
        SetSize(newSize);
        part = {own.get()};
    }
    if (own) own->Write(0, 0, pixels);
}

}  // namespace engine
