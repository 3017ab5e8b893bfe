#include "game/meta/ROOT_MapMenu.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(ROOT_MapMenu) {
    FIELDS(backButton, episodeTitleText);
}

void ROOT_MapMenu::Started() {
    if (backButton) backButton->clicked.Connect(this, [] { FUNCTIONS::EscapeContent(); });
}

void ROOT_MapMenu::Init() {
    Menu::Init();
    if (episodeTitleText)
        episodeTitleText->Set(Managers::LangManager()->Item(Managers::PlayerProfile()->CurrentEpisode()));
}

}  // namespace Root
