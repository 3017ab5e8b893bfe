/*
 * Walks through the game's screens in several languages and two screen widths and reports texts
 * that don't fit. Each screen is opened and given time to settle, then Look measures the texts on
 * it and Close clears the way for the next. Failures are added without stopping, so one run lists
 * all that it finds along the way. The test also compares the text ids before and after the change
 * of language to find those without a translation.
 */
#include <algorithm>
#include <set>

#include <fmt/format.h>

#include "engine/scene/Search.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/DictionarySheet.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/meta/players/ROOT_ChangeProfilePopup.h"
#include "game/meta/players/ROOT_NewProfilePopup.h"
#include "game/meta/players/ROOT_SaveChoicePopup.h"
#include "game/meta/title/ROOT_PrivacyPolicyPopup.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_LoadingScreen.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_LanguagePopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using Language = CONSTANTS::SupportedLanguages;

/// Each language on a wide screen and on a narrow one.
class TextsFitTest : public WholeGame, public testing::WithParamInterface<std::tuple<Language, int>> {
protected:
    /// How large the letters are, of what they would be with all the room that they like.
    static float Share(const engine::Text& text) {
        // Lays out the same text in the same style without a limit on its room, and compares the
        // height of the first letter in both. Letters 14 high that would like to be 20 give 0.7.
        // The text must not be empty, which Look makes sure of before it asks.
        engine::TextBlock free;
        free.Set(text.Get(), text);
        return text.Block().Characters().front().Height() / free.Characters().front().Height();
    }
    /// Those that run over their room, or have become too small to read in passing.
    void Look(const std::string& where) {
        // Gives a change made just before the call, such as a click or a new text, two steps to
        // reach the layout.
        Step(2);
        for (const engine::Text* const text : engine::FindAll<engine::Text>()) {
            const engine::Transform& place = text->object->transform;
            // Skips what can't be judged: texts with nothing in them, those that don't wrap and so
            // aren't bound to their width, and those whose place has no size.
            if (text->Get().empty() || !text->wraps || place.Size() == engine::Vector2{}) continue;
            // Brings the place into the same pixels in which the text block gives its size.
            const engine::Vector2 room = place.Size() / engine::Canvas::PixelAt(*text->object);
            const engine::Vector2 taken = text->Block().Size();
            // Up to one pixel over is let pass, so that rounding isn't reported.
            constexpr float slack = 1;
            constexpr float leastShare = 0.7F;
            if (Share(*text) < leastShare)
                ADD_FAILURE() << fmt::format("{}: '{}' in {} shrinks to {:.0f}%", where, text->Get(),
                                             text->object->Name(), 100 * Share(*text));
            if (taken.x > room.x + slack || taken.y > room.y + slack)
                ADD_FAILURE() << fmt::format("{}: '{}' in {} takes {:.0f} x {:.0f} of {:.0f} x {:.0f}", where,
                                             text->Get(), text->object->Name(), taken.x, taken.y, room.x, room.y);
        }
    }
    template <class Popup>
    Popup& Open(const char* name) {
        // The type of this pointer tells TryGetUIElement which popup to look for.
        Popup* popup = nullptr;
        Managers::UIManager()->TryGetUIElement(popup);
        popup->Open();
        // Half a second for the popup to open, so that it is measured in its final place. The
        // popup is returned so that the test can go on to its other pages.
        Step(30);
        Look(name);
        return *popup;
    }
    // An id with an empty text is left out and so counts as untranslated. The set keeps the ids
    // sorted, which the comparison in the test depends on.
    static std::set<std::string> TextIds() {
        std::set<std::string> ids;
        for (const auto& document :
             {Managers::LangManager()->Translations, Managers::LangManager()->CommonTranslations})
            for (const auto& [id, text] : document->Rows)
                if (!text.empty()) ids.insert(id);
        return ids;
    }
    void Close() {
        Managers::UIManager()->CloseAll();
        Step(30);
    }
};

TEST_P(TextsFitTest, OnEveryScreen) {
    const auto [language, width] = GetParam();
    // Resized before the title is loaded, so that the screens are laid out for this width from the
    // start.
    engine::Screen::Resize(width, 1024);
    GoToTitle();
    // Taken before the language changes: these are the ids that the new language has to have as
    // well.
    const std::set<std::string> wanted = TextIds();
    CONSTANTS::SET_LANGUAGE(language);
    Step(10);
    const std::set<std::string> present = TextIds();
    std::vector<std::string> missing;
    // Keeps the ids that are wanted but not present. From a, b, c against a, c, d it gives b; the
    // extra d is not reported.
    std::ranges::set_difference(wanted, present, std::back_inserter(missing));
    EXPECT_THAT(missing, testing::IsEmpty()) << "texts that aren't translated";
    Look("title");
    Open<ROOT_ChangeProfilePopup>("players");
    Close();
    Open<ROOT_LanguagePopup>("languages");
    Close();
    Open<ROOT_SaveChoicePopup>("saves");
    Close();
    Open<ROOT_PrivacyPolicyPopup>("policy");
    Close();
    // Opened a second time with the view for a new profile, which can show other texts, so it is
    // looked at once more.
    Open<ROOT_NewProfilePopup>("name").Open(NewProfilePopupViewType::Create);
    Look("name");
    Close();
    auto& pause = Open<ROOT_SettingsPopup>("pause");
    pause.settingsButton->Click();
    Look("settings");
    // Goes back from the settings to the buttons of the pause, where the next click is made.
    pause.HalfClose();
    pause.howToPlayButton->Click();
    Look("how to play");
    Close();
    Managers::BriefingManager()->OpenBriefingForLevel("1_9", Difficulty::Medium, {});
    Step(30);
    Look("briefing");
    Close();
    // With a level set, the same popup is the pause of a running level. The id stays until the
    // summary is done and is cleared after it.
    Managers::LevelLauncher()->LevelID = "1_1";
    Open<ROOT_SettingsPopup>("pause in a level");
    Close();
    // Six digits, so that the number is a wide one to fit.
    LevelRewardData rewards(123456);
    rewards.AddMainReward({"SummaryStar", 1, true, true});
    Managers::SummaryManager()->ShowSummaryPopup(rewards);
    Step(60);
    Look("summary");
    // The summary goes on changing after it opens, so it is measured once after a second and again
    // three seconds later.
    Step(180);
    Look("summary at its end");
    Managers::LevelLauncher()->LevelID = "";
    Close();

    ROOT_ConfirmationPopup* question = nullptr;
    // The popup is used directly below, so the test stops here if there is none.
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(question));
    for (const auto& [id, text] : Managers::LangManager()->CommonTranslations->Rows) {
        // The end of the id decides where a text goes: one like "quit_title" is tried as a title,
        // any other as a message. The field left empty is passed over by Look. One popup serves
        // for all the texts and is opened anew with each, and the id names the text in a failure.
        const bool isTitle = id.ends_with("_title") || id.ends_with("_header");
        question->Open({.title = isTitle ? text : "", .message = isTitle ? "" : text});
        Look(id);
    }
    Close();
    Managers::MainManager()->LoadMap();
    Until([] { return Managers::MainManager()->IsDuringMap(); });
    Step(180);
    Look("map");
    ROOT_LoadingMenu& loading = *engine::Find<ROOT_LoadingMenu>(engine::Seek::All);
    loading.ShowLoadingVisuals();
    // Kept as a reference, so the wait below sees the hint change.
    const engine::Text& hint = *engine::Find<ROOT_LoadingScreen>()->loadingHint;
    Until([&hint] { return hint.IsActive(); });  // at first it is only dark
    for (const std::string& id : loading.genericLoadingScreenHints) {
        // Each hint is put on the screen directly, without waiting for a real loading to pick it.
        engine::Find<ROOT_LoadingScreen>()->Show(Managers::LangManager()->Item(id));
        Look(id);
    }
}
// Three languages by two widths make six runs. At a height of 1024 the widths come to about 16:9
// and 4:3.
INSTANTIATE_TEST_SUITE_P(All, TextsFitTest,
                         testing::Combine(testing::Values(Language::en, Language::de, Language::ja),
                                          testing::Values(1820, 1365)));

}  // namespace
}  // namespace Root
