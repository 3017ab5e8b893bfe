#pragma once

#include "engine/data/Asset.h"

namespace engine {

/// A font that comes with the game, for letters that few devices have. Once it is loaded, texts name it by its
/// family, as any other.
class FontFile : public Asset {
    DESCRIBED(FontFile, Asset)
public:
    static constexpr AssetPlace Place{"Localization", ".ttf .otf"};
    const std::string& Family() const { return family; }

protected:
    bool Load(const std::filesystem::path& file) override;

private:
    std::string family;
};

}  // namespace engine
