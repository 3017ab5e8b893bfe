/*
 * Describes the configuration's fields and lets each configuration register itself with the
 * manager on creation. Current asks the manager anew on every call, so a level's configuration
 * takes over as soon as it is registered. The manager has to exist first: without it Current gives
 * null, and a new configuration stays unregistered.
 */
#include "game/match3/core/M3_MainConfig.h"

#include "engine/data/Describe.h"
#include "game/match3/battle/ManasConfig.h"
#include "game/match3/core/M3_ConfigManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/duel/M3_AnimationConfig.h"

namespace Match3 {

DESCRIBE(M3_MainConfig) {
    FIELDS(spellsSheetName, charactersSheetName, opponentsSheetName, inventoryItemsSheetName, objectivesSheetName,
           tutorialsSheetName, masterValuesSheetName, locationsSheetName, levelSettingsSheetName, borderLinePrefab,
           borderCornerPrefab, backgroundOffset);
    FIELDS(spacingBetweenLinesOnStart, randomHorizontalOffset, randomVerticalOffset, bounceBackPieceSpeed,
           bounceAmplitude, fallingPiecesSpeed, timeToWaitBetweenFallingGroups, numberOfFallingGroups,
           fallMovementEasing, endSequenceDelay, maxAddScoreIterationsForRemainingTurns,
           pauseForRemainingTurnsSubstraction);
    // Only the raw speeds are listed, not the results that count speedMod. With speedMod at 2,
    // PieceSpeed() gives 10 * 2 = 20, while PieceFallOffSpeed(), being a duration, gives 0.5 / 2 =
    // 0.25 seconds; speedMod must therefore not be 0.
    FIELDS(starRequiredToWinLevel, pauseBetweenBoardMovementIterations, maxBoardShufflesAllowed, resetBoardLimit,
           piecesThatIgnoreReset, speedMod, pieceAcceleration, maxPieceSpeed, pieceSpeed, pieceSwapSpeed,
           pieceFallOffSpeed, pieceHintSpeed);
    FIELDS(hintAllPossibleMoves, hintDoubleClick, pieceHintScaleIncrease, pieceHintDoubleClickTime,
           hintMovementDepth, useCharacters, defaultGameDifficulty, maxGameDifficulty, minGameDifficulty,
           defaultPieceDamage, defaultSpellDamage, firePieceBonus);
    FIELDS(defaultFireDamage, defaultFireTokenFireMeterAddAmount, defaultFireDecreaseValueMultiplier,
           defaultFireMeterMinDamage, defaultFireMeterMaxDamage, icePieceBonus, defaultIceTokenDamage,
           defaultIceDecreaseValueMultiplier, defaultIceTokenFreezeAmount, destroyPieceTrigger,
           preDestroyPieceTrigger, resetPieceTrigger);
    FIELDS(fallOffBoardTrigger, boardPiecesConfig, manasConfig, animationConfig, levelPackagesSheetName,
           levelModifiersSheetName, levelsSheetName, additionalTurnsAfterSoftFail, maxTimeBetweenMatches,
           defaultFireDamageBorderMultiplier);
}

Ref<M3_MainConfig> M3_MainConfig::Current() {
    const Ref<M3_ConfigManager> manager = M3_Managers::ConfigManager();
    return manager ? manager->MainConfig() : nullptr;
}

void M3_MainConfig::Created() {
    const Ref<M3_ConfigManager> manager = M3_Managers::ConfigManager();
    if (!manager) return;
    // Must come before SetMainConfig: afterwards MainConfig() would return this very object, and
    // its gaps would be filled from itself. The first configuration of all finds none here and
    // keeps its gaps.
    if (const Ref<M3_MainConfig> genre = manager->MainConfig()) {  // what there is, is the same in all levels
        // Only these three references are borrowed, each on its own: a level that brings its own
        // manasConfig keeps it and still gets the other two. Any other field keeps this
        // configuration's own value, even where that is just the default.
        if (!boardPiecesConfig) boardPiecesConfig = genre->boardPiecesConfig;
        if (!manasConfig) manasConfig = genre->manasConfig;
        if (!animationConfig) animationConfig = genre->animationConfig;
    }
    // From here on this configuration is the one that Current returns, until a later one registers
    // or this one is gone.
    manager->SetMainConfig(*this);
}

}  // namespace Match3
