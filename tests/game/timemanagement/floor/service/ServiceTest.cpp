/*
 * Plays service on the floor by taps and keys and checks the results: Marit's plan and tray,
 * cooking stations with their stocks, the helper Jorn, key selection, the cook book, and how
 * guests are served and pay. Begin starts an evening, and At finds a component by its object's
 * name. Tap only adds to the plan, so it suits tests that look in midway, while Do is used where
 * the work must be finished before the next check. Many tests change recipes, speeds or item types
 * on the live objects after Begin, since those come with the level.
 */
#include <gmock/gmock.h>

#include "engine/collide/Collider.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Search.h"
#include "engine/ui/Image.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/sheets/ROOT_UpgradesSheet.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/walking/ROOT_PathTarget.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/ServedGoods.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/CookBook.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/SelectablePlace.h"
#include "game/timemanagement/floor/service/ServingTray.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_OperativeHome.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/floor/things/HiddenObject.h"
#include "game/timemanagement/floor/things/Stageable.h"
#include "game/timemanagement/goals/StageObjectives.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/ItemView.h"
#include "game/timemanagement/ui/TM_IngameMenu.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerController.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"
#include "tests/game/timemanagement/FloorGame.h"

namespace TimeManagement {
namespace {

using Root::Managers;
using testing::ElementsAre;
using State = ItemCooker::State;

using ServiceTest = FloorGame;

// The tray already shows goods that are only planned. The first green tea goes into the lantern
// tea, which is why four promised goods end as three in hand.
TEST_F(ServiceTest, OnePlanIsWorkedInTheOrderOfTheTaps) {
    Begin("1_5");
    // Must come before the taps, so that no arrival is missed.
    NoteWhereMaritComes();
    for (const char* const place : {"green_tea", "lantern_tea", "sesame_bun", "green_tea"}) Tap(place);
    EXPECT_THAT(Tray(), ElementsAre("green_tea", "lantern_tea", "sesame_bun", "green_tea")) << "all is promised";
    AwaitRest();
    EXPECT_THAT(reached, ElementsAre("green_tea", "lantern_tea", "sesame_bun", "green_tea"));
    EXPECT_THAT(Tray(), ElementsAre("lantern_tea", "sesame_bun", "green_tea"));
}

TEST_F(ServiceTest, FullHandsTakeNothingMoreButCanStillMakeSomethingOfWhatTheyHold) {
    Begin("1_5");
    Marit().SetInventorySize(2);
    int complaints = 0;
    TM_Managers::EventManager()->InventoryFull.Connect(&Marit(), [&] { ++complaints; });
    // The third good finds both places taken, which gives one complaint and leaves the tray as it
    // was.
    Do({"green_tea", "sesame_bun", "plum_cake"});
    EXPECT_EQ(complaints, 1);
    EXPECT_THAT(Tray(), ElementsAre("green_tea", "sesame_bun"));
    // Lantern tea uses up the green tea she holds, so its place is free again and the limit of 2
    // is kept.
    Do({"lantern_tea"});
    EXPECT_THAT(Tray(), ElementsAre("sesame_bun", "lantern_tea"));
}

// The kettle is visited twice, once to start the soup and once to fetch it. With one place in hand
// and a green tea in it, the fetching fails until the inventory grows to 2.
TEST_F(ServiceTest, SoupTakesALogAndWaitsForHandsThatAreFree) {
    Begin("1_6");
    const auto& kettle = At<ItemCooker>("soup_kettle");
    const auto& logs = At<TM_Stocker>("soup_kettle");
    Marit().SetInventorySize(1);
    Tap("soup_kettle");
    EXPECT_THAT(Tray(), ElementsAre()) << "this visit brings no soup yet";
    Do({"green_tea"});
    EXPECT_EQ(logs.Count(), 2);
    EXPECT_EQ(kettle.CurrentState(), State::Cooking);
    Await([&] { return kettle.CurrentState() == State::Done; });
    // A visit with full hands must neither lose the soup nor start the kettle anew.
    Do({"soup_kettle"});
    EXPECT_THAT(Tray(), ElementsAre("green_tea"));
    EXPECT_EQ(kettle.CurrentState(), State::Done) << "the soup is still there";
    Marit().SetInventorySize(2);
    Do({"soup_kettle"});
    EXPECT_THAT(Tray(), ElementsAre("green_tea", "soup_bowl"));
    // Taking the soup is what frees the kettle for the next one.
    EXPECT_EQ(kettle.CurrentState(), State::Idle);
}

TEST_F(ServiceTest, AnUpgradeMayBeMeantForAPicture) {
    Begin("1_2");
    // The upgrade names the path of the sprite that the place shows, not the name of its object.
    const std::string picture = At<engine::SpriteRenderer>("green_tea").sprite->Path();
    Managers::UpgradesManager()->CurrentLocationItemUpgradesSheetData["workTime"].push_back(
        {.upgradeType = "workTime", .itemToUpgrade = picture, .value = "+60"});
    Tap("green_tea");
    // With 60 added to the work time she must still be at it after all these steps.
    Step(1200);
    EXPECT_TRUE(Marit().IsBusy);
}

TEST_F(ServiceTest, WithoutLogsNothingCooksUntilSomeAreFetched) {
    Begin("1_6");
    auto& logs = At<TM_Stocker>("soup_kettle");
    // The kettle's stock sits on the same object as its cooker, so emptying it takes away what the
    // next soup would use.
    logs.SetCounter(0);
    Do({"soup_kettle"});
    EXPECT_EQ(At<ItemCooker>("soup_kettle").CurrentState(), State::Idle);
    // Fetching more often than needed does no harm, as the count ends at MaxCount.
    Do({"firewood", "firewood", "firewood", "firewood"});
    EXPECT_EQ(logs.Count(), logs.MaxCount());
    Do({"soup_kettle"});
    EXPECT_EQ(At<ItemCooker>("soup_kettle").CurrentState(), State::Cooking);
}

TEST_F(ServiceTest, PiesBurnUnlessSomebodyIsOnTheWay) {
    Begin("1_7");
    auto& oven = At<ItemCooker>("oven");
    std::vector<State> states;
    // Connected before the first visit, so that the list begins with Cooking.
    TM_Managers::EventManager()->CookerChangeState.Connect(
        &oven, [&](ItemCooker*, State state, const TM_CookerRecipe*) { states.push_back(state); });
    Do({"oven"});
    // Nobody comes for the first pie. It passes through every state, and the oven goes back to
    // Idle by itself without putting anything on the tray.
    Await([&] { return oven.CurrentState() == State::Idle; });
    EXPECT_THAT(states, ElementsAre(State::Cooking, State::Done, State::BeforeBurned, State::Burned, State::Idle));
    EXPECT_THAT(Tray(), ElementsAre());
    Do({"oven"});
    Await([&] { return oven.CurrentState() == State::BeforeBurned; });
    // Slows Marit down, so that her way to the oven would outlast the time left before the pie
    // burns. That she is coming has to hold off the burning.
    Balance("operativeGameplaySpeed", 0.1F);
    Do({"oven"});
    EXPECT_THAT(Tray(), ElementsAre("fish_pie"));
}

TEST_F(ServiceTest, JornWipesTablesFetchesForMaritAndFillsLampsMeanwhile) {
    Begin("1_10");
    const auto& speaker = At<Root::BubbleSpeaker>("Table1");
    // Remembers where the bubble hangs while a guest sits there. A dirty table moves that point,
    // and wiping must put it back.
    const Ref<Object> overGuest = speaker.bubblePointTransform;
    At<TM_OrderTarget>("Table1").SetDirty(true);
    EXPECT_NE(speaker.bubblePointTransform, overGuest);
    // Both taps are for Jorn: he wipes the table and brings the skewer to Marit's tray, while she
    // is already at rest with the table still dirty.
    Do({"Table1", "skewer"});
    EXPECT_TRUE(At<TM_OrderTarget>("Table1").IsDirty) << "that isn't Marit's work";
    AwaitRest(Jorn());
    EXPECT_FALSE(At<TM_OrderTarget>("Table1").IsDirty);
    EXPECT_EQ(speaker.bubblePointTransform, overGuest) << "it would hide the next guest";
    EXPECT_THAT(Tray(), ElementsAre("skewer"));

    // The tests below tap Lamp1 by name and read this front entry, so both must be the same lamp.
    TM_ProgressPoint& lamp = *TM_Managers::LevelManager()->ProgressPoints.front();
    lamp.Toggle(true);
    Tap("Lamp1");
    // Lets him get well into the lamp before the skewer calls him away, so there is progress to
    // lose.
    Await([&] { return lamp.Progress() > 0.3F; });
    Tap("skewer");
    Await([] { return Tray().size() == 2; });
    // The next tap has to reach him on his way home, when he has a target but no work.
    Await([] { return Jorn().CurrTarget() == &At<OperativeTarget>("HelpersCorner"); });
    Tap("Lamp1");
    EXPECT_EQ(Jorn().CurrTarget(), &lamp) << "on his way home he turns round at once";
    EXPECT_GT(lamp.Progress(), 0.3F) << "what was done stays";
    // A reference to the renderer's sprite, so the check after the lamp is full sees the new
    // picture.
    const auto& look = lamp.object->Need<engine::SpriteRenderer>().sprite;
    const auto& stages = lamp.object->Need<Stageable>().stages;
    // A lamp left half done shows its first stage, although its progress stays above 0.3.
    EXPECT_EQ(look, stages.front().stageSprite) << "nobody takes it for one that burns";
    Await([&] { return lamp.Progress() >= 1; });
    AwaitRest(Jorn());
    EXPECT_EQ(look, stages.back().stageSprite);

    // Without a node no path leads to his corner. He must still count as resting, or AwaitRest
    // would never return.
    At<OperativeTarget>("HelpersCorner").node = nullptr;
    Do({"skewer"});
    AwaitRest(Jorn());
    EXPECT_EQ(Tray().size(), 3U) << "without a way home he rests on the spot";
}

TEST_F(ServiceTest, KeysChooseAPlaceAndThenUseIt) {
    Begin("1_2");
    const Root::ROOT_InputManager& input = *Managers::InputManager();
    // Keys are tried only after the hold on input has gone from the screen.
    Await([] { return !Root::InputHold::OnScreen(); });
    Press(engine::Key::Right);
    ASSERT_TRUE(input.SelectedBy(0)) << "the first one only shows where the player is";
    // Set by hand, so that the next step to the right starts from a known place.
    Managers::InputManager()->SetSelectableObject(&At<SelectablePlace>("green_tea"));
    Press(engine::Key::Right);
    EXPECT_EQ(input.SelectedBy(0)->object->Name(), "sesame_bun");
    Press(engine::Key::Space);
    AwaitRest();
    EXPECT_THAT(Tray(), ElementsAre("sesame_bun"));
    Step(60);  // until it has flown there
    // Selects the good in the inventory view. Using it there takes it off the tray.
    Managers::InputManager()->SetSelectableObject(
        InventoryView::Shown()->itemViews.front()->object->Get<Root::SelectableObject>());
    Press(engine::Key::Space);
    Await([] { return Tray().empty(); });
}

// Runs two evenings in one game. The first is left with the menu button selected, so the second
// shows whether the keys start on the floor again and not in the menu.
TEST_F(ServiceTest, KeysBeginOnTheFloorInEachEvening) {
    for (const char* const evening : {"1_2", "1_3"}) {
        Begin(evening);
        Await([] { return !Root::InputHold::OnScreen(); });
        Press(engine::Key::Right);
        const Root::SelectableObject* const first = Managers::InputManager()->SelectedBy(0);
        ASSERT_TRUE(first);
        EXPECT_TRUE(first->object->Get<SelectablePlace>()) << first->object->Name() << " in " << evening;
        engine::Button& wayOut = *TM_Managers::UIManager()->CurrentHUD()->menuButton;
        // Puts the selection on the HUD, which is where it would stay if the next evening did not
        // begin afresh.
        Managers::InputManager()->SetSelectableObject(wayOut.object->Get<Root::SelectableObject>());
        wayOut.Click();
        Step(60);
    }
}

TEST_F(ServiceTest, KeysAlsoFindWhatLiesHidden) {
    // Connected before Begin, so that the spoon is already there when the evening's content is
    // ready.
    Managers::EventManager()->ContentLoaded.Connect(nullptr, [](const std::string&) {
        const Vector2 tea = engine::FindObject("green_tea")->transform.WorldPosition();
        Object& spoon = Object::Create("Spoon");
        // Close to the tea, up and to the right, so that one press of Right from the tea reaches
        // the spoon before the bun, which the same press finds in an evening without it.
        spoon.transform.SetWorldPosition(tea + Vector2{0.8F, 0.5F});
        spoon.Add<engine::BoxCollider>();
        spoon.Add<Root::ROOT_ClickCallback>();
        spoon.Add<Root::HiddenObject>();
    });
    std::string found;
    Managers::EventManager()->HiddenObjectFound.Connect(
        nullptr, [&found](Root::Subject<Root::HiddenObject> hidden) { found = hidden.object->Name(); });
    Begin("1_2");
    Await([] { return !Root::InputHold::OnScreen(); });
    Press(engine::Key::Right);
    Managers::InputManager()->SetSelectableObject(&At<SelectablePlace>("green_tea"));
    Press(engine::Key::Right);
    // Using the selection must count as a click on the hidden object and report it as found.
    Press(engine::Key::Space);
    EXPECT_EQ(found, "Spoon");
}

TEST_F(ServiceTest, TheCookBookKnowsWhatTheStationsMake) {
    Begin("1_10");
    CookBook& book = At<CookBook>("CookBook");
    ASSERT_TRUE(book.IsValid());
    const TimeManagement::ItemCatalogue& stations = TM_Managers::LevelManager()->ItemCatalogue();
    std::vector<std::string> withTea;
    for (const CookBook::RecipesGroup& group : book.recipesForLocation) {
        for (const CookBook::NewRecipe& recipe : group.recipes) {
            const std::string& name = recipe.output->object->Name();
            // The search also looks at what goes into a recipe, so lantern tea is found by the
            // green tea it is made of.
            if (recipe.AnyItemContainsSearchKey("green")) withTea.push_back(name);
            // The book may hold goods that this evening doesn't offer. Only those on offer need a
            // station that makes them.
            if (TM_Managers::LevelManager()->IsItemAvailable(name))
                EXPECT_TRUE(stations.TryGetItemMakersFor(recipe.output)) << name;
        }
    }
    EXPECT_THAT(withTea, ElementsAre("green_tea", "lantern_tea"));
    CookBook::NewRecipe& tea = book.recipesForLocation.front().recipes.front();
    tea.inputs = {tea.output};
    EXPECT_FALSE(book.IsValid()) << "nothing is made of itself";
    // This also removes the recipe that is made of itself, so the second refusal comes from the
    // empty group alone. The reference tea must not be used after this.
    book.recipesForLocation.front().recipes.clear();
    EXPECT_FALSE(book.IsValid()) << "a group needs recipes";
}

TEST_F(ServiceTest, ACookerCanHoldItsWorkerUntilTheMealIsTakenOut) {
    Begin("1_7");
    auto& oven = At<ItemCooker>("oven");
    // Has to be set before the visit. She then comes to the oven a second time to take the pie out
    // before she goes on to the tea, although the oven was tapped only once.
    oven.holdOperativeForCooking = true;
    NoteWhereMaritComes();
    Do({"oven", "green_tea"});
    EXPECT_THAT(reached, ElementsAre("oven", "oven", "green_tea"));

    // A meal that flies out by itself needs nobody any more
    reached.clear();
    At<Item>("fish_pie").Type = Item::ItemType::AutoServe;
    Do({"oven", "green_tea"});
    EXPECT_THAT(reached, ElementsAre("oven", "green_tea"));
}

TEST_F(ServiceTest, WorkThatWasBrokenOffDoesNotBlockItsPlaceInTheNextRun) {
    Begin("1_2");
    const auto& samovar = At<OperativeTarget>("green_tea");
    Tap("green_tea");
    Await([&] { return samovar.IsWorking(); });
    // Stops the work in its middle, so nothing that would follow its end can run. Init of the next
    // run has to free the samovar.
    Managers::LevelLauncher()->ClearGameplayCoroutines();
    TM_Managers::LevelManager()->Init(nullptr);
    EXPECT_FALSE(samovar.IsWorking());
}

TEST_F(ServiceTest, GuestsOfAPlannedPlaceGlowUntilTheyGetUp) {
    Begin("1_2");
    TM_Customer& guest = AwaitOrderAt("Sofa");
    const auto* const figure = guest.object->GetBelow<engine::Figure>();
    // Keeps Marit on her way long enough for the glow to rise and for the guest to leave before
    // she arrives.
    Balance("operativeGameplaySpeed", 0.1F);
    Tap("Sofa");
    Await([&] { return figure->fill.a > 0.1F; });
    guest.MakeRoom();
    Step(10);
    // The glow must be gone altogether, not just fading, though Marit still has the sofa in her
    // plan.
    EXPECT_EQ(figure->fill.a, 0);
}

TEST_F(ServiceTest, GoodsAreHandedOverFromTheTrayOnWhichTheyAreCarried) {
    Begin("1_2");
    AwaitOrderAt("Sofa");
    const auto& tray = Marit().object->Need<ServingTray>();
    // Compares sprites, since a tray spot shows a good only by its picture.
    const auto isOnTray = [&](const Sprite* good) {
        return std::ranges::any_of(tray.spots, [good](const auto& spot) { return spot->sprite == good; });
    };
    const Sprite* const tea = At<Item>("green_tea").InventorySprite();
    Do({"green_tea"});
    // Gives the cup time to reach the tray.
    Step(30);
    EXPECT_TRUE(isOnTray(tea));

    const engine::SpriteRenderer& cup = *At<ServedGoods>("SofaGoods").spots.front();
    // Read before serving, because the renderer itself is moved for the flight and returns to this
    // spot.
    const Vector2 place = cup.object->transform.WorldPosition();
    Tap("Sofa");
    // Catches the moment when the tea has just appeared at the guest's goods. It must start far
    // from its place and arrive within the next 30 steps.
    Await([&] { return cup.sprite == tea; });
    EXPECT_GT(engine::Distance(cup.object->transform.WorldPosition(), place), 0.5F) << "it comes from her";
    Step(30);
    EXPECT_LT(engine::Distance(cup.object->transform.WorldPosition(), place), 0.01F);
    EXPECT_FALSE(isOnTray(tea));
}

TEST_F(ServiceTest, AHomeIsFoundByItsNameToo) {
    Begin("1_9");
    Object& corner = *engine::FindObject("HelpersCorner");
    // With the component gone, only the object's name can tell that this is the helper's home.
    corner.Need<TM_OperativeHome>().Destroy();
    corner.SetName("Helper1 Home");
    Tap("skewer");
    // He may have no target between two ways, so that is checked first.
    Await([&] { return Jorn().CurrTarget() && Jorn().CurrTarget()->object == &corner; });
}

TEST_F(ServiceTest, WhoHasSeveralHomesStaysAtTheOneWhereTheyHaveCome) {
    Begin("1_9");
    // Gives Jorn three more homes. If he chose anew after each arrival, he would walk from one to
    // the next for ever.
    for (const char* const place : {"green_tea", "soup_kettle", "CashDesk"})
        Floor::Now()->AddHomeToRole(OperativeRole::Helper1, &engine::FindObject(place)->Add<TM_OperativeHome>());
    int ways = 0;
    // The event reports every walker, so only Jorn's own arrivals are counted.
    Managers::EventManager()->PathWalkerReachedTarget.Connect(
        &Jorn(), [&](const Root::ROOT_PathWalker* walker, auto) { ways += walker == &Jorn() ? 1 : 0; });
    Tap("skewer");
    // Long enough for further ways to show up, if there were any.
    Step(1800);
    EXPECT_EQ(ways, 2) << "there and home";
}

TEST_F(ServiceTest, AWishIsTappedAndNotTheDeskBehindIt) {
    Begin("1_2");
    const TM_Customer& guest = AwaitOrderAt("Sofa");
    Step(60);
    const auto area = guest.Bubble()->object->Need<engine::Collider>().WorldBounds();
    // Without this overlap the tap below would prove nothing.
    ASSERT_TRUE(area.Overlaps(At<engine::Collider>("CashDesk").WorldBounds()));
    Object* tapped = nullptr;
    // Taps the middle of the bubble's upper edge, and the bubble has to win over the desk.
    Root::ROOT_PlayerController::TryGetTargetGameObject({area.Center().x, area.max.y}, tapped);
    EXPECT_EQ(tapped, guest.Bubble()->object);
}

TEST_F(ServiceTest, SomeWishesNeedNothingInHand) {
    Begin("1_2");
    const TM_Customer& guest = AwaitOrderAt("Sofa");
    // Makes the tea a wish that is met by the visit itself. Only the bun has to be fetched, and
    // both are settled in one visit to the sofa.
    At<Item>("green_tea").Type = engine::EnumFrom<Item::ItemType>("Service").value();
    Do({"sesame_bun", "Sofa"});
    Await([&] { return guest.Order()->Success; });
    EXPECT_THAT(Tray(), ElementsAre()) << "what was needed beside it is served too";
}

TEST_F(ServiceTest, TwoGoodsOfOneVisitAreServedTogether) {
    Begin("1_2");
    TM_Customer& guest = AwaitOrderAt("Sofa");
    Item& bun = At<Item>("sesame_bun");
    // Two recipes with the same output, so one visit to the station brings two buns.
    At<ItemMaker>("sesame_bun").recipes = {{.output = bun}, {.output = bun}};
    // The same item stands twice in the order. Both entries must find a bun of their own, or only
    // one would be served.
    guest.Order()->itemsLeft = {&bun, &bun};
    Do({"sesame_bun"});
    EXPECT_EQ(guest.Order()->GetItemsToServe(Marit()).size(), 2U);
}

TEST_F(ServiceTest, ATapOnThePurseOfSomebodyInTheLineMeansTheDesk) {
    Begin("1_2");
    TM_Customer& guest = AwaitOrderAt("Sofa");
    guest.Start(guest.Order()->Serve(&Marit(), guest.Order()->itemsLeft));
    // The bubble may come later than the action, and it is dereferenced right after this.
    Await([&] { return guest.CurrentAction() == TM_Customer::Action::Checkout && guest.Bubble(); });
    // The tap goes to the bubble, not to the desk, and Marit must still go and take the payment.
    TM_PlayerController::CallMouseEvent(*guest.Bubble()->object, Root::ActionButtonEventType::ButtonDown, 0);
    AwaitRest();
    EXPECT_TRUE(guest.Paid());
}

TEST_F(ServiceTest, WhoPaysAtTheirPlaceIsNotSentToTheDesk) {
    Begin("1_2");
    TM_Customer& guest = AwaitOrderAt("Sofa");
    // Set before the order is served, so that it already holds when the guest turns to paying.
    At<TM_OrderTarget>("Sofa").paymentType = TM_OrderTarget::PaymentType::Here;
    guest.Start(guest.Order()->Serve(&Marit(), guest.Order()->itemsLeft));
    Await([&] { return guest.CurrentAction() == TM_Customer::Action::Checkout; });
    // The visit is made to the sofa itself; nobody goes to the desk in this test.
    Do({"Sofa"});
    EXPECT_TRUE(guest.Paid());
}

TEST_F(ServiceTest, WithoutWhatCleansItAPlaceStaysAsItIs) {
    Begin("1_9");
    auto& table = At<TM_OrderTarget>("Table1");
    // The table now needs a skewer to be cleaned, and nobody has one.
    table.cleaningItems = {At<Item>("skewer")};
    // If the cleaning went through all the same, the table would vanish, which the lookup below
    // would notice.
    At<TM_ServicePoint>("Table1").destroyAfterClean = true;
    table.SetDirty(true);
    // The helper isn't there from the start, and AwaitRest needs him.
    Await([] { return TM_Managers::LevelManager()->GetOperativeByRole(OperativeRole::Helper1); });
    Tap("Table1");
    AwaitRest(Jorn());
    Step();
    EXPECT_TRUE(engine::FindObject("Table1"));
    EXPECT_TRUE(table.IsDirty);
}

/// Each of these once kept a guest or a worker waiting for ever.
TEST_F(ServiceTest, NobodyIsForgotten) {
    // Runs several broken visits one after the other on the same guest. After each of them her
    // patience must be able to drop again, since a guest whose patience stands still would wait
    // without end.
    Begin("1_2");
    TM_Customer& guest = AwaitOrderAt("Sofa");
    // The goods are thrown away while they are served
    Do({"green_tea"});
    Tap("Sofa");
    Await([&] { return guest.HasItemNeededForOrder(); });
    // Takes the tea away after the guest has been told that it is coming.
    Marit().RemoveInventoryItem(guest.Order()->itemsLeft.front(), -1);
    AwaitRest();
    Await([&] { return !guest.HasItemNeededForOrder(); });
    EXPECT_TRUE(guest.patience.SatisfactionDropAllowed());
    // The place is planned once more while it is refused
    Tap("Sofa");
    Await([&] { return guest.patience.SatisfactionDropAllowed(); });
    // This plan falls into the refusal of the visit before, and it must not stay in the schedule.
    Tap("Sofa");
    AwaitRest();
    EXPECT_FALSE(Marit().HasyAnyTargetInSchedule());
    EXPECT_TRUE(guest.patience.SatisfactionDropAllowed());
    // No way leads there
    const Ref<Root::ROOT_MovementGraphNode> before = std::exchange(At<OperativeTarget>("Sofa").node, nullptr);
    Do({"Sofa"});
    EXPECT_TRUE(guest.patience.SatisfactionDropAllowed());
    // Put back, or the last case would fail for want of a path and not test the missing animation.
    At<OperativeTarget>("Sofa").node = before;
    // Nobody shakes the head here
    At<OperativeTarget>("Sofa").noAnimationDisabler = true;
    Do({"Sofa"});
    EXPECT_TRUE(guest.patience.SatisfactionDropAllowed());
}

TEST_F(ServiceTest, OneBarCanShowHowFarAllLongTasksHaveCome) {
    Begin("1_10");
    using Goal = SideObjectiveFillNProgressBars;
    // The cast to a reference throws if this evening's side objective is of another kind, so the
    // test stops here and doesn't go on with a wrong goal.
    auto& goal = dynamic_cast<Goal&>(*TM_Managers::GameplayCore()->CurrentSideObjective());
    goal.progressDisplayType = Goal::ProgressDisplayType::Continous;
    const auto& first = At<TM_ProgressPoint>("Lamp1");
    const auto& second = At<TM_ProgressPoint>("Lamp2");
    Tap("Lamp1");
    // Leaves the first lamp begun but unfinished, so the bar has a part to add.
    Await([&] { return first.Progress() > 0.5F; });
    Tap("Lamp2");
    Await([&] { return second.Progress() >= 1; });
    // One more step lets the goal and its bar take in the lamp that has just become full.
    Step();
    EXPECT_EQ(goal.Count(), 1);
    const float shown = TM_Managers::UIManager()->InGameMenu()->Objectives()->progressBar->fillAmount;
    // Unfinished lamps count with their share: with 0.6 and 1 the bar stands at 1.6 / 4 = 0.4,
    // although only one lamp is counted as done.
    EXPECT_FLOAT_EQ(shown, (first.Progress() + second.Progress()) / 4);
}

}  // namespace
}  // namespace TimeManagement
