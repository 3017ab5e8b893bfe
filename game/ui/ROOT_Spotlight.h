#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Darkens the screen around what a tutorial points at. It keeps lights of two shapes, which tutorials take, switch
/// on and lay over things; those that are off are free.
class ROOT_Spotlight : public Component {
    DESCRIBED(ROOT_Spotlight, Component)
public:
    enum class SearchLightType { Circle = 0, Square = 1 };

    Ref<Object> searchlight;  ///< the first one, and the model of the others
    Ref<Animator> searchlightAnimator;
    Ref<Sprite> circleSearchlight;
    Ref<Sprite> squareSearchlight;

    void Init(float radius, bool toggleAnimator);
    /// So many at least.
    void PrepareSearchlights(int count);
    Object* CreateSearchlight();
    /// A free one, made if need be.
    bool TryGetUnusedSearchlight(Object*& unused);
    void DeactivateSearchlights();
    void SwitchSearchlightsType(SearchLightType type, bool enableAnimation);

    /// Above all other screens: in front of what lies there, or behind it.
    void SetOnTop(bool setLast);
    /// Back to where it was at the beginning.
    void Reset();
    bool Active() const;
    void SetActive(bool on);

private:
    std::vector<Ref<Object>> availableSearchlights;
    Ref<Object> defaultParent;
};

}  // namespace Root
