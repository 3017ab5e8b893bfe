#pragma once

#include <array>
#include <filesystem>
#include <memory>
#include <string>
#include <utility>

#include "engine/scene/Routine.h"
#include "game/Forward.h"
#include "game/profile/LevelProgress.h"
#include "game/profile/PlayerBelongings.h"
#include "game/profile/PlayerSettings.h"
#include "game/profile/SaveFiles.h"
#include "game/profile/SaveTroubles.h"

namespace Root {

/// How the map was left. Kept only while the game runs.
struct CurrentMapData {
    int Page = -1;  ///< of the navigation bar; -1 for none
    void Reset() { Page = -1; }
};

/// The players of this device: up to four have a slot each, and one of them plays. All that is asked of a player is
/// about that one: how far the story has come, what was won and bought, how loud it shall be. A slot reaches its
/// file only through Save and ForcedSave.
///
/// What a new feature keeps has a record of its own in the slot, as boosters do. Only who reads the records
/// themselves includes ROOT_Slot.h: nobody else is compiled anew when they change.
class ROOT_PlayerProfile : public engine::Referable,
                           public LevelProgress,
                           public PlayerBelongings,
                           public PlayerSettings {
public:
    using Slot = std::shared_ptr<ROOT_Slot>;

    static constexpr const char* SAVED_DEBUG_PROFILE_PREFIX = "Save";
    static constexpr const char* DEBUG_PROFILE_DESCRIPTION_POSTFIX = "Description";
    static constexpr int MAX_SLOTS_NUMBER = 4;
    static constexpr float SAVE_TIME_STEP = 15;  ///< seconds
    static std::filesystem::path SaveDirectoryPath() { return SaveFiles::Folder(); }

    Root::CurrentMapData CurrentMapData;
    Texts DebugProfileNames;

    ROOT_PlayerProfile();
    virtual ~ROOT_PlayerProfile();

    // Players
    /// Reads the saves. Runs once, before anybody is selected.
    Routine PreparePlayerProfile();
    int SlotsCount() const { return MAX_SLOTS_NUMBER; }
    int ProfilesCount() const;
    bool AreThereAnyAvailableSlots() const { return ProfilesCount() < MAX_SLOTS_NUMBER; }
    Texts SlotsNames() const;
    bool HasNamedPlayers() const;
    Texts SlotsCharacterIDs() const;
    bool TryGetProfileSlotByName(const std::string& profileName, std::pair<int, Slot>& place) const;
    bool TryGetProfileSlotByIndex(int index, Slot& slot) const;
    bool FoundAnySaveFile() const { return files.AreThereAny(); }
    void SelectProfile(const std::string& profileName);
    void SelectLastProfile();
    ROOT_Slot& SelectedSlot() override;
    /// Of whoever's game it is, also while two play: they have a slot of their own.
    ROOT_Slot& OwnersSlot() { return *currentSinglePlayerSlot; }
    const std::string& CurrentName();
    /// The save moves along. What nobody has chosen only stands in the place of a name.
    void SetCurrentName(const std::string& name, bool isChosen = true);
    bool IsCurrentNamed();
    const std::string& CurrentProfileName() const { return currentProfileName; }
    std::string GetLastSelectedProfileName() const;
    void CreateProfileOnEmptySlot(const std::string& profileName = "");
    void DeleteProfile(const std::string& profileName);
    bool FirstLaunch() const { return firstLaunch; }
    void FirstLaunchFinished();
    void ChangePlayerPrefsSavePrefix(const std::string& prefix);
    void ResetPlayerPrefsSavePrefix() { files.SetPrefix(PLAYER_PREFS_SAVE_PREFIX()); }
    /// Saves, and goes on with the players of the files with this prefix; an empty one is the game's own.
    void SwitchSaves(const std::string& prefix);

    // A game for two
    void InitMultiplayerSlot();
    /// Opens all levels and gives all items.
    void PrepareMultiplayerSlot();

    // Saving
    void Save(bool cleanFirst = false, bool debugSave = false) override;
    void ForcedSave(bool cleanFirst = false) override;
    /// While it lives, changes belong together: Save waits for its end. Otherwise a game that is killed between two
    /// writes could have taken a price, and not given what was bought.
    class Together {
    public:
        Together();
        ~Together();
        Together(const Together&) = delete;
        Together& operator=(const Together&) = delete;

    private:
        engine::Ref<ROOT_PlayerProfile> profile;
    };

protected:
    virtual std::string PLAYER_PREFS_SAVE_PREFIX() const { return "PlayerProfile"; }
    virtual Slot DeserializeSlot(const std::string& text) const;
    virtual void PrepareSelectedSlot();

private:
    bool IsMultiplayer() const;
    int FindPlace(const std::string& profileName) const;
    void ReadSaves();
    void InternalSave(bool clearFirst);
    Routine SaveCoroutine(bool debugSave);
    void StartSaveWait(bool debugSave);
    Routine WatchSave();
    static void ClearPrefs();
    void GainAllItems();

    std::array<Slot, MAX_SLOTS_NUMBER> slots;
    Slot currentSinglePlayerSlot;
    Slot currentMultiplayerSlot;
    std::string currentProfileName;
    SaveFiles files;
    bool firstLaunch = true;

    Running saveWait;  ///< the 15 seconds after a save
    Running saveWatch;
    SaveTroubles saveTroubles;
    bool saveAfterWait = false;
    int changesTogether = 0;
    bool clearPrefsBeforeSave = false;
};

}  // namespace Root
