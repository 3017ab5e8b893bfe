#pragma once

#include <vector>

#include "engine/base/Rect.h"

namespace Root {

/// Finds room for bubbles that stand over their speakers: inside the canvas, and clear of one another. They move
/// aside, each as little as it can; only in a crowd some also stand higher or lower.
class BubblePlaces {
public:
    struct Place {
        engine::Rect area;
        float speaker;            ///< its x
        bool canBePushed = true;  ///< no longer, once it stands at a side of the canvas
        bool isSettled = false;
    };

    explicit BubblePlaces(const engine::Rect& canvas) : canvas(canvas) {}
    /// No bubble lies here if there is room elsewhere.
    void KeepFree(const engine::Rect& area) { keptFree.push_back(area); }
    void Add(const engine::Rect& area, float speaker);
    const std::vector<Place>& Settle();

private:
    void FitToCanvas(Place& place) const;
    void Part(Place& one, Place& other);
    static void MoveAside(Place& moved, const Place& from);
    static void MoveTo(Place& place, float left);
    /// The next one in this direction that lies on it.
    Place* OverlapOf(std::size_t index, int step);

    void PushApart();
    void PushFromSettled();
    void PushOntoFree();
    void PushRest();
    void FindRoom();
    static bool IsFree(const engine::Rect& area, const std::vector<engine::Rect>& taken);

    engine::Rect canvas;
    std::vector<engine::Rect> keptFree;
    std::vector<Place> places;
};

}  // namespace Root
