#pragma once

#include <deque>
#include <optional>

#include "engine/base/Affine.h"
#include "engine/data/Event.h"
#include "engine/draw/Drawable.h"
#include "engine/motion/FigureFile.h"

namespace engine {

/// Shows somebody who moves: one animation after another, each flowing into the next. The figure stands with its
/// drawing's pivot on its object's place, on a canvas or in the world.
class Figure : public Drawable {
    DESCRIBED(Figure, Drawable)
public:
    std::string animation = "idle";  ///< the first one
    float speed = 1;
    bool isUnscaled = false;  ///< goes on in a pause
    bool flipX = false;
    Event<std::string> ended;  ///< one that doesn't loop, or each round of one that does

    /// At once. An unknown name warns, and changes nothing.
    void Play(const std::string& name, bool loops = true);
    /// After the present one, or after its round.
    void Queue(const std::string& name, bool loops = true);
    const std::string& Current() const { return present.name; }
    bool Has(const std::string& name) const { return file && file->animations.Contains(name); }
    float Length(const std::string& name) const;
    std::vector<std::string> Animations() const;

    const Ref<FigureFile>& File() const { return file; }
    /// Somebody else, who goes on with the same animation.
    void SetFile(Ref<FigureFile> newFile);
    /// Other drawings for some parts; an empty name for none.
    void SetSkin(const std::string& name);
    /// Another picture in a part's place; none shows the part itself again. What was cut out of such a drawing lies
    /// where it lay there; anything else hangs with its pivot on the part's joint: a cup in a hand.
    void Attach(const std::string& part, Ref<Sprite> picture);
    /// Where in the world a part has its joint now: a tray in a hand. Nowhere while the animation hides it.
    std::optional<Vector2> JointOf(const std::string& part) const;

    void Created() override;
    void Update() override;
    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;

private:
    struct Playing {
        std::string name;
        bool loops = true;
    };
    struct Joint {
        Vector2 at;
        float turn = 0;
        Vector2 scale{1, 1};
    };

    void Begin(const Playing& next);
    void TakePose();
    Affine PlaceOf(std::size_t part) const;
    Affine ToWorld() const;
    Affine DrawingToWorld() const;
    Rect Room() const;

    Ref<FigureFile> file;
    std::string skin;
    Playing present;
    std::deque<Playing> queue;
    float time = 0;
    float mixed = 1;  ///< how far the present animation has taken over from the one before
    std::vector<Joint> joints;
    std::vector<Joint> before;
    std::vector<Ref<Sprite>> attached;
};

}  // namespace engine
