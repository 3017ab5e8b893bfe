/*
 * Ties each genre to its key, namespace and class names, and keeps a pool with one model per genre
 * through which the rest of the game reaches it. GetMechanicsModel adds a model on first request,
 * while PeekMechanicsModel only looks. SetCurrentMechanic accepts a genre only once it is in the
 * pool, so its model has to be made before. Init has to run before level data can be created by
 * key, since the class names come from there.
 */
#include "game/mechanics/MechanicsConnector.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "engine/base/Enum.h"
#include "engine/data/Type.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/LocationsSheet.h"
#include "game/mechanics/IMainManager.h"
#include "game/mechanics/MechanicConfigSpreadsheet.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/Tables.h"

namespace Root {
namespace {

struct MechanicsMetaData {
    MechanicsEnum mechanicsEnum;
    std::string_view mechanicKey;
    std::string_view mechanicNamespace;
};

// One row for each playable genre. NONE has no row, so a lookup for it finds nothing and callers
// fall back to their own default.
constexpr std::array genres{MechanicsMetaData{MechanicsEnum::TIME_MANAGEMENT, "TM", "TimeManagement"},
                            MechanicsMetaData{MechanicsEnum::MERGE, "MRG", "Merge"},
                            MechanicsMetaData{MechanicsEnum::MATCH_3, "M3", "Match3"}};

// Searches the column that the member pointer selects: "MRG" in mechanicKey gives the MERGE row.
// The result points into the constant table, so it stays valid.
template <class What>
const MechanicsMetaData* Genre(const What& what, What MechanicsMetaData::*member) {
    const auto found = std::ranges::find(genres, what, member);
    return found == genres.end() ? nullptr : &*found;
}

OrderedMap<MechanicsEnum, MechanicsTypes> types;

}  // namespace

bool MechanicsConnector::IsInitialized = false;
MechanicsEnum MechanicsConnector::current = MechanicsEnum::NONE;

void MechanicsConnector::Init() {
    types[MechanicsEnum::TIME_MANAGEMENT] = {"TM_PlayerProfile", "TM_PlayerController", "TM_LevelData",
                                             "TM_ConfigSpreadsheet"};
    types[MechanicsEnum::MERGE] = {"MRG_PlayerProfile", "MRG_PlayerController", "MRG_LevelData",
                                   "MRG_ConfigSpreadsheet"};
    types[MechanicsEnum::MATCH_3] = {"M3_PlayerProfile", "M3_PlayerController", "M3_LevelData",
                                     "M3_ConfigSpreadSheet"};
    IsInitialized = true;
}

// Made on the first call, so its use doesn't depend on the order in which static objects are
// constructed. The models are held by pointer, so their addresses stay the same when entries are
// added.
OrderedMap<MechanicsEnum, std::unique_ptr<MechanicsConnector::Model>>& MechanicsConnector::Pool() {
    static OrderedMap<MechanicsEnum, std::unique_ptr<Model>> pool;
    return pool;
}

MechanicsConnector::Model* MechanicsConnector::GetMechanicsModel(MechanicsEnum mechanic) {
    if (mechanic == MechanicsEnum::NONE) return nullptr;
    // A genre that is new gets an empty entry here, which the next line fills at once; loops over
    // the pool rely on that, as they use the models without a test.
    std::unique_ptr<Model>& model = Pool()[mechanic];
    if (!model) model = std::make_unique<Model>();
    return model.get();
}

MechanicsConnector::Model* MechanicsConnector::PeekMechanicsModel(MechanicsEnum mechanic) {
    const std::unique_ptr<Model>* model = Pool().Find(mechanic);
    return model ? model->get() : nullptr;
}

// These are the genres whose model has been asked for, not all that the enum has.
std::vector<MechanicsEnum> MechanicsConnector::AvailableMechanicsKeys() {
    std::vector<MechanicsEnum> keys;
    for (const auto& [mechanic, model] : Pool()) keys.push_back(mechanic);
    return keys;
}

// A genre without a main manager has nothing to wait for and counts as loaded; an empty pool gives
// true as well.
bool MechanicsConnector::AreMechanicsSpreadSheetsLoaded() {
    return std::ranges::all_of(Pool(), [](const auto& entry) {
        const Mechanics::IMainManager* const manager = entry.second->MainManager;
        return !manager || manager->AreSheetsLoaded();
    });
}

void MechanicsConnector::SetCurrentMechanic(MechanicsEnum mechanic) {
    const std::string name(engine::NameOf(mechanic));
    Report::Log("SetCurrentMechanic " + name);
    // NONE is let through without a model, which is how the current genre is unset. A refused
    // genre leaves the current one as it was, and nobody is notified.
    if (mechanic != MechanicsEnum::NONE && !PeekMechanicsModel(mechanic)) {
        Report::CodeError(
            "<span style='color:red'>SetCurrentMechanic() ERROR: There is no {0} mechanic in pool!</span>", name);
        return;
    }
    // Set before the signal, so a listener that asks for the current model already gets the new
    // one.
    current = mechanic;
    MechanicsModelChanged().Raise(mechanic);
}

// None while the current genre is NONE, because GetMechanicsModel never makes an entry for it.
MechanicsConnector::Model* MechanicsConnector::CurrentMechanicsModel() {
    return PeekMechanicsModel(current);
}

Signal<MechanicsEnum>& MechanicsConnector::MechanicsModelChanged() {
    static Signal<MechanicsEnum> changed;
    return changed;
}

MechanicsEnum MechanicsConnector::GetMechanicType(std::string_view key) {
    const MechanicsMetaData* genre = Genre(key, &MechanicsMetaData::mechanicKey);
    return genre ? genre->mechanicsEnum : MechanicsEnum::NONE;
}

bool MechanicsConnector::TryGetMechanicKey(MechanicsEnum mechanic, std::string& key) {
    const MechanicsMetaData* genre = Genre(mechanic, &MechanicsMetaData::mechanicsEnum);
    // The key is overwritten on failure too, so the caller's old text doesn't survive.
    key = genre ? genre->mechanicKey : "";
    return genre;
}

// For callers that are sure of having a genre: NONE throws here, whereas TryGetMechanicKey returns
// false.
std::string MechanicsConnector::GetMechanicKey(MechanicsEnum mechanic) {
    std::string key;
    if (!TryGetMechanicKey(mechanic, key)) throw std::invalid_argument("no genre has no key");
    return key;
}

MechanicsEnum MechanicsConnector::GetMechanicTypeFromNamespace(std::string_view space) {
    const MechanicsMetaData* genre = Genre(space, &MechanicsMetaData::mechanicNamespace);
    return genre ? genre->mechanicsEnum : MechanicsEnum::NONE;
}

MechanicsEnum MechanicsConnector::GetMechanicTypeFromClass(const engine::Type& type) {
    const std::string_view space = type.Namespace();
    // Only the outermost namespace counts: "Merge::Board" is cut to "Merge" and gives MERGE.
    // Without a "::" the search returns npos and the whole text is taken.
    return GetMechanicTypeFromNamespace(space.substr(0, space.find("::")));
}

const MechanicsTypes* MechanicsConnector::GetMechanicTypes(MechanicsEnum mechanic) {
    return types.Find(mechanic);
}

// The caller's data is replaced in either case, with a new record that it owns or with none. An
// unknown key, a missing Init or a class name that isn't registered all lead to false.
bool MechanicsConnector::TryCreateMechanicLevelData(std::string_view key,
                                                    std::unique_ptr<MechanicLevelData>& data) {
    const MechanicsTypes* const names = GetMechanicTypes(GetMechanicType(key));
    const engine::Type* const type = names ? engine::Type::Find(names->levelDataType) : nullptr;
    // Create is called only for a concrete class derived from MechanicLevelData; the cast below
    // depends on this test.
    const bool isRecord = type && !type->IsAbstract() && type->Is(MechanicLevelData::ClassType());
    data.reset(isRecord ? static_cast<MechanicLevelData*>(type->Create()) : nullptr);
    return isRecord;
}

// The first genre in the pool whose locations sheet has the location wins. Genres without loaded
// sheets are passed over, so the answer can be empty until they have them.
std::string MechanicsConnector::GetLocationType(const std::string& location) {
    for (const auto& [mechanic, model] : Pool()) {
        const auto* const tables = model->ConfigSpreadsheet.get();
        if (tables && tables->locationsSheet && tables->locationsSheet->Rows.Contains(location))
            return GetMechanicKey(mechanic);
    }
    return "";
}

// Goes by the first level on the location alone. Without a profile or without levels there the
// answer is NONE.
MechanicsEnum MechanicsConnector::GetMechanicTypeByLocation(const std::string& locationId) {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    const std::vector<std::string> levels =
        profile ? profile->GetLevelsOnLocation(locationId) : std::vector<std::string>();
    return levels.empty() ? MechanicsEnum::NONE : GetMechanicType(tables::GenreOf(levels.front()));
}

// Destroys the models, so pointers that GetMechanicsModel gave out must not be used afterwards.
// The class names from Init stay.
void MechanicsConnector::Clear() {
    Pool().Clear();
    current = MechanicsEnum::NONE;
}

}  // namespace Root
