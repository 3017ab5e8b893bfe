/*
 * Drives a text field the way a player does, with clicks, keys, typed text and unfinished
 * compositions, and checks what it stores, shows and reports. A fixture builds a field with label,
 * hint and caret and connects two handlers, whose logs are compared with the expected order of
 * reports. The steps of a test build on each other: text, caret and focus carry over from one to
 * the next, so moving a line changes what later ones expect.
 */
#include "engine/ui/TextField.h"
#include "tests/engine/ui/Player.h"

namespace engine {
namespace {

using testing::ElementsAre;

class TextFieldTest : public Player {
protected:
    void SetUp() override {
        field = Show(R"({ "name": "field", "rect": { "size": [300, 80] }, "Image": {},
            "TextField": { "label": "label", "hint": "hint", "caret": "caret" }, "children": [
                { "name": "label", "rect": { "size": [260, 60] }, "Text": { "wraps": false, "align": "Left" } },
                { "name": "hint" },
                { "name": "caret", "rect": { "size": [3, 40] }, "Image": { "isHit": false } } ] })")
                    .Get<TextField>();
        field->changed.Connect(&listener, [this](const std::string& text) { changes.push_back(text); });
        field->ended.Connect(&listener, [this](const std::string& text) {
            endings.push_back(text);
            // Whether a key went down holds for one frame, so it is read inside the handler; read
            // later, it couldn't show that the ending came in the frame of Return.
            endedByReturn = Input::Of(Key::Return).wentDown;
        });
    }
    /// Where a caret before this character would be.
    Vector2 Before(int character) const {
        // The block measures from its own origin, so the caret's middle is shifted by that origin
        // into the label's space, then taken to the world and on to the screen, where presses are
        // given.
        const Text& label = *field->label;
        const Vector2 at = label.BlockOrigin() + label.Block().Caret(character).Center();
        return Camera::Main()->WorldToScreen(label.object->transform.ToWorld(at));
    }

    Ref<TextField> field;
    std::vector<std::string> changes;
    std::vector<std::string> endings;
    bool endedByReturn = false;
};

TEST_F(TextFieldTest, IsWrittenInByCharactersOfEveryScript) {
    Type("nobody listens yet");
    Click(*field->object);
    EXPECT_TRUE(field->HasFocus());
    EXPECT_TRUE(field->hint->IsActiveSelf());
    Type("Zoé Λ<b>");
    EXPECT_FALSE(field->hint->IsActiveSelf());
    EXPECT_EQ(field->label->Block().PlainText(), "Zoé Λ<b>") << "what a player writes has no tags";
    // Four strokes take away >, b, < and Λ, which leaves the space at the end.
    for (int i = 0; i < 4; ++i) Tap(Key::Backspace);
    EXPECT_EQ(field->Get(), "Zoé ");
    // Home and Delete drop the Z, C takes its place, and two steps right put the caret behind é
    // for the exclamation mark.
    Tap(Key::Home);
    Tap(Key::Delete);
    Type("C");
    Tap(Key::Right);
    Tap(Key::Right);
    Type("!");
    EXPECT_EQ(field->Get(), "Coé! ");
    Press(Before(2));
    Release();
    Type("ñ");
    EXPECT_EQ(field->Get(), "Coñé! ");
    EXPECT_NEAR(Distance(ScreenAt(*field->caret->object), Before(3)), 0, 1);
    Tap(Key::End);
    Type("\n\t.");
    EXPECT_EQ(field->Get(), "Coñé! .");
}

TEST_F(TextFieldTest, WhatIsOfferedGivesWayToWhatIsWritten) {
    field->limit = 6;
    field->Offer("Robin");
    field->Focus();
    field->Unfocus();
    EXPECT_EQ(field->Get(), "Robin") << "it can be taken as it stands";
    Click(*field->object);
    Type("Ad");
    Type("a");
    EXPECT_THAT(changes, ElementsAre("Ad", "Ada"));
    field->Offer("Robin");
    // An offered text goes as a whole at one stroke, where a written one would lose its last
    // character.
    Tap(Key::Backspace);
    EXPECT_EQ(field->Get(), "");
    field->Offer("Robin");
    Play(InputEvent::Composed{"に"});
    EXPECT_EQ(field->label->Get(), "に");
    EXPECT_EQ(field->Get(), "Robin") << "nothing is written yet";
    Play(InputEvent::Composed{""});
    EXPECT_EQ(field->label->Get(), "Robin");
    Play(InputEvent::Composed{"にほん"});
    field->Unfocus();
    EXPECT_EQ(field->Get(), "にほん");
}

TEST_F(TextFieldTest, ASignOfSeveralCharactersIsNeverHalved) {
    field->Focus();
    // The flag is two code points and the last letter is an e with a combining accent, yet each is
    // one step for the keys below.
    Type("a🇩🇪e\u0301");
    Tap(Key::Backspace);
    EXPECT_EQ(field->Get(), "a🇩🇪");
    Tap(Key::Left);
    Type("b");
    EXPECT_EQ(field->Get(), "ab🇩🇪");
    Tap(Key::Delete);
    EXPECT_EQ(field->Get(), "ab");
    // The limit counts code points: ab and a flag would make four. Further down, c and one flag
    // make exactly three, so the second flag is dropped whole.
    field->limit = 3;
    Type("🇩🇪");
    EXPECT_EQ(field->Get(), "ab") << "there is room for half of it";
    field->Set("c🇩🇪🇩🇪");
    EXPECT_EQ(field->Get(), "c🇩🇪");
}

TEST_F(TextFieldTest, AWordOnItsWayIsShownAndCountsWhenItIsDone) {
    field->Focus();
    Type("A!");
    Tap(Key::Left);
    Play(InputEvent::Composed{"にほん"});
    EXPECT_EQ(field->label->Get(), "Aにほん!");
    EXPECT_EQ(field->Get(), "A!");
    EXPECT_NEAR(Distance(Input::Caret().Center(), Before(4)), 0, 1);
    Play(InputEvent::Composed{""}, InputEvent::Typed{"日本"});
    EXPECT_EQ(field->Get(), "A日本!");
    changes.clear();
    Play(InputEvent::Composed{"にほ"});
    field->Unfocus();
    EXPECT_EQ(field->label->Get(), "A日本にほ!") << "a tap on a button doesn't take away what is seen";
    EXPECT_THAT(changes, ElementsAre("A日本にほ!"));
    EXPECT_THAT(endings, ElementsAre("A日本にほ!"));

    field->limit = 6;
    field->Focus();
    Play(InputEvent::Composed{"まち"});
    field->Unfocus();
    EXPECT_EQ(field->label->Get(), "A日本にほ!") << "there is no room for it";
}

TEST_F(TextFieldTest, CopiesAndPastes) {
    const auto withControl = [this](Key key) {
        Play(InputEvent::KeyDown{Key::Control}, InputEvent::KeyDown{key}, InputEvent::KeyUp{key},
             InputEvent::KeyUp{Key::Control});
    };
    field->limit = 6;
    field->Set("Zoé");
    field->Focus();
    withControl(Key::C);
    Tap(Key::V);
    withControl(Key::V);
    EXPECT_EQ(field->Get(), "ZoéZoé");
    // Zero lifts the limit. With six of six characters used, the s would be refused for lack of
    // room and the check would tell nothing about Control.
    field->limit = 0;
    Play(InputEvent::KeyDown{Key::Control}, InputEvent::Typed{"s"}, InputEvent::KeyUp{Key::Control});
    EXPECT_EQ(field->Get(), "ZoéZoé") << "some systems report the letter of a command too";
    withControl(Key::X);
    EXPECT_EQ(field->Get(), "");
    withControl(Key::V);
    EXPECT_EQ(field->Get(), "ZoéZoé");
}

TEST_F(TextFieldTest, EndsInTheFrameOfReturnOrWhenTheFocusGoes) {
    field->Set("Mara");
    field->Focus();
    Type("!");
    // Events of one frame count in their order: the question mark comes before Return and is kept,
    // the text after it finds the field already ended.
    Play(InputEvent::Typed{"?"}, InputEvent::KeyDown{Key::Return}, InputEvent::Typed{"late"});
    EXPECT_THAT(endings, ElementsAre("Mara!?"));
    EXPECT_TRUE(endedByReturn);
    EXPECT_FALSE(field->HasFocus());

    field->Focus();
    Press({5, 5});
    EXPECT_FALSE(field->HasFocus());
    Release();
    field->Focus();
    field->object->SetActive(false);
    EXPECT_FALSE(Input::IsWriting());
    EXPECT_EQ(endings.size(), 3U);
}

TEST_F(TextFieldTest, TellsEveryRealChangeAndHandlersMayWrite) {
    field->limit = 5;
    // Runs after the logging handler from SetUp, so the text with the space is logged before the
    // shortened one that this nested Set reports.
    field->changed.Connect(&listener, [this](const std::string& text) {
        if (text.ends_with(' ')) field->Set(text.substr(0, text.size() - 1));
    });
    field->Set("Mara");
    field->Set("Mara");
    field->SetQuietly("Ida");
    field->Focus();
    Type("é ");
    Type("lanterns");
    EXPECT_THAT(changes, ElementsAre("Mara", "Idaé ", "Idaé", "Idaél"));
    EXPECT_EQ(field->label->Get(), "Idaél");
}

TEST_F(TextFieldTest, ALongTextMovesSoThatTheCaretIsSeen) {
    field->Focus();
    Type("a text that is far longer than the field in which it is written");
    const Rect room = field->object->transform.WorldBounds();
    EXPECT_TRUE(room.Contains(field->caret->object->transform.WorldPosition()));
    Tap(Key::Home);
    EXPECT_TRUE(room.Contains(field->caret->object->transform.WorldPosition()));
    // End shifts the label again, so that its return to zero is due to the lost focus and not to
    // Home.
    Tap(Key::End);
    field->Unfocus();
    Frame();
    EXPECT_EQ(field->label->object->transform.AnchoredPosition(), Vector2{});
}

}  // namespace
}  // namespace engine
