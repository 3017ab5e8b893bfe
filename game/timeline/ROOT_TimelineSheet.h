#pragma once

#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Vector.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// Which of the scripts that tell the story; None for a level's gameplay.
enum class CutsceneType { None = 0, Intro = 1, Outro = 2, Credits = 3 };

/// One row of a timeline's table: an event, who acts in it, where and how.
struct TimelineSheetData {
    std::string ev;
    float delay = 0;      ///< seconds after the event before it, or after the beginning of its block
    float duration = -1;  ///< seconds; negative when the table doesn't say
    std::vector<std::string> actors;
    std::string timelineActor;  ///< "#3": by which the genre's events know the same guest again
    std::vector<std::string> places;
    std::deque<std::string> args;  ///< events take theirs from the front
    std::string text;
    std::string textModifier;

    /// Without the dots that order events.
    std::string_view EventName() const;
};

/// The script of a scene or of a level's gameplay, row by row. Places are cells of the scene's grid, "B7", and may
/// go on with hundredths of a unit to the right and down from the cell's middle, and a depth: "B7+(40:-25:1.5)".
class ROOT_TimelineSheet : public ListBasedSheet<TimelineSheetData> {
public:
    using Places = std::vector<std::string>;

    explicit ROOT_TimelineSheet(CutsceneType type = CutsceneType::None) : CutsceneType(type) {}

    bool IsGameCutscene = false;  ///< it belongs to the game, not to a level
    const Root::CutsceneType CutsceneType;
    /// Whether there is anything to see: a row that takes time, or the beginning or end of a scene.
    bool WithContent() const { return _withContent; }
    /// Whether it does more than fade.
    bool HasContent() const;
    static bool IsValid(const ROOT_TimelineSheet* sheet) { return sheet && !sheet->Rows.empty(); }

    // What it needs, each name once
    std::vector<std::string> GetAllActors() const { return NamesOf("SPAWN", "_"); }
    std::vector<std::string> GetAllThemes() const { return NamesOf("THEME"); }
    std::vector<std::string> GetAllScenes() const { return NamesOf("SCENE"); }

    /// Of its own, to be played; up to the scene's end if so wanted.
    std::shared_ptr<ROOT_TimelineSheet> Clone(bool trimEnd) const;
    std::vector<TimelineSheetData> GetTimelineRowsByEventName(std::string_view name) const;

    /// In the grid's own space; the corner of the grid for an empty place. What could be read of a wrong one
    /// counts.
    static bool TryParseLocation(std::string_view place, Vector3& position);
    static bool TryParseLocation(const Places& places, std::vector<Vector3>& positions);
    static bool TryParseAddress(std::string_view address, Vector3& position);
    static bool TryParseCoords(std::string_view coords, Vector3& offset);
    /// Those that are gifts: "2*apple".
    static std::vector<std::string> GetObtainedItemsFromArg(const std::vector<std::string>& args);
    static bool CheckArgsContainSpecificArg(const std::vector<std::string>& args, std::string_view name);

protected:
    TimelineSheetData ParseRow(const SheetRowAccessor& row, bool& isValid) override;

private:
    /// Of the actors' column of all rows with the event, up to a mark that ends the name.
    std::vector<std::string> NamesOf(std::string_view event, std::string_view mark = {}) const;

    bool _withContent = false;
    SheetColumn eventIx{*this, "#event"};
    SheetColumn delayIx{*this, "#delay"};
    SheetColumn durationIx{*this, "#duration", SheetColumn::Optional};
    SheetColumn actorIx{*this, "#actor"};
    SheetColumn placeIx{*this, "#place"};
    SheetColumn argIx{*this, "#arg"};
    SheetColumn textIx{*this, "#text", SheetColumn::Optional};
    SheetColumn textModifierIx{*this, "#textModifier", SheetColumn::Optional};
};

}  // namespace Root
