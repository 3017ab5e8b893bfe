#pragma once

// The screens that the main manager leads to by itself.
#include "game/core/GameCutsceneState.h"
#include "game/core/LevelState.h"
#include "game/core/SubMapState.h"
