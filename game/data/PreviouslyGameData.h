#pragma once

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Root {

/// The game that came before this one, for players who missed it.
class PreviouslyGameData : public engine::DataAsset {
    DESCRIBED(PreviouslyGameData, engine::DataAsset)
public:
    std::string androidGameStoreID;
    std::string iosGameStoreID;
    std::string displayDescription;  ///< a text id
    Ref<Sprite> icon;
};

}  // namespace Root
