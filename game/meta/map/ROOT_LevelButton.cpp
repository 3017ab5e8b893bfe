/*
 * Draws a level's button from the profile and plays what is new on it. RefreshState picks locked,
 * unlocked or current, and SetButton turns that into skin, stars, awards and animator triggers.
 * Stars and awards that are still news are left dark there; the score animation then calls
 * AnimateStar and AnimateAwards, which light them. Unlocking and scoring each end in a callback,
 * which is called at once if the button has no animator. The animator is optional throughout.
 */
#include "game/meta/map/ROOT_LevelButton.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Text.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/meta/map/LevelButtonData.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "game/ui/widgets/AwardIcon.h"

namespace Root {

DESCRIBE(ROOT_LevelButton) {
    FIELDS(stars, awards, unlockedStateButtonSkin, currentStateButtonSkin, lockedStateButtonSkin, levelNumberLabel,
           levelName, LevelButtonState, PlayingScoreAnimation);
    CALLS(OnUnlockAnimationEnd, OnScoreAnimationEnd, AnimateStar, AnimateAwards);
}

void ROOT_LevelButton::Created() {
    if (Animator* const animator = OwnAnimator()) animator->keepState = true;
}

void ROOT_LevelButton::Enabled() {
    // The mark is taken away as it is read, so a change of player leads to one refresh.
    if (std::exchange(isPlayerChanged, false)) RefreshState();
}

void ROOT_LevelButton::Init(const LevelButtonData& data, float buttonIncreaseValue, float buttonDecreaseValue) {
    levelName = data.LevelName;
    if (levelNumberLabel) levelNumberLabel->Set(Managers::PlayerProfile()->GetLevelVisibleNumber(levelName));
    onScoreAnimationEnd = data.OnScoreAnimEnd;
    increaseValue = buttonIncreaseValue;
    decreaseValue = buttonDecreaseValue;
    // Needed before RefreshState, which uses it for the number of stars and for the awards.
    isLevelWithGameplay = !LevelIds::IsLevelWithoutGameplay(levelName);
    if (data.OnButtonClick) object->Need<SkinableButton>().clicked.Connect(this, data.OnButtonClick);
    RefreshState();
}

void ROOT_LevelButton::UpdateProfileData() {
    // A level that is missing in the sheet is reported, and the button goes on with what it has.
    if (!Managers::PlayerProfile()->GetAllLevelData(levelName))
        Report::SheetError(tables::Config()->mainSpreadSheetName,
                           "Missing level " + levelName + " in MainSheet/Levels");
    if (Animator* const animator = OwnAnimator()) animator->Rebind();
    // A score animation of the player before may never reach its end; left on, this would keep
    // PlayButtonScoreAnimation from starting again.
    PlayingScoreAnimation = false;
    isPlayerChanged = true;
    // A button that isn't active keeps the mark, and refreshes when it is enabled.
    if (IsActive()) Enabled();
}

void ROOT_LevelButton::RefreshState() {
    using enum Root::LevelButtonState;
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    isCurrent =
        profile.CurrentLevel() == levelName && !profile.IsLevelCompleted(levelName);  // at the end of the story
    // Back to the usual size first, as the steps below make a current level larger and a locked
    // one smaller.
    SetButtonScale(DefaultButtonScale());
    SetAmountOfStars(isLevelWithGameplay ? StarsList().size() : 1);  // a scene has only one to give
    // The level that LevelAfterNews names is drawn as locked even if the profile has it open
    // already, so that its unlocking can still be shown.
    if (profile.LevelAfterNews() == levelName || !IsLevelUnlocked())
        LockButton();
    else
        SetButton(isCurrent ? Current : Unlocked);
}

void ROOT_LevelButton::SetButton(Root::LevelButtonState state) {
    // Set before anything is drawn, since ShowAwards reads it.
    LevelButtonState = state;
    SetButtonSkin(SkinOf(state));
    if (Animator* const animator = OwnAnimator())
        animator->SetFlag("current", state == Root::LevelButtonState::Current);
    for (const Ref<AwardIcon>& star : stars)
        if (star) star->SetActive(state != Root::LevelButtonState::Locked);
    // Also for a locked level: it gets an empty list, which clears what was lit before. Only then
    // does the method leave.
    ShowAwards();
    if (state == Root::LevelButtonState::Locked) return;

    ShowStars();
    if (isCurrent) SetButtonScale(DefaultButtonScale() * increaseValue);
    ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(levelName);
    if (!data) return;
    // Drawing writes to the profile here. With this setting, an open level that isn't the current
    // one counts as having played its unlocking.
    if (!isCurrent && tables::Config()->isUnlockByOverridesPreviousLevel && IsLevelUnlocked())
        data->unlockAnimationPlayed = true;
    // Without this mark the button waits in its first look for the "unlock" trigger of
    // HandleUnlock.
    if (data->unlockAnimationPlayed) Trigger("unlocked");
}

void ROOT_LevelButton::LockButton() {
    SetButton(Root::LevelButtonState::Locked);
    // After SetButton, whose locked branch leaves the size alone. A default of 1 and a decrease of
    // 0.8 give 0.8.
    SetButtonScale(DefaultButtonScale() * decreaseValue);
}

ButtonSkinType ROOT_LevelButton::SkinOf(Root::LevelButtonState state) const {
    using enum ButtonSkinType;
    // The debug flag comes before any state, so such a level looks the same whether it is locked
    // or open.
    if (ROOT_PlayerProfile::IsLevelFlaggedAs(levelName, LevelTypeFlags::Debug)) return DebugLevel;
    const bool isSide = ROOT_PlayerProfile::IsLevelFlaggedAs(levelName, LevelTypeFlags::Side);
    // None on the button means that it has no skin of its own and takes the usual one.
    const auto chosen = [](ButtonSkinType own, ButtonSkinType usual) { return own == None ? usual : own; };
    switch (state) {
        case Root::LevelButtonState::Locked: return chosen(lockedStateButtonSkin, levelButtonLocked);
        case Root::LevelButtonState::Unlocked:
            return chosen(unlockedStateButtonSkin, isSide ? LevelButtonSpecial : levelButtonUnlocked);
        case Root::LevelButtonState::Current: return chosen(currentStateButtonSkin, levelButtonCurrent);
    }
    return None;
}

// Stars

const std::vector<int>& ROOT_LevelButton::StarsList() const {
    // Returned by reference for a level without data, so it must outlive the call.
    static const std::vector<int> none;
    const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(levelName);
    return data ? data->stars : none;
}

void ROOT_LevelButton::SetAmountOfStars(std::size_t count) {
    // The layout is made for exactly these three; with fewer, nothing is moved or hidden.
    if (stars.size() < 3 || !stars[0] || !stars[1] || !stars[2]) return;
    Object& left = *stars[0]->object;
    Object& middle = *stars[1]->object;
    Object& right = *stars[2]->object;
    middle.SetActive(count != 1);
    right.SetActive(count != 1 && count != 2);
    // With three the stars stay where the scene has put them, and so they do with 0.
    if (count != 1 && count != 2) return;
    left.transform.SetScale(middle.transform.Scale());
    // One stands in the middle, two at the sides.
    const Object& from = count == 1 ? middle : right;
    // For one, the left star goes to the middle's place. For two, the middle one goes to the
    // right's place and the left stays, so the pair is even.
    Object& to = count == 1 ? left : middle;
    to.transform.SetPosition(Vector2(from.transform.Position()));
}

void ROOT_LevelButton::ShowStars() {
    const std::vector<int>& earned = StarsList();
    const LevelNews& news = Managers::PlayerProfile()->News;
    for (std::size_t i = 0; i < std::min(stars.size(), earned.size()); ++i) {
        // A negative value is a star that wasn't won; from 0 on it is the difficulty it was won
        // at, which picks the picture.
        if (earned[i] < 0) continue;
        if (!stars[i]) {
            Report::InspectorError("LevelButton {0} has missing star at index {1}!", object->Name(), i);
            continue;
        }
        stars[i]->Init(Managers::UIManager()->GetDifficultyStarSprite(static_cast<Difficulty>(earned[i]), true));
        // A new star gets its picture but not its trigger, and stays dark until AnimateStar. The
        // star at index 0 has the trigger "star1_unlocked".
        if (!news.IsStarNew(levelName, i)) Trigger(engine::Format("star{0}_unlocked", i + 1));
    }
}

// Awards

LevelAward ROOT_LevelButton::Crown(int best) {
    // An award that wasn't won has a negative best, which is no difficulty. It takes the picture
    // of 0, while Best stays negative and so keeps it unlit.
    const auto difficulty = static_cast<Difficulty>(std::max(best, 0));
    return {.Best = best,
            .HasPlace = true,
            .Picture = Managers::UIManager()->GetDifficultyDiamondSprite(difficulty, true),
            .Sound = UISoundMarker::NavbarPopupDiamond};
}

namespace {

// Places count from 0 and names from 1: place 0 is "side1".
std::string SideName(std::size_t place) {
    return engine::Format("side{0}", place + 1);
}

}  // namespace

/// A locked level has none, and neither has a scene.
void ROOT_LevelButton::ShowAwards() {
    const bool isOpen = isLevelWithGameplay && LevelButtonState != Root::LevelButtonState::Locked;
    const std::vector<LevelAward> all = isOpen ? Awards() : std::vector<LevelAward>();
    const LevelNews& news = Managers::PlayerProfile()->News;
    for (std::size_t i = 0; i < awards.size(); ++i) {
        if (!awards[i]) continue;
        // There may be more icons than awards; those beyond the list go through the same steps
        // with an empty award, so nothing of an earlier state stays.
        const LevelAward award = i < all.size() ? all[i] : LevelAward();
        awards[i]->Init(award.Picture);
        // Won and not news. A new award is left for AnimateAwards, which lights it before the
        // player's eyes.
        const bool isLit = award.Best >= 0 && !news.IsAwardNew(levelName, i);
        awards[i]->iconImage->SetEnabled(isLit);
        if (isLit) TellOfAward((award.Name.empty() ? SideName(i) : award.Name) + "_unlocked");
        // An award that has a place is shown even when it wasn't won, as an icon that isn't lit.
        awards[i]->SetActive(award.HasPlace || award.Best >= 0);
    }
}

// What moves

void ROOT_LevelButton::HandleUnlock(std::function<void()> onUnlocked) {
    // Stored before the trigger, because without an animator OnUnlockAnimationEnd is called in
    // this very method.
    onButtonUnlockCallback = std::move(onUnlocked);
    // Noted at the start and not at the end, so an animation that is cut short isn't owed again.
    Managers::PlayerProfile()->SetUnlockAnimationPlayed(levelName);
    ROOT_AudioManager* const audio = Managers::AudioManager();
    if (audio && audio->Initialized) audio->OnPlayUISound(UISoundMarker::LevelButtonUnlock, audio->object);
    OwnAnimator() ? Trigger("unlock") : OnUnlockAnimationEnd();
}

void ROOT_LevelButton::OnUnlockAnimationEnd() {
    // The member is emptied before the call. So the callback runs once even if the animation
    // reports its end again, and it may itself start another unlocking.
    if (const auto callback = std::exchange(onButtonUnlockCallback, {})) callback();
    Managers::EventManager()->OnLevelUnlockedAnimationEnd(levelName);
}

void ROOT_LevelButton::PlayButtonScoreAnimation() {
    // A second call while the first animation runs does nothing; the flag is freed in
    // OnScoreAnimationEnd.
    if (std::exchange(PlayingScoreAnimation, true)) return;
    Trigger("score");
    if (!OwnAnimator()) OnScoreAnimationEnd();
}

void ROOT_LevelButton::OnScoreAnimationEnd() {
    // The action may give the button new ones.
    if (const auto action = onScoreAnimationEnd) action();
    // Only after the action: if that asks for the score animation again, PlayButtonScoreAnimation
    // still finds the flag set and returns.
    PlayingScoreAnimation = false;
}

void ROOT_LevelButton::AnimateStar(int number) {
    // Numbers count from 1. A 0 wraps around to the largest index, which the check against the
    // stars' size below turns away.
    const auto index = static_cast<std::size_t>(number - 1);
    const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(levelName);
    const bool isDark = index < stars.size() && stars[index] && !stars[index]->IsLit();
    // The star must be dark on the button and won in the profile, so one that is lit already isn't
    // played twice.
    if (!isDark || !data || !data->HasStar(index)) return;
    Trigger(engine::Format("star{0}", number));
    if (ROOT_AudioManager* const audio = Managers::AudioManager())
        audio->OnPlayUISound(UISoundMarker::NavbarPopupStar, audio->object);
}

void ROOT_LevelButton::AnimateAwards() {
    for (std::size_t i = 0; i < awards.size(); ++i) AnimateAward(i);
}

void ROOT_LevelButton::AnimateAward(std::size_t place) {
    const std::vector<LevelAward> all = Awards();
    // The icons and the awards may differ in number, and only a place that both have can be
    // animated.
    if (place >= std::min(awards.size(), all.size()) || !awards[place]) return;
    const LevelAward& award = all[place];
    // Not won, or already lit by ShowAwards.
    if (award.Best < 0 || awards[place]->IsLit()) return;
    awards[place]->Light(award.Sound);
    // A named award sends its bare name here, and its name with "_unlocked" in ShowAwards. One
    // without a name sends the same in both, such as "side1_unlocked".
    TellOfAward(award.Name.empty() ? SideName(place) + "_unlocked" : award.Name);
}

/// Its icon is lit anyway.
void ROOT_LevelButton::TellOfAward(const std::string& trigger) const {
    // Not every animator knows every award, so a trigger is set only if it is there.
    if (Animator* const animator = OwnAnimator(); animator && animator->HasTrigger(trigger))
        animator->SetTrigger(trigger);
}

// The widget

float ROOT_LevelButton::DefaultButtonScale() const {
    const ROOT_UIConfig* const config = Managers::UIManager()->GameSkin();
    return config ? config->levelButtonsDefaultScale : 1;
}

void ROOT_LevelButton::SetButtonScale(float scale) {
    engine::Transform& transform = object->transform;
    const float before = transform.Scale().x;
    // Callers give the scale without sizeInRow, which is put in here for all of them.
    scale *= sizeInRow;
    transform.SetScale(scale);
    const Vector2 size = transform.Size();
    // The width grows with the scale and the height stays: 100 wide at scale 1 becomes 120 at 1.2,
    // and 100 again on the way back. From a scale of 0 there is no ratio, so the width is left.
    if (before != 0) transform.SetSize({size.x * scale / before, size.y});
}

void ROOT_LevelButton::SetInteractable(bool on) {
    object->Need<SkinableButton>().SetInteractable(on);
}

void ROOT_LevelButton::SetButtonSkin(ButtonSkinType skin) {
    object->Need<SkinableButton>().SetSkin(skin);
}

void ROOT_LevelButton::ToggleAnimator(bool on) {
    if (Animator* const animator = OwnAnimator()) animator->SetEnabled(on);
}

Animator* ROOT_LevelButton::OwnAnimator() const {
    return object->Get<Animator>();
}

void ROOT_LevelButton::Trigger(const std::string& name) const {
    if (Animator* const animator = OwnAnimator()) animator->SetTrigger(name);
}

bool ROOT_LevelButton::Unlocked() const {
    // This asks the widget, whether it is active and can be clicked; IsLevelUnlocked asks the
    // profile, and the two may differ.
    return object->IsActive() && object->Need<SkinableButton>().IsInteractable();
}

bool ROOT_LevelButton::IsLevelUnlocked() const {
    return Managers::PlayerProfile()->IsLevelUnlocked(levelName);
}

bool ROOT_LevelButton::IsAnythingMissing() const {
    // An award counts as missing only if it has a place; one that was never offered doesn't.
    const auto isMissing = [](const LevelAward& award) { return award.HasPlace && award.Best < 0; };
    // Stars of 0, 1 and -1 give true because of the last. A scene without gameplay never misses
    // anything.
    return isLevelWithGameplay && (std::ranges::any_of(StarsList(), [](int best) { return best < 0; }) ||
                                   std::ranges::any_of(Awards(), isMissing));
}

}  // namespace Root
