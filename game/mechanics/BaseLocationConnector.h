#pragma once

#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// Stands in a place's scene and hands what a genre needs of it to the genre's level manager. Its object is named
/// after the place, "3_boatyard", and only the connector of the present level's place counts.
class BaseLocationConnector : public MechanicComponent {
    DESCRIBED(BaseLocationConnector, MechanicComponent)
public:
    void Enabled() override;

protected:
    BaseLocationConnector() = default;
};

}  // namespace Mechanics
