#pragma once

// The screens that the main manager leads to by itself.
#include "game/flow/GameCutsceneState.h"
#include "game/flow/LevelState.h"
#include "game/meta/map/SubMapState.h"
