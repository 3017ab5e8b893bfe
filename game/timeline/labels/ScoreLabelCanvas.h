#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/ComponentPool.h"
#include "game/timeline/labels/BonusLabel.h"
#include "game/timeline/labels/BonusType.h"

namespace Root {

class BubbleSpeaker;

/// Shows points, bonuses and warnings where they arise in a level, as labels that rise and never lie on one
/// another.
///
///     Managers::UIManager()->ScoreLabelCanvas()->ShowTextLabel(place, words);
class ScoreLabelCanvas : public Component {
    DESCRIBED(ScoreLabelCanvas, Component)
public:
    Template<ScoreLabel> scoreLabelPrefab;
    OrderedMap<BonusLabel::Type, Template<BonusLabel>> bonusLabelPrefabs;  ///< without one it looks like a Bonus

    void Started() override;

    /// Over a place of the world. The tags are markup before the text, such as a colour.
    void ShowScoreLabel(const Vector3& worldPosition, std::uint32_t score, const std::string& textTags = {});
    void ShowTextLabel(const Vector3& worldPosition, const std::string& text, const std::string& textTags = {});
    /// Over somebody; without anybody there is nothing to show. Older labels leave this one some more room above
    /// it.
    void ShowScoreLabel(const BubbleSpeaker* speaker, std::uint32_t score, const std::string& title, BonusType type,
                        float extraOffset = 0);
    void ShowWarningLabel(const BubbleSpeaker* speaker, const std::string& title);

    Vector2 GetLocalPointByWorldPoint(const Vector3& point) const;
    /// One whose time is over.
    void TakeBack(ScoreLabel& label);

private:
    using BonusPool = ComponentPool<BonusLabel>;

    BonusPool& PoolOf(BonusLabel::Type type);
    void ShowBonusLabel(const BubbleSpeaker* speaker, const std::string& title, const std::string& score,
                        BonusLabel::Type type, float extraOffset);
    void Add(ScoreLabel& label, float extraOffset);
    Vector2 InsideCanvas(Vector2 point, float width) const;
    void UpdateScoreLabelPositions(float extraOffset);

    std::vector<Ref<ScoreLabel>> scoreLabels;  ///< on the screen, the newest first
    std::unique_ptr<ComponentPool<ScoreLabel>> scoreLabelPool;
    std::map<BonusLabel::Type, std::unique_ptr<BonusPool>> bonusLabelPools;
};

}  // namespace Root
