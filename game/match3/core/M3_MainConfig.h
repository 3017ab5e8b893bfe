#pragma once

#include <string>

#include "engine/motion/Ease.h"
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Match3 {

class BoardPiecesConfig;
class M3_AnimationConfig;
class ManasConfig;
class PieceConfigBase;

/// What a designer decides for the whole genre: names of tables, speeds, waits, hints, duels, and the catalogue of
/// pieces. A new one has these values.
///
/// Speeds are read through the operations that bear their names, which also count the general speed.
class M3_MainConfig : public Component {
    DESCRIBED(M3_MainConfig, Component)
public:
    /// The one that counts at present; none before the genre is there.
    static Ref<M3_MainConfig> Current();

    // Tables
    std::string spellsSheetName = "Spells";
    std::string charactersSheetName = "Characters";
    std::string opponentsSheetName = "Opponents";
    std::string inventoryItemsSheetName = "InventoryItems";
    std::string objectivesSheetName = "Objectives";
    std::string tutorialsSheetName = "Tutorials";
    std::string masterValuesSheetName = "MasterValues";
    std::string locationsSheetName = "Locations";
    std::string levelSettingsSheetName = "LevelSettings";

    // The board's outline, where the board has none of its own
    Template<Object> borderLinePrefab;
    Template<Object> borderCornerPrefab;

    Vector2 backgroundOffset{150, 150};

    // Pieces that drop in at the start and after a reset
    int spacingBetweenLinesOnStart = 4;
    float randomHorizontalOffset = 0.5F;
    float randomVerticalOffset = 1.5F;
    float bounceBackPieceSpeed = 3;
    float bounceAmplitude = 0.5F;

    // Pieces that fall off at the end
    float fallingPiecesSpeed = 8;
    float timeToWaitBetweenFallingGroups = 0.02F;
    int numberOfFallingGroups = 3;
    engine::Ease fallMovementEasing = engine::Ease::InCirc;
    float endSequenceDelay = 1.5F;
    int maxAddScoreIterationsForRemainingTurns = 20;
    float pauseForRemainingTurnsSubstraction = 0.1F;
    bool starRequiredToWinLevel = true;  ///< all goals without a star are a loss

    // A board without moves
    float pauseBetweenBoardMovementIterations = 0.3F;
    int maxBoardShufflesAllowed = 3;
    int resetBoardLimit = 2;                     ///< uses of the reset button in a level
    Ref<PieceConfigBase> piecesThatIgnoreReset;  ///< they stay in place

    // Speeds
    float speedMod = 1;
    float pieceAcceleration = 20;
    float maxPieceSpeed = 15;
    float pieceSpeed = 10;
    float pieceSwapSpeed = 7;
    float pieceFallOffSpeed = 0.5F;  ///< seconds, unlike the others
    float pieceHintSpeed = 1.5F;
    float PieceAcceleration() const { return pieceAcceleration * speedMod; }
    float MaxPieceSpeed() const { return maxPieceSpeed * speedMod; }
    float PieceSpeed() const { return pieceSpeed * speedMod; }
    float PieceSwapSpeed() const { return pieceSwapSpeed * speedMod; }
    float PieceFallOffSpeed() const { return pieceFallOffSpeed / speedMod; }
    float PieceHintSpeed() const { return pieceHintSpeed * speedMod; }

    // Hints
    bool hintAllPossibleMoves = true;
    bool hintDoubleClick = false;
    float pieceHintScaleIncrease = 0.3F;
    float pieceHintDoubleClickTime = 0.4F;
    float hintMovementDepth = 0.4F;

    // Duels
    bool useCharacters = false;  ///< off, levels whose settings name an opponent are played like the others
    float defaultGameDifficulty = 50;
    int maxGameDifficulty = 100;
    int minGameDifficulty = 0;
    int defaultPieceDamage = 5;
    int defaultSpellDamage = 30;
    float firePieceBonus = 1.5F;
    unsigned defaultFireDamage = 5;
    unsigned defaultFireTokenFireMeterAddAmount = 5;
    unsigned defaultFireDecreaseValueMultiplier = 33;
    unsigned defaultFireMeterMinDamage = 5;
    unsigned defaultFireMeterMaxDamage = 20;
    float icePieceBonus = 1.5F;
    unsigned defaultIceTokenDamage = 5;
    unsigned defaultIceDecreaseValueMultiplier = 33;
    unsigned defaultIceTokenFreezeAmount = 5;
    Ref<M3_AnimationConfig> animationConfig;
    Ref<ManasConfig> manasConfig;

    // Triggers of a piece's animator
    std::string destroyPieceTrigger = "Destroy";
    std::string preDestroyPieceTrigger = "PreDestroy";
    std::string resetPieceTrigger = "Reset";
    std::string fallOffBoardTrigger = "FallOff";

    Ref<BoardPiecesConfig> boardPiecesConfig;

    // Configurations may have these too, and nothing depends on them
    std::string levelPackagesSheetName = "LevelPackages";
    std::string levelModifiersSheetName = "LevelModifiers";
    std::string levelsSheetName = "Levels";
    int additionalTurnsAfterSoftFail = 0;
    float maxTimeBetweenMatches = 2;
    float defaultFireDamageBorderMultiplier = 0.2F;

    void Created() override;
};

}  // namespace Match3
