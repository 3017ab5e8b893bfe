#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace Root {
class Lesson;
}  // namespace Root

namespace TutorialSystemPrototype {

/// What the player has to do for a phase to end.
class TutorialPhaseTypeSO : public engine::DataAsset {
    DESCRIBED(TutorialPhaseTypeSO, engine::DataAsset)
public:
    /// The player's task, for as long as it is set. When it goes, everything is as before.
    class Task : public engine::Referable {
    public:
        Task() = default;
        explicit Task(Object* thing) : things{thing} {}
        explicit Task(std::vector<Ref<Object>> things) : things(std::move(things)) {}
        /// All that it is about has gone, or is out of sight again: nobody can do it any more.
        bool IsLost();

    private:
        std::vector<Ref<Object>> things;
        bool wasInSight = false;
    };
    using Done = std::function<void()>;

    /// What it is about may have gone before the player gets to it: then the lesson waits for its next moment.
    virtual bool MayBegin() const { return true; }
    /// None for a tap anywhere, or when it isn't there.
    virtual const Object* Thing() const { return nullptr; }
    /// None, after a report, for what can't be done here.
    virtual std::unique_ptr<Task> Begin(Root::Lesson& lesson, const Done& done) const = 0;
};

/// A tap anywhere.
class ClickToContinueSO : public TutorialPhaseTypeSO {
    DESCRIBED(ClickToContinueSO, TutorialPhaseTypeSO)
public:
    std::unique_ptr<Task> Begin(Root::Lesson& lesson, const Done& done) const override;
};

/// A tap on one thing.
class ClickObjectToContinueSO : public TutorialPhaseTypeSO {
    DESCRIBED(ClickObjectToContinueSO, TutorialPhaseTypeSO)
public:
    std::string objectTargetName;
    std::string parentObjectTargetName;  ///< in which to look for it; empty for everywhere
    const Object* Thing() const override;
    std::unique_ptr<Task> Begin(Root::Lesson& lesson, const Done& done) const override;

protected:
    /// None, after a report, without one.
    Object* Target() const;
};

/// The same, held for some time.
class HoldObjectToContinueSO : public ClickObjectToContinueSO {
    DESCRIBED(HoldObjectToContinueSO, ClickObjectToContinueSO)
public:
    float holdTime = 0;  ///< in seconds of game time
    std::unique_ptr<Task> Begin(Root::Lesson& lesson, const Done& done) const override;
};

/// Two taps on something that lies on a board.
class DoubleClickObjectOnBoardToContinueSO : public ClickObjectToContinueSO {
    DESCRIBED(DoubleClickObjectOnBoardToContinueSO, ClickObjectToContinueSO)
public:
    std::unique_ptr<Task> Begin(Root::Lesson& lesson, const Done& done) const override;

protected:
    /// Any of them will do.
    virtual std::vector<Object*> Targets() const { return {Target()}; }
};

/// To carry it to a certain cell.
class MoveObjectOnBoardToContinueSO : public ClickObjectToContinueSO {
    DESCRIBED(MoveObjectOnBoardToContinueSO, ClickObjectToContinueSO)
public:
    Vector2 targetPosition;  ///< column and row
    std::unique_ptr<Task> Begin(Root::Lesson& lesson, const Done& done) const override;
};

}  // namespace TutorialSystemPrototype
