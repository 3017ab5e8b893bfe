#include "tests/game/merge/MergePlayer.h"

#include <algorithm>
#include <limits>

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/level/MRG_CONSTANTS.h"
#include "game/merge/level/MRG_Managers.h"

namespace Merge {
namespace {

using engine::Input;
using engine::InputEvent;

const MRG_BoardManager& Board() {
    return *MRG_Managers::BoardManager();
}

std::string IdAt(Mechanics::Cell cell) {
    const MRG_NodeData* const item = Board().NodeAt(cell);
    return item && item->MergePieceData() ? item->MergePieceData()->id : "";
}

Vector2 PixelOf(const Object& thing) {
    return Camera::Main()->WorldToScreen(thing.transform.WorldPosition());
}

constexpr std::array neighbours{Mechanics::Cell{0, -1}, Mechanics::Cell{0, 1}, Mechanics::Cell{-1, 0},
                                Mechanics::Cell{1, 0}};

}  // namespace

// The hand

void MergePlayer::Wait(int frames) {
    for (int i = 0; i < frames; ++i) {
        Input::Advance();
        world.Step();
    }
}

void MergePlayer::Drag(const MRG_NodeData& item, Cell to) {
    ++actions;
    MRG_NodeData* target = nullptr;
    Board().TryGetBackgroundNode(to, target);
    const Vector2 from = PixelOf(*item.clickableNode->object);
    const Vector2 end = PixelOf(*target->clickableNode->object);
    Input::Feed({InputEvent::PointerMoved{0, from}});
    Input::Feed({InputEvent::PointerDown{0, from}});
    constexpr int steps = 30;
    for (int i = 1; i <= steps; ++i) {
        Input::Feed({InputEvent::PointerMoved{0, Lerp(from, end, static_cast<float>(i) / steps)}});
        Wait(1);
    }
    Input::Feed({InputEvent::PointerUp{0}});
    Wait(40);
}

void MergePlayer::Tap(const MRG_NodeData& item, int times) {
    ++actions;
    Input::Feed({InputEvent::PointerMoved{0, PixelOf(*item.clickableNode->object)}});
    for (int i = 0; i < times; ++i) {
        Input::Feed({InputEvent::PointerDown{0, PixelOf(*item.clickableNode->object)}});
        Wait(2);
        Input::Feed({InputEvent::PointerUp{0}});
        Wait(2);
    }
    Wait(30);
}

// The head

std::vector<MRG_NodeData*> MergePlayer::Items(const std::function<bool(const MRG_NodeData&)>& test) const {
    std::vector<MRG_NodeData*> found;
    for (int y = 0; y < Board().BoardHeight(); ++y)
        for (int x = 0; x < Board().BoardWidth(); ++x)
            if (MRG_NodeData* const item = Board().NodeAt({x, y}); item && test(*item)) found.push_back(item);
    return found;
}

std::vector<Mechanics::Cell> MergePlayer::Group(Cell start, const std::string& id,
                                                std::optional<Cell> without) const {
    std::vector<Cell> group{start};
    for (std::size_t i = 0; i < group.size(); ++i) {
        for (const Cell& way : neighbours) {
            const Cell next = group[i] + way;
            if (next != without && IdAt(next) == id && std::ranges::find(group, next) == group.end())
                group.push_back(next);
        }
    }
    return group;
}

/// The drop that merges three of them, else one that brings them closer together.
std::optional<MergePlayer::Move> MergePlayer::Gather(const std::string& id) const {
    const auto alike =
        Items([&id](const MRG_NodeData& item) { return item.MergePieceData() && item.MergePieceData()->id == id; });
    const auto places = Items([&id](const MRG_NodeData& item) {
        return item.objectType == MRG_ObjectTypeEnum::Empty ||
               (item.IsMovable() && item.MergePieceData()->id != id);
    });
    std::optional<Move> best;
    std::size_t bestScore = 0;
    for (const MRG_NodeData* const item : alike) {
        if (!item->IsMovable()) continue;
        const std::size_t before = Group(item->Index, id).size();
        if (before >= MRG_CONSTANTS::MIN_MERGE_COUNT) return Move{item->Index, item->Index};
        for (const MRG_NodeData* const place : places) {
            const std::size_t after = Group(place->Index, id, item->Index).size();
            if (after <= before) continue;
            const bool isFree = place->objectType == MRG_ObjectTypeEnum::Empty;
            const std::size_t score = std::min<std::size_t>(after, MRG_CONSTANTS::MIN_MERGE_COUNT) * 2 + isFree;
            if (score <= bestScore) continue;
            bestScore = score;
            best = Move{item->Index, place->Index};
        }
    }
    return best;
}

bool MergePlayer::MergeSomething() {
    std::vector<std::string> ids;
    for (const MRG_NodeData* const item :
         Items([](const MRG_NodeData& one) { return one.MergePieceData() && one.isMergable; })) {
        const std::string& id = item->MergePieceData()->id;
        if (!item->IsLastOfItsFamily() && std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
    }
    chance.Shuffle(ids);
    for (const std::string& id : ids) {
        const auto alike = Items([&id](const MRG_NodeData& one) { return IdAt(one.Index) == id; });
        if (alike.size() < MRG_CONSTANTS::MIN_MERGE_COUNT) continue;
        if (const std::optional<Move> move = Gather(id)) {
            Drag(*Board().NodeAt(move->from), move->to);
            return true;
        }
    }
    return false;
}

bool MergePlayer::TapSomething() {
    using enum MRG_ObjectTypeEnum;
    const bool hasRoom = Board().GetEmptyNodesAmount() >= MRG_CONSTANTS::MIN_EMPTY_NODES;
    if (hasRoom && !Board().ItemsInBubble.empty()) {
        Tap(*Board().ItemsInBubble.front());
        return true;
    }
    const auto sources = Items([hasRoom](const MRG_NodeData& one) {
        return one.IsItemInteractable() && one.IsMovable() && hasRoom == (one.objectType != Coin);
    });
    if (sources.empty()) return false;
    Tap(*chance.Pick(sources), 2);
    return true;
}

bool MergePlayer::Act() {
    return MergeSomething() || TapSomething();
}

}  // namespace Merge
