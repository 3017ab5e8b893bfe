/*
 * Makes a font file known to fontconfig and Pango, and keeps the family name by which texts can
 * ask for it.
 */
#include "engine/draw/FontFile.h"

#include <fontconfig/fontconfig.h>
#include <pango/pangocairo.h>
#include <pango/pangofc-fontmap.h>

#include "engine/base/Log.h"
#include "engine/data/Describe.h"

namespace engine {

DESCRIBE(FontFile) {}

bool FontFile::Load(const std::filesystem::path& file) {
    const auto* const path = reinterpret_cast<const FcChar8*>(file.c_str());
    int count = 0;
    const std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)> font(FcFreeTypeQuery(path, 0, nullptr, &count),
                                                                       &FcPatternDestroy);
    FcChar8* name = nullptr;
    // The order matters: the file is added only once its family could be read.
    const bool isGood = font && FcPatternGetString(font.get(), FC_FAMILY, 0, &name) == FcResultMatch &&
                        FcConfigAppFontAddFile(nullptr, path);
    if (!isGood) {
        Log::Error("{} is no font", file.string());
        return false;
    }
    // The name belongs to the pattern, so it is copied while that still lives.
    family = reinterpret_cast<const char*>(name);
    // Pango keeps what it has looked up, and has to be told that there are more fonts now.
    pango_fc_font_map_config_changed(PANGO_FC_FONT_MAP(pango_cairo_font_map_get_default()));
    return true;
}

}  // namespace engine
