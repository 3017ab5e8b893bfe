/*
 * Makes saves fail on the disk and waits for the message that the player gets. The troubles are a
 * text that is cut off, and files and folders that stand where the game needs the other kind. The
 * fixture waits for a confirmation with a given text; HearOf() also closes it, so that the next
 * message can be told apart.
 */
#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/ui/Text.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/players/ROOT_NewProfilePopup.h"
#include "game/profile/SaveFiles.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

/// Nothing on the screen shows what became of a save.
class SaveTroublesTest : public WholeGame {
protected:
    void HearOf(const std::string& textId) {
        WaitFor(textId);
        engine::Find<ROOT_ConfirmationPopup>()->Close(true);
    }
    void WaitFor(const std::string& textId) {
        ROOT_ConfirmationPopup* popup = nullptr;
        const std::string& text = Managers::LangManager()->Item(textId);
        // The text is compared too, so another confirmation isn't taken for the awaited one.
        Until([&] {
            return Managers::UIManager()->TryGetUIElement(popup) && popup->IsOpen &&
                   popup->descriptionText->Get() == text;
        });
    }
};

TEST_F(SaveTroublesTest, ThePlayerHearsOfThem) {
    const std::filesystem::path folder = SaveFiles::Folder();
    ASSERT_TRUE(engine::WriteFile(folder / "PlayerProfile_Ann.sav", "{"));
    Until([] { return Managers::MainManager() && Managers::MainManager()->GameLoaded; });
    HearOf("error_save_broken");

    std::filesystem::remove_all(folder);
    // A plain file now bears the folder's name, so no save can be written until it is removed.
    ASSERT_TRUE(engine::WriteFile(folder, "no folder"));
    Managers::PlayerProfile()->ForcedSave();
    engine::FileWriter::Finish();
    HearOf("error_save");
    std::filesystem::remove(folder);
    Until([&] {  // it is tried again
        engine::FileWriter::Finish();
        return std::filesystem::exists(folder);
    });
    EXPECT_FALSE(engine::FileWriter::HasFailed());

    const std::string player = Managers::PlayerProfile()->CurrentName();
    const std::filesystem::path save = folder / ("PlayerProfile_" + player + ".sav");
    std::filesystem::remove(save);
    // A folder with something in it can't be removed like a file, so the save outlives its player.
    std::filesystem::create_directories(save / "stays");
    Managers::PlayerProfile()->DeleteProfile(player);
    HearOf("error_save_kept");
}

TEST_F(SaveTroublesTest, NobodyIsAskedForHisNameMeanwhile) {
    std::filesystem::create_directories(SaveFiles::Folder() / "PlayerProfile_Ann.sav");  // it can't be opened
    Until([] { return Managers::MainManager() && Managers::MainManager()->GameLoaded; });
    WaitFor("error_save_broken");
    const auto isAsked = [] {
        const auto* const question = engine::Find<ROOT_NewProfilePopup>();
        return question && question->IsOpen;
    };
    Step(180);
    EXPECT_FALSE(isAsked());
    // The question for the name may come only after the message is closed.
    Press(engine::Key::Escape);
    Until(isAsked);
}

}  // namespace
}  // namespace Root
