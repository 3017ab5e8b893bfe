#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class Animator;
class Sprite;
}  // namespace engine

namespace Root {

/// Darkens the screen around what a tutorial points at. It keeps lights of two shapes, which tutorials take, switch
/// on and lay over things; those that are off are free.
class ROOT_Spotlight : public engine::Component {
    DESCRIBED(ROOT_Spotlight, engine::Component)
public:
    enum class SearchLightType { Circle = 0, Square = 1 };

    engine::Ref<engine::Object> searchlight;  ///< the first one, and the model of the others
    engine::Ref<engine::Animator> searchlightAnimator;
    engine::Ref<engine::Sprite> circleSearchlight;
    engine::Ref<engine::Sprite> squareSearchlight;

    void Init(float radius, bool toggleAnimator);
    /// So many at least.
    void PrepareSearchlights(int count);
    engine::Object* CreateSearchlight();
    /// A free one, made if need be.
    bool TryGetUnusedSearchlight(engine::Object*& unused);
    void DeactivateSearchlights();
    void SwitchSearchlightsType(SearchLightType type, bool enableAnimation);

    /// Above all other screens: in front of what lies there, or behind it.
    void SetOnTop(bool setLast);
    /// Back to where it was at the beginning.
    void Reset();
    bool Active() const;
    void SetActive(bool on);

private:
    std::vector<engine::Ref<engine::Object>> availableSearchlights;
    engine::Ref<engine::Object> defaultParent;
};

}  // namespace Root
