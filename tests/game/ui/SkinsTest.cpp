/*
 * Checks how skins reach widgets: a template on a model object lists the keys that it serves,
 * ROOT_UIConfig gathers the templates in Init, and a widget takes its look through SetSkin. Models
 * are therefore made before Init, and widgets that wear the look can come later. Skins made by
 * hand with MakeSkin go into one config directly, without a model. The fixture keeps the managers
 * alive around each test, and the tests compare sprites by address.
 */
#include <gmock/gmock.h>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/World.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LanguageManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/ROOT_SkinableManager.h"
#include "game/ui/skins/SkinTemplates.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using engine::Object;

class SkinsTest : public testing::Test {
protected:
    // The body runs after the member initializers, so ui exists by now.
    SkinsTest() { ui.Initialized = true; }

    // Each call makes an object of its own, so two configs made this way are separate from each
    // other.
    template <class T>
    static T& Make() {
        return Object::Create("thing").Add<T>();
    }
    /// A model of a button with this picture and a label of this size.
    static void ModelButton(engine::Sprite* picture, float size, std::vector<ButtonSkinType> keys) {
        // The model is itself a button: the template sits on the same object and its flags say
        // which parts of the look count, here the picture and the text.
        SkinableButton& button = MakeButton();
        button.background->sprite = picture;
        button.text->size = size;
        auto& model = button.object->Add<ButtonSkinTemplate>();
        model.changeSprite = model.changeText = true;
        model.buttonSkinTypes = std::move(keys);
    }
    static SkinableButton& MakeButton() {
        Object& object = Object::Create("button");
        auto& button = object.Add<SkinableButton>();
        button.background = object.Add<Image>();
        button.text = Object::Create("label", &object).Add<Text>();
        return button;
    }

    // Members are built in this order and destroyed in reverse, so the world is there before the
    // initializers below create objects in it.
    engine::World world;
    engine::Mistakes mistakes;
    ROOT_EventManager& events = Make<ROOT_EventManager>();
    ROOT_DebugManager& log = Make<ROOT_DebugManager>();
    ROOT_ConfigManager& configs = Make<ROOT_ConfigManager>();
    // Both managers share one object, and the skin manager is added first. The tests reach it
    // through ui.SkinableManager().
    ROOT_UIManager& ui = []() -> ROOT_UIManager& {
        Object& object = Object::Create("ui");
        object.Add<ROOT_SkinableManager>();
        return object.Add<ROOT_UIManager>();
    }();
    // Two sprites of the same size differ only by address, which is all that the comparisons need.
    const std::unique_ptr<engine::Sprite> red = engine::Sprite::FromPixels(engine::Bitmap(2, 2));
    const std::unique_ptr<engine::Sprite> blue = engine::Sprite::FromPixels(engine::Bitmap(2, 2));
};

TEST_F(SkinsTest, AButtonPutsOnWhatItsModelShows) {
    // One model serves two keys, so play and close both lead to red until something overrides
    // them.
    ModelButton(red.get(), 50, {ButtonSkinType::play, ButtonSkinType::close});
    auto& config = Make<ROOT_UIConfig>();
    config.Init();

    SkinableButton& button = MakeButton();
    button.SetSkin(ButtonSkinType::play);
    EXPECT_EQ(button.background->sprite, red.get());
    EXPECT_EQ(button.text->size, 50);
    // No model lists debug, so the button must keep what it wore before instead of losing its
    // picture.
    button.SetSkin(ButtonSkinType::debug);
    EXPECT_EQ(button.background->sprite, red.get()) << "nobody shows that one";

    // This config stands for a place. It gets no Init, so its only skin is the one made by hand
    // below.
    auto& place = Make<ROOT_UIConfig>();
    ButtonSkin& own = place.MakeSkin(ButtonSkinType::close);
    own.backgroundImageSettings = {.changeSprite = true, .sprite = blue.get()};
    // The close skin goes on before the place is known, so the button still wears red from the
    // model. Only DressAll, after SetLocationSkin, can turn it blue, which shows that widgets
    // already dressed are dressed again.
    button.SetSkin(ButtonSkinType::close);
    ui.SetLocationSkin(&place);
    ROOT_SkinableManager::DressAll();
    EXPECT_EQ(button.background->sprite, blue.get()) << "the place's own look goes first";
}

TEST_F(SkinsTest, ASliderRunsTheWayItsModelDoesWhereThatSaysSo) {
    auto& model = Make<Slider>();
    model.direction = engine::SlideDirection::Up;
    // The template is added to the slider's own object, whose direction it passes on because
    // overrideFillDirection is set.
    auto& says = model.object->Add<SliderSkinTemplate>();
    says.sliderSkinTypes = {SliderSkinType::Settings};
    says.overrideFillDirection = true;
    Make<ROOT_UIConfig>().Init();
    auto& slider = Make<SkinableSlider>();
    slider.SetSkin(SliderSkinType::Settings);
    EXPECT_EQ(slider.direction, engine::SlideDirection::Up);
}

TEST_F(SkinsTest, PicturesAreFoundByWhatTheyShow) {
    auto& config = Make<ROOT_UIConfig>();
    config.Init();
    ROOT_SkinableManager& skins = *ui.SkinableManager();
    // The manager's own table is the fallback, used while the config has no skin for the key.
    skins.images[ImageSkinType::PopupStarEasy] = red.get();
    // Starts as the opposite of the expected answer, so the check below fails if GetImage leaves
    // it untouched.
    bool isFromSkin = true;
    EXPECT_EQ(skins.GetImage(ImageSkinType::PopupStarEasy, isFromSkin), red.get());
    EXPECT_FALSE(isFromSkin);
    EXPECT_EQ(ui.GetDifficultyStarSprite(Difficulty::Easy, false), red.get());

    config.MakeSkin(ImageSkinType::PopupStarEasy) = {.changeSprite = true, .sprite = blue.get()};
    // The three words together name the key PopupStarEasy. The config's blue now goes before the
    // red that is still in the table, and the flag turns from false to true.
    EXPECT_EQ(ui.GetButtonSprites("Popup", "Star", "Easy", isFromSkin), blue.get());
    EXPECT_TRUE(isFromSkin);
    // This key is neither in the config nor in the table, and the answer is null.
    EXPECT_EQ(skins.GetImage(ImageSkinType::HudCrownHard), nullptr);
}

TEST_F(SkinsTest, APictureWithoutASpriteIsSwitchedOffForGood) {
    auto& config = Make<ROOT_UIConfig>();
    config.Init();
    // Asks for a change of picture but names no sprite, which is how a skin switches an image off.
    config.MakeSkin(ImageSkinType::MiscCoin).changeSprite = true;
    config.MakeSkin(ImageSkinType::F2PLife) = {.changeSprite = true, .sprite = red.get()};
    auto& image = Make<SkinableImage>();
    image.SetSkin(ImageSkinType::MiscCoin);
    EXPECT_FALSE(image.IsEnabled());
    // The second skin does have a sprite. The image takes it but stays off, so putting on a skin
    // must not enable an image again.
    image.SetSkin(ImageSkinType::F2PLife);
    EXPECT_FALSE(image.IsEnabled());
    EXPECT_EQ(image.sprite, red.get());
}

TEST_F(SkinsTest, LettersOfALanguageGoWithIt) {
    auto& languages = Make<ROOT_LanguageManager>();
    auto& model = Make<Text>().object->Add<TextSkinTemplate>();
    model.textSkinTypes = {TextSkinType::Nickname};
    model.languageDependent = true;
    // Only Japanese has a variant here; English, used further down, has none.
    model.languageVariants = {{.language = CONSTANTS::SupportedLanguages::ja, .size = 20}};
    auto& config = Make<ROOT_UIConfig>();
    config.Init();
    auto& text = Make<SkinableText>();
    text.SetSkin(TextSkinType::Nickname);
    // The order matters: font and language are set first, then the config rereads its templates,
    // and only then does the text put its skin on again. Without the last two calls the text would
    // be checked against a look gathered for the earlier language.
    const auto speak = [&](CONSTANTS::SupportedLanguages language, const char* letters) {
        languages.LanguageFont = letters;
        CONSTANTS::SET_LANGUAGE(language);
        config.RefreshTemplates();
        text.UIGameSkin();
    };
    speak(CONSTANTS::SupportedLanguages::ja, "Kana");
    EXPECT_EQ(text.font, "Kana");
    // The same text object is used again, so this also checks that letters from the language
    // before don't stay behind.
    speak(CONSTANTS::SupportedLanguages::en, "");
    EXPECT_EQ(text.font, "");
}

}  // namespace
}  // namespace Root
