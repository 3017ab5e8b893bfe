#include "game/platform/ROOT_DownloadManager.h"

#include "engine/services/Network.h"

namespace Root {

bool ROOT_DownloadManager::NoConnectionDetected() {
    return engine::Network::Present().WayOut() == engine::Network::Way::None;
}

}  // namespace Root
