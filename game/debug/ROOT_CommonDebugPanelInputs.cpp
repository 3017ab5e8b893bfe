// ROOT_CommonDebugPanel: what a tester types, and the answers.
#include <algorithm>

#include "engine/base/Text.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Widget.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/debug/EnumDropDown.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/tutorial/TutorialManager.h"

namespace Root {
namespace {

bool IsOn(const engine::Toggle* checkbox) {
    // An absent checkbox counts as off.
    return checkbox && checkbox->IsOn();
}

std::string TextOf(const engine::TextField* field) {
    return field ? field->Get() : "";
}

int NumberOr(const engine::TextField* field, int otherwise) {
    // The default stands in only where no number can be read. A typed 0 is a number and is kept:
    // with a default of 4, "0" gives 0 and "fast" gives 4.
    return static_cast<int>(engine::text::ToInteger(TextOf(field)).value_or(otherwise));
}

}  // namespace

void ROOT_CommonDebugPanel::BindLevelsAndAutoplay() {
    // Return in a field does what the button beside it does.
    const auto bind = [this](engine::Button* button, std::initializer_list<engine::TextField*> fields,
                             const Action& action) {
        // The init action runs inside this call, so it may capture the fields and the action by
        // reference. The handlers of the fields live on and therefore copy the action. Without the
        // button its fields aren't connected either.
        AddButtonWithListener(button, action, [&] {
            for (engine::TextField* const field : fields)
                if (field)
                    field->ended.Connect(this, [action](const std::string&) {
                        // An edit can end without Return, for instance when the focus moves on,
                        // and that must not start anything.
                        if (ROOT_DebugManager::EnterWentDown()) action();
                    });
        });
    };
    bind(completeLevelsButton, {targetLevelName}, [this] { OnCompleteLevelButtonClick(); });
    bind(autoplayButton, {autoplayGameSpeed, autoplayLevelsTarget, autoplayRepeatLevels},
         [this] { OnAutoplayClick(); });
    AddButtonWithListener(debugPlayButton, [this] { OnDebugPlayButtonClick(); });
    AddButtonWithListener(stopAutoplayButton, [] { Managers::Autoplay()->AutoplayOff(); });
    if (autoplayLevelsTarget)
        autoplayLevelsTarget->changed.Connect(this, &ROOT_CommonDebugPanel::OnAutoplayLevelsTargetValueChange);
    if (!typeToCompleteDropdown) return;
    EnumDropDown::FillWithEnum<LevelTypeFlags>(*typeToCompleteDropdown);
    // Preselects the last option; with four of them that is index 3.
    typeToCompleteDropdown->SetQuietly(static_cast<int>(typeToCompleteDropdown->options.size()) - 1);
}

// Levels

void ROOT_CommonDebugPanel::OnDebugPlayButtonClick() {
    LevelTypeFlags types{};
    // Stops before anything is played if the dropdown is absent or its choice doesn't parse, as
    // types would then hold just its zero value.
    if (!typeToCompleteDropdown || !EnumDropDown::TryParseEnumValue(*typeToCompleteDropdown, types))
        return Managers::DebugManager()->LogError("Incorrect Type To Complete");
    Managers::DebugManager()->DebugPlay(IsOn(markIntroOutroAsWatched), types);
}

void ROOT_CommonDebugPanel::OnCompleteLevelButtonClick() {
    ROOT_DebugManager& tools = *Managers::DebugManager();
    LevelTypeFlags types{};
    if (!typeToCompleteDropdown || !EnumDropDown::TryParseEnumValue(*typeToCompleteDropdown, types))
        return tools.LogError("Incorrect Type To Complete");
    std::string level;
    // On false this method adds no message of its own, and the level must not be used.
    if (!TryGetValidatedIDFromLevelInput(level)) return;
    // The target itself is excluded from unlocking, so for the first level there is nothing to do.
    if (level == tables::Hierarchy()->FirstLevelName())
        return ShowOutputText("There are no levels untill level 1", 1);
    // The unlocking is a routine, so it is started on the debug manager and not finished when this
    // method returns.
    tools.Start(tools.UnlockLevelsExcludingTarget(level, IsOn(markIntroOutroAsWatched), types));
}

/// "1_4" is a level, and "4" the number that players see.
bool ROOT_CommonDebugPanel::TryGetValidatedIDFromLevelInput(std::string& level) {
    const std::string typed = TextOf(targetLevelName);
    // Nothing typed, or tables that aren't there yet, ends without a message.
    if (typed.empty() || !tables::Hierarchy() || !tables::StoryLevels()) return false;
    const auto warn = [&typed](std::ptrdiff_t found) {
        if (found > 1) Managers::DebugManager()->LogError("More than one level of type " + typed + " was found!");
    };
    const auto sameId = std::ranges::count(tables::Hierarchy()->Levels(), typed, &ROOT_Level::ID);
    // Text with an underscore that matches no ID isn't refused here; it still goes through the
    // search by number below.
    if (typed.find('_') != std::string::npos && sameId > 0) {
        warn(sameId);
        level = typed;
        return true;
    }
    const auto& story = tables::StoryLevels()->Rows;
    // Numbers are compared as text, so "04" doesn't find the level numbered "4".
    const auto hasNumber = [&typed](const auto& row) { return row.second.number == typed; };
    const auto found = std::ranges::find_if(story, hasNumber);
    if (found == story.end()) {
        ShowOutputText("Given input: " + typed + " is not correct!", 1);
        return false;
    }
    // Duplicates are only logged. The first row found is taken, and its key is the ID that the
    // caller gets.
    warn(std::ranges::count_if(story, hasNumber));
    level = found->first;
    if (level.empty()) ShowOutputText("Given Input: '" + typed + "' is not valid!", 2);
    return !level.empty();
}

// Autoplay

void ROOT_CommonDebugPanel::OnAutoplayClick() {
    constexpr int usualSpeed = 4;
    // A tutorial package that is still running is finished first, and only then is autoplay set up
    // and started.
    if (auto* const lessons = TutorialSystemPrototype::TutorialManager::Instance().Get())
        lessons->ForceFinishCurrentTutorialPackage();
    const std::string target = TextOf(autoplayLevelsTarget);
    ROOT_Autoplay& autoplay = *Managers::Autoplay();
    // The settings are handed over before the range is read, so they stay in force even if the
    // range turns out to be wrong. Going on to the next levels needs both an empty target and its
    // checkbox.
    autoplay.SetAutoplaySettings({.repeatTimes = NumberOr(autoplayRepeatLevels, 0),
                                  .gameSpeed = static_cast<float>(NumberOr(autoplayGameSpeed, usualSpeed)),
                                  .playNextLevels = target.empty() && IsOn(autoplayPlayNextLevels),
                                  .upgradeItems = IsOn(autoplayUpgradeItems),
                                  .doSideObjective = IsOn(autoplayDoSideObjective),
                                  .doCritter = IsOn(autoplayDoCritter)});
    if (target.empty()) return autoplay.Autoplay();
    // "5-8" plays levels 5 to 8, and "7" alone becomes the range 7 to 7. Parts after the second
    // are ignored, so "1-2-3" means 1 to 2. If either end is no number, an error is logged and
    // nothing starts.
    const std::vector<std::string_view> range = engine::text::Split(target, '-');
    const auto first = engine::text::ToInteger(range.front());
    const auto last = range.size() > 1 ? engine::text::ToInteger(range[1]) : first;
    if (!first || !last) return Managers::DebugManager()->LogErrorAutoplay(target + " is no range of levels", true);
    autoplay.AutoplayLevels(static_cast<int>(*first), static_cast<int>(*last));
}

/// Who names levels wants these and no others.
void ROOT_CommonDebugPanel::OnAutoplayLevelsTargetValueChange(const std::string& target) {
    if (!autoplayPlayNextLevels) return;
    // Typing a target clears the checkbox and locks it. Emptying the field unlocks it and switches
    // it on, whatever it was before.
    autoplayPlayNextLevels->SetInteractable(target.empty());
    autoplayPlayNextLevels->SetQuietly(target.empty());
}

// Achievements

void ROOT_CommonDebugPanel::ResetSpecificAchievement() {
    if (!achievementIDInputField) return;
    const std::string& id = achievementIDInputField->Get();
    if (id.empty()) return ShowOutputText("AchievementID input field is empty!", 3);
    const auto& all = Managers::ConfigManager()->AchievementsConfig->Achievements;
    // What is typed is compared with the title of each achievement, and it has to match in full,
    // including upper and lower case.
    const auto found = std::ranges::find(all, id, [](const auto& achievement) { return achievement->title; });
    if (found == all.end()) return ShowOutputText("Couldn't find achievement with ID: " + id, 3);
    Managers::PlayerProfile()->ResetAchievement(*found);
}

// Answers

/// It outlives the panel, which may be closed before everything is said.
void ROOT_CommonDebugPanel::ShowOutputText(const std::string& text, float seconds) {
    Managers::DebugManager()->Start(ShowOutputTextCoroutine(text, seconds));
}

// Takes the text by value, because the routine goes on after the caller's string may be gone.
Routine ROOT_CommonDebugPanel::ShowOutputTextCoroutine(std::string text, float seconds) {
    // The active panel serves as the lock: while one text is up, other calls check again each
    // frame and go on once it is hidden. With no panel or no text widget the answer is dropped, as
    // there is nowhere to show it.
    if (!outputPanel || !outputText) co_return;
    while (outputPanel->IsActiveSelf()) co_await NextFrame();
    outputPanel->SetActive(true);
    outputText->Set(text);
    co_await Seconds(seconds);
    // The text is emptied before the panel is hidden, since hiding is what lets the next waiting
    // text in.
    outputText->Set("");
    outputPanel->SetActive(false);
}

}  // namespace Root
