#pragma once

#include <cstdint>
#include <deque>
#include <vector>

namespace engine {

class Clip;
class Drawable;
class Group;
class Object;
class Painter;

/// The groups and clips that lie around something drawn.
struct DrawScope {
    const DrawScope* outer = nullptr;
    const Group* group = nullptr;
    const Clip* clip = nullptr;
};

/// Things that are drawn one after another: the whole world, a canvas, an order group. The lists are made
/// from the tree when it has changed, and kept for as long as it stays. What lies below a canvas or a group that
/// is switched off is in none of them: nobody sees it, and no pointer meets it.
class DrawList {
public:
    struct Entry {
        std::uint64_t key;  ///< sorts by layer, order and depth
        Drawable* drawable;
        const DrawScope* scope;
    };

    /// From the first to the last, each in its groups and clips.
    void Draw(Painter& painter) const;
    /// By sorting layer, order and depth, where these have changed.
    void Sort();
    const std::vector<Entry>& Entries() const { return entries; }
    /// False for what is left of a canvas or a group that isn't seen any more.
    bool IsCurrent() const { return madeFrom == World().madeFrom; }

    /// Makes the world's list and those of all canvases and groups anew, if the tree has changed.
    static DrawList& World();
    static void Forget();

private:
    void Begin(const DrawScope* scope);
    static void Collect(const Object& object, DrawList& list, const DrawScope* scope);

    std::vector<Entry> entries;
    const DrawScope* around = nullptr;  ///< holds already when this list is drawn
    std::uint32_t madeFrom = 0;         ///< the tree's state
};

}  // namespace engine
