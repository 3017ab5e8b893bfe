#pragma once

#include "game/match3/level/M3_GameplayCore.h"
#include "game/match3/level/M3_LevelDataSheet.h"
#include "game/mechanics/BaseLevelManager.h"

namespace Root {
class ROOT_LevelSettings;
}

namespace Match3 {

/// Stand-in: prepares the board from the tables that it was given.
class M3_LevelManager : public Mechanics::BaseLevelManager<M3_GameplayCore> {
    DESCRIBED(M3_LevelManager, Mechanics::BaseLevelManager<M3_GameplayCore>)
public:
    M3_LevelDataSheet* Match3LevelDataSheet() const {
        return dynamic_cast<M3_LevelDataSheet*>(boardLevelDataSheet.get());
    }
    void SetTables(std::shared_ptr<Root::ROOT_LevelSettings> settings, std::shared_ptr<M3_LevelDataSheet> board) {
        boardLevelSettings = std::move(settings);
        boardLevelDataSheet = std::move(board);
    }

    Routine LoadLevelSheets(std::string, std::string, std::string, bool) override { co_return; }
    Routine LoadAdditionalLocationSheets(std::string, std::string,
                                         std::shared_ptr<Root::AdditionalLocationSpreadSheet>&) override {
        co_return;
    }
    Routine ReloadData() override { co_return; }
    void Init(const Root::StoryLevelSheetData*) override {}
    void Init(const Root::ROOT_LevelSheetData&) override {}
    bool GameplaySheetValid() const override { return Match3LevelDataSheet(); }
    void Reset() override {}
    void PrepareGameplay() override;
    bool IsLevelCompleted() const override { return false; }
    void OnLevelFailed() override {}
    float OutroDelay() const override { return 0; }
    void ClearAfterGameplay() override;
    void Begin() { isDuringGameplay = true; }

protected:
    void StartMechanicGameplay() override {}
    void SkipMechanicGameplay() override {}
    void FinishMechanicGameplay() override {}

private:
    std::shared_ptr<Root::ROOT_LevelSettings> boardLevelSettings;
};

}  // namespace Match3
