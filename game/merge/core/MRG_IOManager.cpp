#include "game/merge/core/MRG_IOManager.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Image.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/core/MRG_UIConfig.h"

namespace Merge {
namespace {

constexpr Vector2 sizeOnBoard{0.9F, 0.9F};  // of a cell, whose rim stays free

}  // namespace

DESCRIBE(MRG_IOManager) {}
MRG_LOCATED_AS(IOManager, MRG_IOManager)

void MRG_IOManager::GetBoardItemTextureByName(std::string_view name, engine::SpriteRenderer* target) {
    if (!target) return;
    target->sprite = Find(name);
    if (target->sprite && target->object->transform.IsRect()) target->object->transform.SetSize(sizeOnBoard);
}

/// Without a picture it would be a white sheet.
void MRG_IOManager::GetBoardItemTextureByName(std::string_view name, engine::Image* target) {
    if (!target) return;
    target->sprite = Find(name);
    target->SetEnabled(target->sprite != nullptr);
}

/// The last one of that name. A picture's name is its file's.
Sprite* MRG_IOManager::Find(std::string_view name) {
    const Ref<MRG_UIConfig> config = MRG_Managers::ConfigManager()->UIConfig;
    Sprite* found = nullptr;
    for (const Ref<Sprite>& sprite : config->BoardItemTextures) {
        const std::string_view path = sprite ? sprite->Path() : std::string_view();
        if (path.substr(path.rfind('/') + 1) == name) found = sprite;
    }
    return found;
}

}  // namespace Merge
