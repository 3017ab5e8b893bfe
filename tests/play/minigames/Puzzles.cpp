/*
 * Holds the winning scripts for the puzzles and lists them for the parameterized tests. Each
 * script looks up the solution in the minigame itself, such as the right place, order or angle,
 * and carries it out through the player. None of them checks for the win, which is left to the
 * tests.
 */
#include "tests/play/minigames/Puzzles.h"

#include <cmath>

#include "engine/base/Math.h"
#include "engine/collide/Collider.h"
#include "engine/ui/Widget.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/buildpath/ROOT_MinigameBuildPath.h"
#include "game/minigames/circular/ROOT_MinigameCircular.h"
#include "game/minigames/colororder/MinigameCorrectColorOrder.h"
#include "game/minigames/gears/MinigameGears.h"
#include "game/minigames/rotate/ROOT_MinigameRotatePuzzle.h"
#include "game/minigames/rotate/ROOT_RotateMinigameElementButton.h"
#include "game/minigames/search/MinigameSearchDifferences.h"

namespace Root {
namespace {

void PaperBoat(MinigamePlayer& player, ROOT_Minigame& minigame) {
    const auto& canals = dynamic_cast<ROOT_MinigameBuildPath&>(minigame);
    // Asked again before each tap, so a piece that is right is left alone, and one that never gets
    // right costs three taps at most.
    for (const auto& piece : canals.elements)
        for (int taps = 0; taps < 3 && !piece.IsCorrect(); ++taps) player.Tap(*piece.transform);
}

void QuayBells(MinigamePlayer& player, ROOT_Minigame& minigame) {
    // The order of the children under the beam is the order of ringing.
    for (const Object* const bell : minigame.object->FindBelow("Beam")->Children()) player.Tap(*bell);
}

/// Each at its place, wherever that is.
void Find(MinigamePlayer& player, ROOT_Minigame& minigame) {
    for (const auto& hidden : dynamic_cast<MinigameSearchDifferences&>(minigame).differencesToHide)
        player.Draw({hidden->object->Need<engine::Collider>().WorldBounds().Center()});
}

/// A tap that comes too early harms nothing.
void OvenDial(MinigamePlayer& player, ROOT_Minigame& minigame) {
    for (const auto& loaf : dynamic_cast<ROOT_MinigameCircular&>(minigame).Goals()) {
        player.Tap(*loaf->object);
        // Waits for the spark to come to this loaf, but for no more than 400 frames.
        for (int frames = 0; frames < 400 && !loaf->IsReached(); ++frames) player.Wait();
        player.Wait(10);  // now the spark is right on it
        player.Tap(*loaf->object);
    }
}

void BossesCards(MinigamePlayer& player, ROOT_Minigame& minigame) {
    // Goes through a copy, as the taps let the game run and it may change its own list meanwhile.
    for (const auto& color : std::vector(dynamic_cast<MinigameCorrectColorOrder&>(minigame).correctColors))
        player.Tap(*color.Tr);
}

void Winch(MinigamePlayer& player, ROOT_Minigame& minigame) {
    for (const auto& axle : dynamic_cast<MinigameGears&>(minigame).gearTargetPositions)
        player.Carry(*axle.targetGear->object, axle.targetTransorm->transform.WorldPosition());
    // Comes last, since the gears must all sit on their axles before they are set going.
    player.Tap(*minigame.MinigamePopup->playButton->object);
}

/// Around its middle, until it stands upright.
void LanternGlass(MinigamePlayer& player, ROOT_Minigame& minigame) {
    for (const auto& ring : dynamic_cast<ROOT_MinigameRotatePuzzle&>(minigame).rotationElements) {
        const Vector2 middle = ring->object->transform.WorldPosition();
        // A quarter unit inside the rim, straight above the middle: a radius of 1.25 gives {0, 1}.
        const Vector2 grip{0, ring->object->Need<engine::CircleCollider>().radius - 0.25F};
        const float turn = engine::AngleBetween(ring->Angle(), 0);
        std::vector<Vector2> way;
        // Thirteen places along an arc, because Draw goes straight between places and a single
        // long stroke would cut across the ring. A turn of 60 goes by 0, 5, 10 and so on up to 60.
        for (int i = 0; i <= 12; ++i)
            way.push_back(middle + engine::Rotated(grip, turn * static_cast<float>(i) / 12));
        player.Draw(way);
    }
}

}  // namespace

// Find serves three of them, as they differ only in their scene.
std::vector<Played> Puzzles() {
    return {{"LanternGlass", LanternGlass}, {"OvenDial", OvenDial}, {"QuayBells", QuayBells},
            {"StallYesterday", Find},       {"PawPrint", Find},     {"PaperBoat", PaperBoat},
            {"EbbasTools", Find},           {"Winch", Winch},       {"BossesCards", BossesCards}};
}

}  // namespace Root
