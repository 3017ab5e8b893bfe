#pragma once

#include "game/level/briefing/ROOT_LevelRow.h"

namespace TimeManagement {

/// A level with guests in the list of all levels: beside its stars, the crown of its side goal and the hidden
/// animal, each if it was ever earned.
class TM_LevelRow : public Root::ROOT_LevelRow {
    DESCRIBED(TM_LevelRow, Root::ROOT_LevelRow)
public:
    Ref<engine::Image> critter;
    Ref<engine::Image> diamond;

    void Init(const std::string& levelId, const std::string& label) override;
};

}  // namespace TimeManagement
