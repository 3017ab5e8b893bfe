#include "game/match3/battle/M3_CharactersManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Match3 {

M3_LOCATED_AS(CharactersManager, M3_CharactersManager)

DESCRIBE(M3_CharactersManager) {
    FIELDS(damagePieceConfig, icePieceConfig, iceManaGain, firePieceConfig, fireManaGain);
}

std::string M3_CharactersManager::CurrentPlayerName() const {
    return currentCharacter ? currentCharacter->PlayerName : Root::Managers::PlayerProfile()->CurrentName();
}

namespace {

PieceTypeId TypeOf(const PieceConfig* config) {
    return config ? config->TypeId : PieceTypeId{};
}

}  // namespace

PieceTypeId M3_CharactersManager::DamagePieceTypeId() const {
    return TypeOf(damagePieceConfig);
}
PieceTypeId M3_CharactersManager::IcePieceTypeId() const {
    return TypeOf(icePieceConfig);
}
PieceTypeId M3_CharactersManager::FirePieceTypeId() const {
    return TypeOf(firePieceConfig);
}

}  // namespace Match3
