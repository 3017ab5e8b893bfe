/*
 * Connects genres with their models and tells which genre is current. A fixed list describes each
 * genre by enum value, short key, namespace and class names, while a separate pool holds the
 * models, made when first asked for. Lookups go from a key, class or location to the enum value,
 * and from there to the model. GetMechanicsModel fills the pool; queries use PeekMechanicsModel,
 * which adds nothing. A genre therefore needs a model in the pool before SetCurrentMechanic
 * accepts it.
 */
#include "game/core/genre/MechanicsConnector.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Enum.h"
#include "engine/data/Type.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/IMainManager.h"
#include "game/data/LevelIds.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {
namespace {

/// All that there are; a program may add its own.
std::vector<MechanicsGenre>& Genres() {
    // Built at the first call, so Add can run while other files' static variables are still being
    // initialised.
    static std::vector<MechanicsGenre> genres{
        {MechanicsEnum::TIME_MANAGEMENT,
         "TM",
         "TimeManagement",
         {"TM_PlayerProfile", "TM_PlayerController", "TM_LevelData", "TM_ConfigSpreadsheet"}},
        {MechanicsEnum::MERGE,
         "MRG",
         "Merge",
         {"MRG_PlayerProfile", "MRG_PlayerController", "MRG_LevelData", "MRG_ConfigSpreadsheet"}},
        {MechanicsEnum::MATCH_3,
         "M3",
         "Match3",
         {"M3_PlayerProfile", "M3_PlayerController", "M3_LevelData", "M3_ConfigSpreadSheet"}}};
    return genres;
}

// One search serves all the fields: the member pointer chooses whether key, namespace or enum
// value is compared. The first match wins. The result points into the vector, so it mustn't be
// kept across a call to Add, which may move the entries.
template <class What, class Member>
const MechanicsGenre* Genre(const What& what, Member MechanicsGenre::*member) {
    const auto found = std::ranges::find(Genres(), what, member);
    return found == Genres().end() ? nullptr : &*found;
}

}  // namespace

bool MechanicsConnector::IsInitialized = false;
MechanicsEnum MechanicsConnector::current = MechanicsEnum::NONE;

bool MechanicsConnector::Add(MechanicsGenre genre) {
    Genres().push_back(std::move(genre));
    // Returning a value lets a static variable's initialiser make the call.
    return true;
}

OrderedMap<MechanicsEnum, std::unique_ptr<MechanicsConnector::Model>>& MechanicsConnector::Pool() {
    static OrderedMap<MechanicsEnum, std::unique_ptr<Model>> pool;
    return pool;
}

MechanicsConnector::Model* MechanicsConnector::GetMechanicsModel(MechanicsEnum mechanic) {
    if (mechanic == MechanicsEnum::NONE) return nullptr;
    // Indexing inserts an empty pointer for a new genre, and the next line fills it. The model has
    // its own allocation, so its address stays the same when the pool grows.
    std::unique_ptr<Model>& model = Pool()[mechanic];
    if (!model) model = std::make_unique<Model>();
    return model.get();
}

// Null for a genre that nobody has asked a model for. Asking here doesn't make the genre appear in
// AvailableMechanicsKeys.
MechanicsConnector::Model* MechanicsConnector::PeekMechanicsModel(MechanicsEnum mechanic) {
    const std::unique_ptr<Model>* model = Pool().Find(mechanic);
    return model ? model->get() : nullptr;
}

std::vector<MechanicsEnum> MechanicsConnector::AvailableMechanicsKeys() {
    std::vector<MechanicsEnum> keys;
    for (const auto& [mechanic, model] : Pool()) keys.push_back(mechanic);
    return keys;
}

bool MechanicsConnector::AreMechanicsSpreadSheetsLoaded() {
    return std::ranges::all_of(Pool(), [](const auto& entry) {
        const Mechanics::IMainManager* const manager = entry.second->MainManager;
        // A genre without a main manager has nothing to wait for and counts as loaded; so does an
        // empty pool.
        return !manager || manager->AreSheetsLoaded();
    });
}

bool MechanicsConnector::IsPlayable(MechanicsEnum mechanic) {
    const Model* const model = PeekMechanicsModel(mechanic);
    return model && model->LevelManager;
}

void MechanicsConnector::SetCurrentMechanic(MechanicsEnum mechanic) {
    const std::string name(engine::NameOf(mechanic));
    Report::Log("SetCurrentMechanic " + name);
    // NONE passes without a model, since it means that no genre is current. For another genre
    // without one, the old value stays and no listener is called.
    if (mechanic != MechanicsEnum::NONE && !PeekMechanicsModel(mechanic)) {
        Report::CodeError(
            "<span style='color:red'>SetCurrentMechanic() ERROR: There is no {0} mechanic in pool!</span>", name);
        return;
    }
    // Set before the signal, so listeners that ask for CurrentMechanicsModel get the new one. The
    // signal is raised even when the genre is the same as before.
    current = mechanic;
    MechanicsModelChanged().Raise(mechanic);
}

MechanicsConnector::Model* MechanicsConnector::CurrentMechanicsModel() {
    return PeekMechanicsModel(current);
}

Signal<MechanicsEnum>& MechanicsConnector::MechanicsModelChanged() {
    static Signal<MechanicsEnum> changed;
    return changed;
}

MechanicsEnum MechanicsConnector::GetMechanicType(std::string_view key) {
    const MechanicsGenre* const genre = Genre(key, &MechanicsGenre::key);
    return genre ? genre->mechanic : MechanicsEnum::NONE;
}

bool MechanicsConnector::TryGetMechanicKey(MechanicsEnum mechanic, std::string& key) {
    const MechanicsGenre* const genre = Genre(mechanic, &MechanicsGenre::mechanic);
    // An unknown genre empties the caller's string, so no earlier key remains in it.
    key = genre ? genre->key : "";
    return genre;
}

std::string MechanicsConnector::GetMechanicKey(MechanicsEnum mechanic) {
    std::string key;
    if (!TryGetMechanicKey(mechanic, key)) throw std::invalid_argument("no genre has no key");
    return key;
}

MechanicsEnum MechanicsConnector::GetMechanicTypeFromNamespace(std::string_view space) {
    const MechanicsGenre* const genre = Genre(space, &MechanicsGenre::space);
    return genre ? genre->mechanic : MechanicsEnum::NONE;
}

/// A class from elsewhere belongs to the genre of the class that it derives from.
MechanicsEnum MechanicsConnector::GetMechanicTypeFromClass(const engine::Type& type) {
    const std::string_view space = type.Namespace();
    // Only the outermost namespace counts: "Match3::Board" is cut at the colons to "Match3", which
    // gives MATCH_3. With no colons, find returns npos and substr keeps the whole name.
    const MechanicsEnum mechanic = GetMechanicTypeFromNamespace(space.substr(0, space.find("::")));
    // Climbs one base class at a time until a namespace matches, so the nearest ancestor decides.
    // A class without a base ends the climb with NONE.
    return mechanic == MechanicsEnum::NONE && type.Base() ? GetMechanicTypeFromClass(*type.Base()) : mechanic;
}

const MechanicsTypes* MechanicsConnector::GetMechanicTypes(MechanicsEnum mechanic) {
    const MechanicsGenre* const genre = Genre(mechanic, &MechanicsGenre::mechanic);
    return genre ? &genre->types : nullptr;
}

bool MechanicsConnector::TryCreateMechanicLevelData(std::string_view key,
                                                    std::unique_ptr<MechanicLevelData>& data) {
    const MechanicsTypes* const names = GetMechanicTypes(GetMechanicType(key));
    const engine::Type* const type = names ? engine::Type::Find(names->levelDataType) : nullptr;
    // All three checks come before Create, because the cast below is valid only for a concrete
    // class derived from MechanicLevelData.
    const bool isRecord = type && !type->IsAbstract() && type->Is(MechanicLevelData::ClassType());
    // On failure the caller's pointer is emptied too, and whatever it held is destroyed.
    data.reset(isRecord ? static_cast<MechanicLevelData*>(type->Create()) : nullptr);
    return isRecord;
}

const LocationsSheet* MechanicsConnector::OwnLocations(MechanicsEnum mechanic) {
    // Null when the model, its configuration or the sheet is absent. The sheet still belongs to
    // the configuration, so the pointer is only borrowed.
    const Model* const model = PeekMechanicsModel(mechanic);
    return model && model->ConfigSpreadsheet ? model->ConfigSpreadsheet->locationsSheet.get() : nullptr;
}

std::string MechanicsConnector::GetLocationType(const std::string& location) {
    // If two genres list the same location, the first in the pool's order is taken. Genres without
    // a model aren't searched.
    for (const auto& [mechanic, model] : Pool())
        if (const LocationsSheet* const own = OwnLocations(mechanic); own && own->Rows.Contains(location))
            return GetMechanicKey(mechanic);
    return "";
}

MechanicsEnum MechanicsConnector::GetMechanicTypeByLocation(const std::string& locationId) {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    const std::vector<std::string> levels =
        profile ? profile->GetLevelsOnLocation(locationId) : std::vector<std::string>();
    // The first level speaks for the whole location. Without a profile, or without levels there,
    // the answer is NONE.
    return levels.empty() ? MechanicsEnum::NONE : GetMechanicType(LevelIds::GenreOf(levels.front()));
}

void MechanicsConnector::Clear() {
    // Destroys the models, so pointers from GetMechanicsModel end here. The list of genres stays,
    // and models can be made anew. No signal tells listeners of the change to NONE.
    Pool().Clear();
    current = MechanicsEnum::NONE;
}

}  // namespace Root
