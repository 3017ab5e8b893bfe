/*
 * Resolves the stored text ids through the language manager at each call and keeps no copy of the
 * texts.
 */
#include "game/meta/characters/CharacterDisplayData.h"

#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"

namespace Root {

const std::string& CharacterDisplayData::DisplayName() const {
    return Managers::LangManager()->Item(displayNameId);
}

const std::string& CharacterDisplayData::Description() const {
    return Managers::LangManager()->Item(descriptionId);
}

}  // namespace Root
