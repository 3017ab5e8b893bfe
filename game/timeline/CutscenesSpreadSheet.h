#pragma once

#include <memory>
#include <string>

#include "game/Forward.h"
#include "game/data/sheets/SpreadSheet.h"

namespace Root {

class ROOT_TimelineSheet;
enum class CutsceneType;

/// The document of the game's own cutscenes: how the story begins and ends, and the credits. At the start it only
/// looks what there is; each script is read when it is played.
class CutscenesSpreadSheet : public SpreadSheet {
public:
    using SpreadSheet::SpreadSheet;
    using TimelineSheet = std::shared_ptr<ROOT_TimelineSheet>;

    std::string Name() const override { return "Cutscenes"; }
    bool IsIntroAvailable() const { return intro.isAvailable; }
    bool IsOutroAvailable() const { return outro.isAvailable; }
    bool IsCreditsAvailable() const { return credits.isAvailable; }

    /// Leaves the script in the reference, or none. The reference has to stay until the routine has ended.
    Routine LoadTimelineSheetFromCutsceneType(CutsceneType type, TimelineSheet& sheet);
    /// Empty for None.
    static std::string GetCutsceneTypeNameFromCutsceneType(CutsceneType type);

protected:
    Routine LoadSheets() override;

private:
    struct Cached {
        bool isAvailable = false;
        std::string data;
    };

    Routine PreloadSheet(CutsceneType type);
    Cached* CacheOf(CutsceneType type);

    Cached intro;
    Cached outro;
    Cached credits;
};

}  // namespace Root
