/*
 * Fills one row of the level list and turns a click on it into a briefing. Init must run before
 * Started, since Started decides from the stored level id what the buttons do. Each button stands
 * for a pair of skip flags; these go through the last Play into the action given to the briefing,
 * and reach the map controller only when the player starts from there.
 */
#include "game/level/briefing/ROOT_LevelRow.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/data/LevelIds.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_LevelRow) {
    FIELDS(introButton, playButton, outroButton, levelLabel, debugLevelLabel, buttonsParent, starsImages);
}

void ROOT_LevelRow::Started() {
    const bool isWithoutGameplay = LevelIds::IsLevelWithoutGameplay(_levelName);
    introButton->clicked.Connect(this, &ROOT_LevelRow::PlayIntro);
    outroButton->clicked.Connect(this, &ROOT_LevelRow::PlayOutro);
    // A level without gameplay keeps only this button, which then plays from the intro with
    // nothing skipped.
    playButton->clicked.Connect(this,
                                [this, isWithoutGameplay] { isWithoutGameplay ? PlayIntro() : PlayGameplay(); });
    if (isWithoutGameplay) {
        introButton->object->SetActive(false);
        outroButton->object->SetActive(false);
    }
    for (const Ref<engine::Button>& button : {introButton, playButton, outroButton}) button->SetInteractable(true);
    if (debugLevelLabel) debugLevelLabel->object->SetActive(CONSTANTS::IF_DEBUG_MODE());
}

void ROOT_LevelRow::Init(const std::string& levelId, const std::string& label) {
    _levelName = levelId;
    if (debugLevelLabel) debugLevelLabel->Set(levelId);
    levelLabel->Set(label);
    const ROOT_LevelData* const level = Managers::PlayerProfile()->GetLevelData(levelId);
    for (std::size_t i = 0; i < starsImages.size(); ++i) {
        engine::Image& image = *starsImages[i];
        // A level that the profile does not know has no stars. HasStar is asked before stars[i] is
        // read below.
        const bool isEarned = level && level->HasStar(i);
        image.sprite = isEarned ? Managers::UIManager()->GetDifficultyStarSprite(
                                      static_cast<Difficulty>(level->stars[i]), false)
                                : nullptr;
        // Hidden for a star not earned, and also when no sprite came back.
        image.object->SetActive(image.sprite);
    }
}

void ROOT_LevelRow::Play(bool skipIntro, bool skipGameplay) {
    Play(Managers::PlayerProfile()->CurrentDifficulty(), skipIntro, skipGameplay);
}

void ROOT_LevelRow::Play(Difficulty difficulty, bool skipIntro, bool skipGameplay) {
    // Happens before the briefing opens, so the level stays unlocked even if the player goes back
    // without playing.
    Managers::PlayerProfile()->UnlockLevel(_levelName);
    Managers::BriefingManager()->OpenBriefingForLevel(
        _levelName, difficulty, [level = _levelName, difficulty, skipIntro, skipGameplay] {
            if (ROOT_MapController* const map = Managers::UIManager()->MapController())
                map->OnPlayClick(level, difficulty, skipIntro, skipGameplay);
        });
}

}  // namespace Root
