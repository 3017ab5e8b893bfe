/*
 * Shows the score as a number, a bar and a row of stars. Prepare fits the row to the level: it
 * hides the places that are not needed and notes where on the bar each star stands. Added points
 * then run up in CountUp, which moves label and bar together, while a coin may fly to the end of
 * the bar. Label and bar follow the displayed score, which trails the score manager's total while
 * a count runs. Stars are lit by DisplayStar, for those already reached or when a flying star
 * lands.
 */
#include "game/ui/level/ROOT_ScoreUI.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/StringExtension.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Root {

DESCRIBE(ROOT_ScoreUI::StarData) {
    FIELDS(starAnimator, starProgressPoint, starImage);
}
DESCRIBE(ROOT_ScoreUI) {
    FIELDS(starsData, progressSlider, scoreLabel, leastPayout);
}

void ROOT_ScoreUI::Enabled() {
    Managers::EventManager()->ScoreAdded.Connect(this, &ROOT_ScoreUI::OnScoreAdded);
    // Prepare moves the stars about, so their places are noted first. A star without an animator
    // gets a zero entry, which keeps the indices of both lists equal.
    _starsAnimatorOriginalPositions.clear();
    for (const StarData& star : starsData)
        _starsAnimatorOriginalPositions.push_back(
            star.starAnimator ? star.starAnimator->object->transform.Position() : Vector3());
    if (MechanicsConnector::IsMechanicConnected()) Prepare();
}

void ROOT_ScoreUI::Disabled() {
    PutStarsBack();
    // The event manager may already be gone when this is disabled, hence the check.
    if (ROOT_EventManager* const events = Managers::EventManager())
        events->ScoreAdded.Disconnect(this, &ROOT_ScoreUI::OnScoreAdded);
}

void ROOT_ScoreUI::DarkenStars() {
    // The first call takes the present sprites to be the dark ones and keeps them; later calls put
    // them back. It must therefore come before any star is lit.
    const bool isFirst = darkStars.empty();
    for (std::size_t i = 0; i < starsData.size(); ++i) {
        if (isFirst) darkStars.push_back(starsData[i].starImage ? starsData[i].starImage->sprite : nullptr);
        if (starsData[i].starImage) starsData[i].starImage->sprite = darkStars[i];
        if (starsData[i].starAnimator) starsData[i].starAnimator->Rebind();
    }
}

void ROOT_ScoreUI::PutStarsBack() {
    for (std::size_t i = 0; i < starsData.size() && i < _starsAnimatorOriginalPositions.size(); ++i)
        if (starsData[i].starAnimator)
            starsData[i].starAnimator->object->transform.SetPosition(_starsAnimatorOriginalPositions[i]);
}

/// For the stars of the present level.
void ROOT_ScoreUI::Prepare() {
    const auto* const core = Mechanics::IGameplayCore::Now();
    ShowScore(Managers::ScoreManager()->Score());
    // Darkening comes first, or it would put out the stars lit in the next line.
    DarkenStars();
    for (std::uint32_t i = 0; core && i < core->StarsReached(); ++i) DisplayStar(static_cast<int>(i));
    // A second Prepare must start from the original places, not from those the last one moved the
    // stars to.
    PutStarsBack();
    const ROOT_LevelData* const level = Managers::PlayerProfile()->GetLevelData(PlayedContent::Now().LevelID);
    const std::size_t count = level ? level->stars.size() : 0;
    const auto places =
        std::ranges::count_if(starsData, [](const StarData& star) { return bool(star.starAnimator); });
    // Past this check the level has no more stars than there are entries, so the subtraction below
    // cannot wrap around. On error the old marks on the bar stay in use.
    if (static_cast<std::size_t>(places) < count)
        return Report::InspectorError("Not enough stars in " + object->Name());

    // The last places are used. With five places and three stars, the first three stars move to
    // places 3, 4 and 5, and the other two are hidden. The marks become 0, the three points of
    // those places, and 1.
    const std::size_t unused = starsData.size() - count;
    _starsProgresses = {0};
    // All places are read before any star moves, since in that example the third star both gives
    // up a place and takes one.
    std::vector<Vector2> taken;
    for (std::size_t i = unused; i < starsData.size(); ++i) {
        _starsProgresses.push_back(starsData[i].starProgressPoint);
        taken.push_back(starsData[i].starAnimator ? starsData[i].starAnimator->object->transform.WorldPosition()
                                                  : Vector3());
    }
    _starsProgresses.push_back(1);
    for (std::size_t i = 0; i < starsData.size(); ++i) {
        if (!starsData[i].starAnimator) continue;
        Object& star = *starsData[i].starAnimator->object;
        star.SetActive(i < count);
        if (i < count) star.transform.SetWorldPosition(taken[i]);
    }
    // Comes last, because the fill is worked out from the marks just stored.
    OnScoreUpdated(_displayedScore);
}

void ROOT_ScoreUI::Init() {
    if (progressSlider) progressSlider->SetQuietly(0);
    ShowScore(_displayedScore);
}

void ROOT_ScoreUI::StartGameplay() {
    // A count still running would go on adding its points to the zero shown below.
    StopRoutines();
    DarkenStars();
    ShowScore(0);
    OnScoreUpdated(0);
}

void ROOT_ScoreUI::Clear() {
    StopRoutines();
    // The score manager sets its score to 0 before it calls this, so on that path 0 is shown.
    ShowScore(Managers::ScoreManager()->Score());
    DarkenStars();
    OnScoreUpdated(_displayedScore);
}

void ROOT_ScoreUI::ShowScore(std::uint32_t score) {
    _displayedScore = score;
    if (scoreLabel) scoreLabel->Set(StringExtension::FromAmount(score));
}

// Counting

void ROOT_ScoreUI::OnScoreAdded(std::uint32_t points, Object* source) {
    Start(CountUp(points));
    const ROOT_UIConfig* const looks = Managers::ConfigManager()->UIConfig;
    // The count above runs in any case; these conditions hold back just the flying coin.
    if (!looks || looks->payoutSpritesFlying.empty() || points < leastPayout || !Managers::ScoreManager()->UseVFX())
        return;
    FlyingItem payout;
    payout.type = FlyingObjectType::Coin;
    payout.sprites = looks->payoutSpritesFlying;
    payout.scale = true;
    if (source) payout.from = Vector2(source->transform.WorldPosition());
    payout.to = GetProgressBarEndPosition();
    Managers::UIManager()->FlyingCanvas()->FlyItem(payout);
}

/// Several run side by side, each with its own points.
Routine ROOT_ScoreUI::CountUp(std::uint32_t points) {
    float seconds = 0;
    for (std::uint32_t counted = 0; counted < points; seconds += engine::Time::Delta()) {
        const double share = std::min(1.0, static_cast<double>(seconds) / ScoreUpdateTime);
        // For 10 points the first frame shows 1, half the time 6, and the end 11 cut down to 10.
        // The lower limit keeps the count from running backwards, and the added 1 makes even the
        // first frame show a gain.
        const std::uint32_t now = std::clamp(static_cast<std::uint32_t>(share * points) + 1, counted, points);
        if (now != counted) {
            // Just the difference is added, so counts that overlap sum up instead of overwriting
            // one another.
            ShowScore(_displayedScore + now - counted);
            OnScoreUpdated(_displayedScore);
            counted = now;
        }
        co_await NextFrame();
    }
}

void ROOT_ScoreUI::OnScoreUpdated(std::uint32_t score) {
    if (progressSlider) progressSlider->SetQuietly(std::clamp(GetProgressBarFill(score), 0.0F, 1.0F));
}

/// Each star's mark is reached with its threshold. Beyond the last one it goes on at the same pace.
float ROOT_ScoreUI::GetProgressBarFill(std::uint32_t targetScore) const {
    const std::vector<int>& thresholds = Managers::ScoreManager()->StarsThresholds();
    // Needs a mark for zero, one for each star and one for the end. Until Prepare has stored them
    // the bar stays empty.
    if (thresholds.empty() || _starsProgresses.size() < thresholds.size() + 2) return 0;
    const auto score = static_cast<float>(targetScore);
    const auto threshold = [&thresholds](std::size_t star) {
        return star == 0 ? 0.0F : static_cast<float>(thresholds[star - 1]);
    };
    // Finds the first star not yet reached. With thresholds 100, 200, 400 and marks 0, 0.3, 0.6,
    // 0.9, 1, a score of 300 lies halfway from 200 to 400 and fills 0.75.
    std::size_t next = 1;
    while (next <= thresholds.size() && score >= threshold(next)) ++next;
    const bool isBeyond = next > thresholds.size();
    const float from = threshold(next - 1);
    // Past the last star the width of the last step is used again. In the same example 500 is 100
    // of 200 beyond 400, which gives 0.95; the caller cuts off what exceeds 1.
    const float width = isBeyond ? from - threshold(next - 2) : threshold(next) - from;
    const float begin = _starsProgresses[next - 1];
    // Equal thresholds give a width of 0; the mark itself is returned then, without a division.
    return width > 0 ? begin + (score - from) / width * (_starsProgresses[next] - begin) : begin;
}

/// Where points land.
Vector3 ROOT_ScoreUI::GetProgressBarEndPosition() const {
    if (!progressSlider) return object->transform.WorldPosition();
    const float share = progressSlider->Share();
    // When the bar is full, points land on the last star instead of the bar's edge.
    if (share >= 1 && !starsData.empty() && starsData.back().starImage)
        return starsData.back().starImage->object->transform.WorldPosition();
    const engine::Transform& bar = progressSlider->object->transform;
    const engine::Rect rect = bar.LocalRect();
    const bool isAcross = progressSlider->direction == engine::SlideDirection::Right ||
                          progressSlider->direction == engine::SlideDirection::Left;
    const Vector2 middle = rect.Center();
    // Worked out in the bar's own coordinates and then turned into world ones. A bar from -100 to
    // 100 with a share of 0.25 gives -50, in the middle of its thickness.
    return bar.ToWorld(isAcross ? Vector2{rect.min.x + rect.Width() * share, middle.y}
                                : Vector2{middle.x, rect.min.y + rect.Height() * share});
}

// Stars

bool ROOT_ScoreUI::TryGetStarImage(int index, engine::Image*& image) const {
    const bool isThere = index >= 0 && static_cast<std::size_t>(index) < starsData.size();
    image = isThere ? starsData[static_cast<std::size_t>(index)].starImage.Get() : nullptr;
    // False also for a star that exists but has no picture.
    return image;
}

void ROOT_ScoreUI::DisplayStar(int index) {
    const auto* const core = Mechanics::IGameplayCore::Now();
    engine::Image* image = nullptr;
    if (!core || !TryGetStarImage(index, image)) return;
    image->sprite = Managers::UIManager()->GetDifficultyStarSprite(core->CurrentDifficulty(), true);
    // The picture is lit even when there is no animator to play the unlocking.
    if (Animator* const animator = starsData[static_cast<std::size_t>(index)].starAnimator)
        animator->SetTrigger("unlock");
}

}  // namespace Root
