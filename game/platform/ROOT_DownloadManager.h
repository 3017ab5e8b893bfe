#pragma once

namespace Root {

/// Whether the game could reach anybody.
class ROOT_DownloadManager {
public:
    static bool NoConnectionDetected();
};

}  // namespace Root
