#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Signal.h"
#include "game/Forward.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/core/genre/MechanicsModel.h"

namespace engine {
class Type;
}  // namespace engine

namespace Root {

class LocationsSheet;
class MechanicLevelData;

/// The names of a genre's own classes, which the game makes without knowing them.
struct MechanicsTypes {
    std::string playerProfileType;
    std::string playerControllerType;
    std::string levelDataType;
    std::string configSpreadSheetType;
};

/// A genre by its names: "M3" in tables, "Match3" as the namespace of its classes.
struct MechanicsGenre {
    MechanicsEnum mechanic;
    std::string key;
    std::string space;
    MechanicsTypes types;
};

/// Ties the game to its genres: their keys, their classes, a model of each, and which one is played now.
class MechanicsConnector {
public:
    using Model = Mechanics::MechanicsModel;

    static void Init() { IsInitialized = true; }
    static bool IsInitialized;
    /// One more than the game's own, before the start: `const bool isKnown = MechanicsConnector::Add({...});`
    static bool Add(MechanicsGenre genre);

    /// Made when first asked for; none for NONE.
    static Model* GetMechanicsModel(MechanicsEnum mechanic);
    /// Never made.
    static Model* PeekMechanicsModel(MechanicsEnum mechanic);
    /// In the order in which their models were made.
    static std::vector<MechanicsEnum> AvailableMechanicsKeys();
    static bool AreMechanicsSpreadSheetsLoaded();
    /// Whether the game has what it takes to play its levels.
    static bool IsPlayable(MechanicsEnum mechanic);

    static void SetCurrentMechanic(std::string_view key) { SetCurrentMechanic(GetMechanicType(key)); }
    /// A genre without a model changes nothing.
    static void SetCurrentMechanic(MechanicsEnum mechanic);
    static Model* CurrentMechanicsModel();
    /// `CurrentPart(&Mechanics::MechanicsModel::Autoplay)`; none without a genre, or where it has no such part.
    template <class Part>
    static Part* CurrentPart(Ref<Part> Model::*part) {
        const Model* const genre = CurrentMechanicsModel();
        return genre ? (genre->*part).Get() : nullptr;
    }
    static MechanicsEnum CurrentMechanicType() { return current; }
    static bool IsMechanicConnected() { return CurrentMechanicsModel(); }
    static bool IsThisMechanicConnected(MechanicsEnum mechanic) {
        return IsMechanicConnected() && current == mechanic;
    }
    static Signal<MechanicsEnum>& MechanicsModelChanged();

    /// "TM", "M3", "MRG"; NONE has no key, and an unknown one is NONE.
    static MechanicsEnum GetMechanicType(std::string_view key);
    static bool TryGetMechanicKey(MechanicsEnum mechanic, std::string& key);
    static std::string GetMechanicKey(MechanicsEnum mechanic);
    /// By the namespace that a class lives in.
    static MechanicsEnum GetMechanicTypeFromNamespace(std::string_view space);
    static MechanicsEnum GetMechanicTypeFromClass(const engine::Type& type);
    static const MechanicsTypes* GetMechanicTypes(MechanicsEnum mechanic);
    /// A new record of what the genre keeps of a level; none for a genre without one.
    static bool TryCreateMechanicLevelData(std::string_view key, std::unique_ptr<MechanicLevelData>& data);

    /// The places that a genre lists in a table of its own; none for most.
    static const LocationsSheet* OwnLocations(MechanicsEnum mechanic);
    /// The key of the first genre that lists the location in its own table; empty for none.
    static std::string GetLocationType(const std::string& location);
    /// That of its first level in the story.
    static MechanicsEnum GetMechanicTypeByLocation(const std::string& locationId);
    /// Forgets all models, between two runs in one program.
    static void Clear();

private:
    static OrderedMap<MechanicsEnum, std::unique_ptr<Model>>& Pool();
    static MechanicsEnum current;
};

}  // namespace Root
