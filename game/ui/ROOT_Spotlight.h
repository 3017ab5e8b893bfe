#pragma once

#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/SpotlightShade.h"

namespace Root {

/// Darkens the screen around what a tutorial points at. It keeps lights of two shapes, which tutorials lay over
/// things and which stay with them; those that are off are free.
class ROOT_Spotlight : public Component {
    DESCRIBED(ROOT_Spotlight, Component)
public:
    enum class SearchLightType { Circle = 0, Square = 1 };

    Ref<Object> searchlight;  ///< the first one, and the model of the others
    Ref<Animator> searchlightAnimator;
    Ref<Sprite> circleSearchlight;
    Ref<Sprite> squareSearchlight;
    Ref<engine::Image> shade;  ///< the dark sheet over the whole screen; it gets a hole for each light

    struct Look {
        SearchLightType type = SearchLightType::Circle;
        Vector2 size{300, 300};
        Vector2 offset;  ///< in units, from the middle of the thing
        bool pulses = true;
    };
    /// One more light, which goes along when the thing moves.
    void Light(Object& thing, const Look& look);
    void PutOut();
    /// Where the lights lie on a canvas.
    std::vector<engine::Rect> LitAreas(const Object& canvas) const;
    /// What they are about, in the order in which they went on: at the edge of the screen it lies beside its light.
    std::vector<Vector2> LitPlaces() const;
    void LateUpdate() override;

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
    struct LitThing {
        Ref<Object> light;
        Ref<Object> thing;
        Vector2 offset;
        bool isRound;
    };

    static void SetType(Object& light, Sprite* picture, bool enableAnimation);
    static Vector2 WantedPlaceOf(const LitThing& one);
    Vector2 PlaceOf(const LitThing& one) const;

    std::vector<Ref<Object>> availableSearchlights;
    std::vector<LitThing> litThings;
    SpotlightShade holes;
    Ref<Object> defaultParent;
};

}  // namespace Root
