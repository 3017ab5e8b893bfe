#pragma once

#include "engine/draw/Camera.h"
#include "engine/scene/Time.h"
#include "game/tutorial/ROOT_Tutorial.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/ROOT_Spotlight.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "tests/Hand.h"
#include "tests/game/LevelGame.h"

namespace Root {

/// The game itself, for somebody who has never played. What a lesson wants is found out as such a player does: by
/// the lights.
class LessonGame : public LevelGame {
protected:
    explicit LessonGame(const char* edition = nullptr) : LevelGame(edition) {
        Managers::PlayerProfile()->SetShowTutorials(true);
    }

    static ROOT_TutorialManager& Lessons() { return *Managers::TutorialManager(); }
    static TutorialSystemPrototype::TutorialManager& Packages() {
        return *TutorialSystemPrototype::TutorialManager::Instance();
    }
    static bool IsLessonShown() { return Lessons().CurrentTutorial || Packages().TutorialActive(); }
    static bool HasSeen(const std::string& id) {
        const auto& seen = Managers::PlayerProfile()->SeenTutorials();
        return std::ranges::find(seen, id) != seen.end();
    }

    /// What is lit, as pixels of the screen, in the order in which the lights went on.
    static std::vector<Vector2> Lights() {
        std::vector<Vector2> lights = Lessons().SpotlightObject->LitPlaces();
        for (Vector2& one : lights) one = Camera::Main()->WorldToScreen(one);
        return lights;
    }
    /// Taps what is lit, or drags it to the other light, or else taps anywhere.
    void DoWhatIsLit() {
        const Ref<ROOT_Tutorial> lesson = Lessons().CurrentTutorial;
        const auto isDone = [&] { return Lessons().CurrentTutorial != lesson || !lesson; };
        const std::vector<Vector2> lights = Lights();
        hand.Wait(30);
        if (lights.size() > 1) hand.Drag(lights.front(), lights.back(), 20);
        for (int frame = 0; frame < 60 && !isDone(); ++frame) hand.Wait(1);
        if (!isDone()) hand.Tap(lights.empty() ? Vector2{900, 500} : lights.back(), 2);
        Until(isDone);
    }

    /// As if there had never been a lesson.
    static void ExpectFreedom(const char* after) {
        SCOPED_TRACE(after);
        EXPECT_FALSE(Lessons().DuringTutorial());
        EXPECT_FALSE(Packages().TutorialActive());
        EXPECT_FALSE(InputHold::ForLesson());
        EXPECT_FALSE(Managers::InputManager()->inputBlocker->AllowClickAnywhere);
        EXPECT_FALSE(Lessons().SpotlightObject->Active());
        EXPECT_GT(engine::Time::Scale(), 0);
    }

    engine::Hand hand{world};
};

}  // namespace Root
