// ROOT_LevelLauncher: the tables of what is played, and the scenes, themes and actors that they name.
#include "engine/scene/Object.h"
#include "game/core/DebugReports.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/IMainManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/data/sheets/AdditionalLocationSpreadSheet.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/data/sheets/SheetReader.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/CutscenesSpreadSheet.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"

namespace Root {
namespace {

using Document = std::string LocationsSheetData::*;

// The member pointer chooses the column, so one lookup serves gameplay and story documents alike.
// A missing table or row gives an empty string, which the callers take as no document.
std::string DocumentIn(const std::shared_ptr<LocationsSheet>& locations, const std::string& location,
                       Document document) {
    const LocationsSheetData* const row = locations ? locations->Rows.Find(location) : nullptr;
    return row ? row->*document : "";
}

std::string MainDocument(const std::string& location, Document document) {
    return tables::Main() ? DocumentIn(tables::Main()->locationsSheet, location, document) : "";
}

// Null when there is no genre or it has no configuration; DocumentIn accepts that as a table
// without rows.
std::shared_ptr<LocationsSheet> LocationsOf(const MechanicsConnector::Model* genre) {
    return genre && genre->ConfigSpreadsheet ? genre->ConfigSpreadsheet->locationsSheet : nullptr;
}

void CheckContent(const ROOT_TimelineSheet* sheet, const std::string& sheetName, bool isMarked) {
    // A script that wasn't loaded has nothing to compare. A mismatch is only logged, and the
    // loading goes on.
    if (!sheet || sheet->WithContent() == isMarked) return;
    const auto& levels = tables::StoryLevels();
    Managers::Reports()->LogError(sheetName + " : has content but " + (levels ? levels->SheetName : "") +
                                      " has it marked as without content!",
                                  LogCategory::Sheets);
}

}  // namespace

// An id that can't be used changes nothing more here. A cutscene loads one script and no genre. A
// level connects its genre, loads its scripts and gameplay, and then lets the genre load the
// location. Both ways end by gathering the names of scenes, themes and actors.
Routine ROOT_LevelLauncher::UpdateData(std::string contentId, bool asStoryLevel) {
    if (!TrySetIDs(contentId)) co_return;
    // Cleared for every content; only TryConnectGenre raises it again, for a known level that
    // isn't completed.
    IsFirstTimePlayingLevel = false;
    CutsceneRunning = IsCurrentContentCutscene();
    if (CutsceneRunning) {
        // A name that is no known cutscene becomes None rather than stopping the load.
        co_await LoadCutsceneSheets(engine::EnumFrom<CutsceneType>(ContentID).value_or(CutsceneType::None));
        // A cutscene belongs to no genre, so the one before is put aside before the used content
        // is gathered.
        MechanicsConnector::SetCurrentMechanic(MechanicsEnum::NONE);
        LoadUsedContent();
        co_return;
    }
    // An unknown level stops here: no sheets are read, and the used content stays as it was.
    if (!TryConnectGenre()) co_return;
    co_await LoadLevelSheets(asStoryLevel);
    // The level manager takes in the sheets just read before the parameters are reset and the
    // location is loaded.
    if (auto* const genre = MechanicsConnector::CurrentMechanicsModel()) {
        genre->LevelManager->UpdateData();
        Managers::BalanceManager()->ResetParameters();
        co_await genre->MainManager->LoadLocation();
    }
    // Has to come last, since the names are read out of the scripts and the genre's level, which
    // are loaded above.
    LoadUsedContent();
}

/// False for a level that nobody knows.
bool ROOT_LevelLauncher::TryConnectGenre() {
    std::string key;
    if (const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(LevelID)) {
        key = data->levelType;
        // The profile's word counts: a level begun but never completed is still a first time.
        IsFirstTimePlayingLevel = !data->completed;
    } else if (GameFlow::DebugData.IsDebug()) {
        // In debug mode a level missing from the profile can be played too, with the type read
        // from its id.
        key = LevelIds::GetLevelType(LevelID, true);
    }
    // Called with an empty key as well, so the genre is set anew even when the answer is false.
    MechanicsConnector::SetCurrentMechanic(key);
    return !key.empty();
}

Routine ROOT_LevelLauncher::LoadCutsceneSheets(CutsceneType type) {
    // Both are emptied, or the last level's outro would stay with the cutscene. Its only script
    // goes into the place of the intro, where CanBePlayed looks for it.
    introSheet = outroSheet = nullptr;
    if (CutscenesSpreadSheet* const cutscenes = tables::Cutscenes())
        co_await cutscenes->LoadTimelineSheetFromCutsceneType(type, introSheet);
    co_await NextFrame();
}

std::string ROOT_LevelLauncher::LocationOfLevel(bool asStoryLevel) const {
    // Outside the story the id itself tells the scene. A story level is looked up in the
    // hierarchy, and without that table the location is empty.
    if (!asStoryLevel) return LevelIds::GetSceneForContent(LevelID);
    const ROOT_LevelsHierarchy* const levels = tables::Hierarchy();
    return levels ? levels->GetLevelLocation(LevelID) : "";
}

Routine ROOT_LevelLauncher::LoadLevelSheets(bool asStoryLevel) {
    const std::string location = LocationOfLevel(asStoryLevel);
    // Done before the gameplay, and awaited: it also sets the scene's name and, where a script is
    // missing, the skip flags.
    co_await LoadIntroOutroSheets(LevelID, LevelName(), asStoryLevel);
    const MechanicsConnector::Model* const genre = MechanicsConnector::CurrentMechanicsModel();
    std::string document = MainDocument(location, &LocationsSheetData::gameplayDocument);
    // The genre's table wins for a level outside the story. For a story level it is asked only
    // when the main table names nothing: a document "A" in the main table stays "A" there, but is
    // replaced outside the story if the genre has a table of locations.
    if (const auto locations = LocationsOf(genre); locations && (!asStoryLevel || document.empty()))
        document = locations->GetGameplaySheet(location);
    if (genre && genre->LevelManager)
        co_await genre->LevelManager->LoadLevelSheets(LevelID, document, LevelName(), asStoryLevel);
}

// The main table is asked first, and the genre's only when that one is empty. The result is
// overwritten in any case, so after false it is empty.
bool ROOT_LevelLauncher::TryGetCutscenesSpreadsheetID(const std::string& location, std::string& cutscenesId) const {
    cutscenesId = MainDocument(location, &LocationsSheetData::storyDocument);
    if (cutscenesId.empty())
        cutscenesId = DocumentIn(LocationsOf(MechanicsConnector::CurrentMechanicsModel()), location,
                                 &LocationsSheetData::storyDocument);
    return !cutscenesId.empty();
}

Routine ROOT_LevelLauncher::LoadIntroOutroSheets(std::string levelId, std::string levelName, bool asStoryLevel) {
    // Set before the early return, so the scene is known even where there is no story.
    // LoadAdditionalData compares against it.
    LevelSceneName = LocationOfLevel(asStoryLevel);
    std::string document;
    if (!TryGetCutscenesSpreadsheetID(LevelSceneName, document)) {
        // A place without a story document has neither script to read, so the run is to go past
        // both.
        SkipIntro = SkipOutro = true;
        co_return;
    }
    // Kept for ReloadData, which reads the scripts again without looking the document up.
    storyDocument = document;
    // Two copies, because the genre may replace each name, and the sheets are read separately.
    // Without a genre both stay the level's name.
    std::string intro = levelName;
    std::string outro = levelName;
    if (auto* const level = Mechanics::ILevelManager::Now()) {
        level->CheckIfIntroSheetMustBeReplaced(intro);
        level->CheckIfIntroSheetMustBeReplaced(outro);
    }
    const std::shared_ptr<ROOT_StoryLevelsSheet> levels = tables::StoryLevels();
    co_await LoadIntroSheet(document, intro);
    // Without the table of story levels the mark counts as false, so a script with content is
    // reported.
    CheckContent(introSheet.get(), "Intro " + intro, levels && levels->IsIntroWithContent(levelId));
    co_await LoadOutroSheet(document, outro);
    CheckContent(outroSheet.get(), "Outro " + outro, levels && levels->IsOutroWithContent(levelId));
}

// The sheet's name is the kind and the level's name: a level named "L1" has its intro in "Intro
// L1" and its outro in "Outro L1".
Routine ROOT_LevelLauncher::LoadIntroSheet(std::string spreadsheetId, std::string levelName) {
    co_await LoadScript(CutsceneType::Intro, spreadsheetId, "Intro " + levelName);
}
Routine ROOT_LevelLauncher::LoadOutroSheet(std::string spreadsheetId, std::string levelName) {
    co_await LoadScript(CutsceneType::Outro, spreadsheetId, "Outro " + levelName);
}

Routine ROOT_LevelLauncher::LoadScript(CutsceneType type, std::string spreadsheetId, std::string sheetName) {
    const bool isIntro = type == CutsceneType::Intro;
    const SheetDataRequest request = SheetReader::GetSheet(spreadsheetId, sheetName, "Story");
    co_await request;
    TimelineSheet& sheet = isIntro ? introSheet : outroSheet;
    // The reference above leads to the launcher's own field, so a loaded script is in place at
    // once. The type is handed to the new sheet so that it knows whether it is an intro or an
    // outro.
    if (SheetReader::TryLoad(
            request, [type] { return std::make_shared<ROOT_TimelineSheet>(type); }, sheet))
        co_return;
    // A missing script is no error. It is logged, and only its own skip flag is raised, so the
    // other script is still played.
    Managers::Reports()->Log(
        sheetName + (isIntro ? " : Intro sheet not loaded! Skipping..." : " : Outro sheet not loaded! Skipping..."),
        LogSeverity::Log, LogCategory::Sheets);
    (isIntro ? SkipIntro : SkipOutro) = true;
}

Routine ROOT_LevelLauncher::LoadAdditionalData() {
    // A copy, because the loop waits for every load, and the assets manager's list can be replaced
    // by LoadUsedContent in the meantime. UpdateData has to run first to fill it.
    const UsedContent::Names scenes = Managers::AssetsManager()->UsedContent.scenes;
    for (const std::string& scene : scenes) {
        // The level's own scene was served by LoadLevelSheets.
        if (scene == LevelSceneName) continue;
        // The genre is found from the scene, not from the level: a level may show a place that
        // belongs to another genre. The current genre stays connected.
        const auto* const genre = MechanicsConnector::PeekMechanicsModel(LevelIds::GetLocationMechanics(scene));
        if (!genre || !genre->LevelManager) continue;
        std::string document = MainDocument(scene, &LocationsSheetData::gameplayDocument);
        // The same order as for the story documents: the main table first, then that genre's own.
        // A scene with no document in either is passed over.
        if (document.empty())
            document = DocumentIn(LocationsOf(genre), scene, &LocationsSheetData::gameplayDocument);
        if (document.empty()) continue;
        std::shared_ptr<AdditionalLocationSpreadSheet> sheets;
        co_await genre->LevelManager->LoadAdditionalLocationSheets(scene, document, sheets);
        // Only scenes that gave sheets are entered, so TryGetLocationSheets answers false for the
        // others.
        if (sheets) additionalLocationSpreadSheets[scene] = sheets;
    }
}

void ROOT_LevelLauncher::LoadUsedContent() {
    // Built from nothing and handed over whole at the end, so no names of earlier content remain.
    UsedContent used;
    const auto add = [](UsedContent::Names& names, const std::vector<std::string>& more) {
        for (const std::string& name : more) names.Add(name);
    };
    for (const TimelineSheet& sheet : {introSheet, outroSheet}) {
        // Either script may be missing: a cutscene has no outro, and a level may have neither.
        if (!sheet) continue;
        add(used.scenes, sheet->GetAllScenes());
        add(used.themes, sheet->GetAllThemes());
        add(used.actors, sheet->GetAllActors());
    }
    if (const auto* const level = Mechanics::ILevelManager::Now()) {
        add(used.scenes, level->AllUsedScenes());
        add(used.themes, level->AllUsedThemes());
        add(used.actors, level->AllUsedActors());
    }
    Managers::AssetsManager()->UsedContent = std::move(used);
}

Routine ROOT_LevelLauncher::ReloadData(Ref<ROOT_Timeline> timeline) {
    // Without a timeline at all the type falls to gameplay, so the genre's level is read again.
    // Otherwise only the part to which the timeline belongs is reloaded.
    if (!timeline) timeline = CurrentTimeline();
    const TimelineType type = timeline ? timeline->type : TimelineType::Gameplay;
    if (type == TimelineType::Intro)
        co_await LoadIntroSheet(storyDocument, LevelName());
    else if (type == TimelineType::Outro)
        co_await LoadOutroSheet(storyDocument, LevelName());
    else if (auto* const level = Mechanics::ILevelManager::Now())
        co_await level->ReloadData();
    // The new tables may name other scenes or actors, so the lists are made again before the
    // assets are reloaded from them.
    LoadUsedContent();
    // Outside a run the tables are enough; there are no loaded assets to bring up to date.
    if (!IsDuringContent()) co_return;
    co_await Managers::AssetsManager()->ReloadData(ContentID);
    PostAssetsLoad(Managers::AssetsManager()->CurrentLoadedData);
}

}  // namespace Root
