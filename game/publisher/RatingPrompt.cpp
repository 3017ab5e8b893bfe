/*
 * Asks for a store rating when the player returns to the map from a chosen level. The last content
 * loaded is remembered until the map loads, and a mark in the preferences keeps a level from
 * asking twice. When the preferences are cleared, the marks are collected beforehand and written
 * back afterwards.
 */
#include "game/publisher/RatingPrompt.h"

#include <algorithm>

#include "engine/services/StoreReview.h"
#include "engine/storage/Preferences.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/platform/ROOT_DownloadManager.h"

namespace Root {
namespace {

using engine::Preferences;

std::string KeyOf(const std::string& levelId) {
    return "RatePopupShown_" + levelId;
}

}  // namespace

void RatingPrompt::Subscribe(std::vector<std::string> levels) {
    rateLevels = std::move(levels);
    ROOT_EventManager& events = *Managers::EventManager();
    events.ContentLoaded.Connect(this, &RatingPrompt::OnContentLoaded);
    events.MapLoaded.Connect(this, &RatingPrompt::OnMapLoaded);
    events.PrePrefsCleared.Connect(this, &RatingPrompt::OnPrePrefsCleared);
    events.PostPrefsCleared.Connect(this, &RatingPrompt::OnPostPrefsCleared);
}

void RatingPrompt::OnContentLoaded(const std::string& contentId) {
    // An empty id must not wipe out the level that the map is about to ask for.
    if (!contentId.empty()) _lastContentID = contentId;
}

void RatingPrompt::OnMapLoaded() {
    // Taken and emptied at once, even if nothing is asked, so that a later visit to the map can't
    // use the same level again.
    const std::string levelId = std::exchange(_lastContentID, "");
    if (!Managers::MainManager()->CameFromGameplay() || !IsRateLevel(levelId)) return;
    const std::string key = KeyOf(levelId);
    if (Preferences::Has(key)) return;
    // Marked before the request, so the level's chance is used up even without a connection or
    // when the store isn't ready.
    Preferences::SetInt(key, 1);
    ShowRateUs();
    Preferences::SaveLater();
}

bool RatingPrompt::IsRateLevel(const std::string& levelId) const {
    const StoryLevelSheetData* const row = ROOT_StoryLevelsSheet::RowOf(levelId);
    return row && std::ranges::any_of(rateLevels, [row](const std::string& level) {
               // The list may hold ids and visible numbers side by side, so each entry is compared
               // with both.
               return level == row->level || level == row->number;
           });
}

void RatingPrompt::ShowRateUs() {
    if (ROOT_DownloadManager::NoConnectionDetected()) return;
    // The review takes two steps: it can be launched only after the request has reported that it
    // is ready.
    engine::StoreReview::Present().Request([](bool isReady) {
        if (isReady) engine::StoreReview::Present().Launch();
    });
}

void RatingPrompt::OnPrePrefsCleared() {
    // Keys from an earlier clearing must not be restored along with the new ones.
    _preClearRatedLevels.clear();
    if (!tables::StoryLevels()) return;
    for (const auto& [levelId, row] : tables::StoryLevels()->Rows)
        if (Preferences::Has(KeyOf(levelId))) _preClearRatedLevels.push_back(KeyOf(levelId));
}

void RatingPrompt::OnPostPrefsCleared() {
    // Has to run after the clearing, or the marks would be wiped out again and the levels could
    // ask once more.
    for (const std::string& key : _preClearRatedLevels) Preferences::SetInt(key, 1);
}

}  // namespace Root
