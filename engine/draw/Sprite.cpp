#include "engine/draw/Sprite.h"

#include <gdk-pixbuf/gdk-pixbuf.h>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpritePainter.h"
#include "engine/storage/Files.h"

namespace engine {
namespace {

constexpr float greatestSize = 8192;

/// The value of an attribute in a tag; empty when it isn't there.
std::string_view Attribute(std::string_view tag, std::string_view name) {
    for (std::size_t at = tag.find(name); at != std::string_view::npos; at = tag.find(name, at + 1)) {
        const std::size_t quote = at + name.size() + 1;
        const bool isWhole = at > 0 && static_cast<unsigned char>(tag[at - 1]) <= ' ' && quote < tag.size() &&
                             tag[quote - 1] == '=' && (tag[quote] == '"' || tag[quote] == '\'');
        if (isWhole) return tag.substr(quote + 1, tag.find(tag[quote], quote + 1) - quote - 1);
    }
    return {};
}

std::vector<float> Numbers(std::string_view text) {
    std::vector<float> numbers;
    std::string spaced(text);
    std::ranges::replace(spaced, ',', ' ');
    for (const std::string_view piece : text::Split(spaced, ' '))
        if (!piece.empty()) numbers.push_back(text::ToFloat(piece).value_or(0));
    return numbers;
}

}  // namespace

DESCRIBE(Sprite) {}

Sprite::~Sprite() {
    SpritePainter::Forget(*this);
}

std::unique_ptr<Sprite> Sprite::FromPixels(Bitmap pixels) {
    auto sprite = std::make_unique<Sprite>();
    sprite->SetPixels(std::move(pixels));
    return sprite;
}

bool Sprite::Load(const std::filesystem::path& newFile) {
    file = newFile;
    if (file.extension() == ".svg") {
        const std::optional<std::string> content = ReadFile(file);
        if (!content) return false;
        const std::size_t start = content->find("<svg");
        if (start == std::string::npos) {
            Log::Error("{} is no picture", file.string());
            return false;
        }
        const std::string_view tag = std::string_view(*content).substr(start, content->find('>', start) - start);
        const std::vector<float> box = Numbers(Attribute(tag, "viewBox"));
        size = box.size() == 4 ? Vector2{box[2], box[3]}
                               : Vector2{text::ToFloat(Attribute(tag, "width")).value_or(0),
                                         text::ToFloat(Attribute(tag, "height")).value_or(0)};
        if (const auto at = Numbers(Attribute(tag, "data-pivot")); at.size() == 2) pivot = {at[0], at[1]};
        if (const auto slice = Numbers(Attribute(tag, "data-slice")); slice.size() == 4)
            borders = {{slice[0], slice[3]}, {slice[2], slice[1]}};
    } else {
        int width = 0;
        int height = 0;
        if (!gdk_pixbuf_get_file_info(file.c_str(), &width, &height)) {
            Log::Error("{} is no picture", file.string());
            return false;
        }
        size = {static_cast<float>(width), static_cast<float>(height)};
    }
    if (!(size.x >= 1 && size.y >= 1 && size.x <= greatestSize && size.y <= greatestSize)) {
        Log::Error("{}: a picture can't be {} x {} pixels large", file.string(), size.x, size.y);
        return false;
    }
    SpritePainter::Request(*this);
    return true;
}

const Bitmap& Sprite::Pixels() const {
    if (pixels.IsEmpty() && !file.empty()) pixels = SpritePainter::Paint(file, size);
    return pixels;
}

void Sprite::SetPixels(Bitmap newPixels) {
    pixels = std::move(newPixels);
    const Vector2 newSize{static_cast<float>(pixels.Width()), static_cast<float>(pixels.Height())};
    if (!own || newSize != size) {
        SpritePainter::Forget(*this);
        own = Screen::IsOpen() && !pixels.IsEmpty() ? std::make_unique<Texture>(pixels.Width(), pixels.Height())
                                                    : nullptr;
        size = newSize;
        part = {own.get()};
    }
    if (own) own->Write(0, 0, pixels);
}

}  // namespace engine
