/*
 * Takes labels for points, bonuses and warnings from pools, puts them over places of the world,
 * and keeps them apart. Started builds the pools. Showing a label fills in its text, lays it out,
 * positions it and starts it, in that order, and Add then pushes older labels out of its way. A
 * label whose fade has ended comes back through TakeBack, which drops it from the spacing and
 * returns it to its pool.
 */
#include "game/timeline/labels/ScoreLabelCanvas.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "engine/ui/Layout.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"

namespace Root {

using engine::Rect;

namespace {

// Several bonuses share a look: AllClean appears as QuickService, and TipForOrder and Combo as
// Bonus. A type without a case is reported and shown as Bonus.
BonusLabel::Type LookOf(BonusType type) {
    using enum BonusLabel::Type;
    switch (type) {
        case BonusType::Critter: return Critter;
        case BonusType::FullOrder: return FullOrder;
        case BonusType::InARow: return InARow;
        case BonusType::AllClean:
        case BonusType::QuickService: return QuickService;
        case BonusType::TipForOrder:
        case BonusType::Combo: return Bonus;
        default: Report::Error("Bonus type {0} has no dedicated pool.", engine::NameOf(type)); return Bonus;
    }
}

}  // namespace

DESCRIBE(ScoreLabelCanvas) {
    NEEDS(scoreLabelPrefab, bonusLabelPrefabs);
}

void ScoreLabelCanvas::Started() {
    constexpr int usual = 5;
    // ClearLabel is virtual, so this one function also empties the titles of bonus labels.
    const auto clear = [](ScoreLabel& label) { label.ClearLabel(); };
    scoreLabelPool = std::make_unique<ComponentPool<ScoreLabel>>(scoreLabelPrefab, -1, usual, object, clear);
    for (const auto& [type, prefab] : bonusLabelPrefabs)
        bonusLabelPools[type] = std::make_unique<BonusPool>(prefab, -1, usual, object, clear);
}

ScoreLabelCanvas::BonusPool& ScoreLabelCanvas::PoolOf(BonusLabel::Type type) {
    const auto own = bonusLabelPools.find(type);
    // A look without a pool of its own borrows that of Bonus. If that is missing too, at() throws,
    // so the prefabs need a Bonus entry.
    return *(own == bonusLabelPools.end() ? bonusLabelPools.at(BonusLabel::Type::Bonus) : own->second);
}

void ScoreLabelCanvas::TakeBack(ScoreLabel& label) {
    // Taken off the list first, so that later spacing no longer counts or moves a label that lies
    // in the pool.
    std::erase(scoreLabels, &label);
    if (auto* const bonus = dynamic_cast<BonusLabel*>(&label))
        PoolOf(bonus->type).ReturnToPool(*bonus);
    else
        scoreLabelPool->ReturnToPool(label);
}

// Showing

void ScoreLabelCanvas::ShowScoreLabel(const Vector3& worldPosition, std::uint32_t score,
                                      const std::string& textTags) {
    ShowTextLabel(worldPosition, "+" + std::to_string(score), textTags);
}

void ScoreLabelCanvas::ShowTextLabel(const Vector3& worldPosition, const std::string& text,
                                     const std::string& textTags) {
    ScoreLabel* const label = scoreLabelPool->GetFromPool();
    if (!label) return;
    label->SetScore(text, textTags);
    // The new text changes the label's size, which the spacing in Add reads right afterwards.
    engine::LayoutNow(*label->object);
    // Must come before Show, which takes the current position as the start of the way.
    label->object->transform.SetPosition(GetLocalPointByWorldPoint(worldPosition));
    label->Show(*this);
    Add(*label, 0);
}

void ScoreLabelCanvas::ShowScoreLabel(const BubbleSpeaker* speaker, std::uint32_t score, const std::string& title,
                                      BonusType type, float extraOffset) {
    ShowBonusLabel(speaker, title, "+" + std::to_string(score), LookOf(type), extraOffset);
}

void ScoreLabelCanvas::ShowWarningLabel(const BubbleSpeaker* speaker, const std::string& title) {
    ShowBonusLabel(speaker, title, "", BonusLabel::Type::Warning, 0);
}

void ScoreLabelCanvas::ShowBonusLabel(const BubbleSpeaker* speaker, const std::string& title,
                                      const std::string& score, BonusLabel::Type type, float extraOffset) {
    // The test for empty pools keeps PoolOf from throwing when there are no bonus prefabs at all.
    BonusLabel* const label = speaker && !bonusLabelPools.empty() ? PoolOf(type).GetFromPool() : nullptr;
    if (!label) return;
    const ROOT_LangManager* const texts = Managers::LangManager();
    label->SetText(title);
    label->SetScore(score, texts ? texts->Item("ui_bonus_score_tags") : "");
    engine::LayoutNow(*label->object);
    // The width is that of the text just laid out, so LayoutNow has to come first.
    label->object->transform.SetPosition(
        InsideCanvas(GetLocalPointByWorldPoint(speaker->BubblePoint()), label->object->transform.Size().x));
    label->Show(*this);
    Add(*label, extraOffset);
}

Vector2 ScoreLabelCanvas::GetLocalPointByWorldPoint(const Vector3& point) const {
    return object->transform.FromWorld(point);
}

/// Sideways with all of the label, and below the upper edge by as much as it would have been above.
Vector2 ScoreLabelCanvas::InsideCanvas(Vector2 point, float width) const {
    constexpr float margin = 10;
    const Rect room = object->transform.LocalRect();
    const float half = width / 2;
    // In a canvas from -400 to 400, a label 100 wide at x 380 would end at 430, so it moves to
    // 340. The left edge is checked last and wins when the label is wider than the canvas.
    if (point.x + half > room.max.x) point.x = room.max.x - half - margin;
    if (point.x - half < room.min.x) point.x = room.min.x + half + margin;
    // With the upper edge at 300, a point at 320 is mirrored to 280.
    if (point.y > room.max.y) point.y = 2 * room.max.y - point.y;
    return point;
}

// Spacing

void ScoreLabelCanvas::Add(ScoreLabel& label, float extraOffset) {
    // The newest goes to the front, and the spacing relies on that order.
    scoreLabels.insert(scoreLabels.begin(), label);
    UpdateScoreLabelPositions(extraOffset);
}

/// Each older label is pushed up until it clears the newer ones.
void ScoreLabelCanvas::UpdateScoreLabelPositions(float extraOffset) {
    constexpr float gap = 2;
    std::vector<Rect> areas;
    for (const Ref<ScoreLabel>& label : scoreLabels) {
        const engine::Transform& place = label->object->transform;  // some hang high above it
        areas.push_back(Rect::At(place.Position() + place.LocalRect().min, place.Size()));
    }
    // The pushes are worked out on copies of the areas and summed up here, before any label moves.
    std::vector<float> rises(areas.size());
    for (std::size_t newer = 0; newer < areas.size(); ++newer)
        for (std::size_t older = newer + 1; older < areas.size(); ++older) {
            if (!areas[newer].Overlaps(areas[older])) continue;
            // If the newer label ends at 120 and the older begins at 100, the older rises by 22.
            // The extra offset counts only against the newest label, at index 0: with 10 it would
            // be 32.
            const float rise = areas[newer].max.y - areas[older].min.y + gap + (newer == 0 ? extraOffset : 0);
            rises[older] += rise;
            // The area moves at once, so that still older labels are compared with the new place.
            areas[older] = Rect::At(areas[older].min + Vector2{0, rise}, areas[older].Size());
        }
    for (std::size_t i = 0; i < rises.size(); ++i)
        if (rises[i] > 0) scoreLabels[i]->Move({0, rises[i]});
}

}  // namespace Root
