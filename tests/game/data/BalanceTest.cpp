/*
 * Follows a balance value from the text in a table to the number the game reads. The first two
 * tests parse single texts; the others ask ROOT_BalanceManager, which combines table values, the
 * modifiers of the level and temporary ones. Genre plays the managers it asks for and is
 * registered in MechanicsConnector by SetUp(), together with small tables. The tests call
 * ResetParameters() after that, once the modifiers of the level are in place.
 */
#include <gmock/gmock.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/genre/IBalanceManager.h"
#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/sheets/BalanceSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/mechanics/BaseBalanceConfig.h"
#include "tests/game/PlainGenre.h"

namespace Root {
namespace {

TEST(BalanceParameterModifierTest, ReadsWhatItDoes) {
    // Each text is applied to 10. An "r" replaces the value, in either case and with or without a
    // space, and a bare number is added like one with a plus. The comma groups thousands here:
    // "1,000" gives 10 + 1000 = 1010. Where nothing can be read, only the answer of ParseValue()
    // is checked.
    const std::vector<std::tuple<std::string, bool, float>> cases{
        {"r5", true, 5},   {"R 5", true, 5}, {"*2", true, 20},   {"/4", true, 2.5F},
        {"+3", true, 13},  {"3", true, 13},  {"-3", true, 7},    {"1,000", true, 1010},
        {"1e1", true, 20}, {"r", false, 0},  {"word", false, 0}, {"", false, 0},
    };
    for (const auto& [text, isRead, result] : cases) {
        BalanceParameterModifier modifier("speed", "");
        ASSERT_EQ(modifier.ParseValue(text), isRead) << text;
        if (isRead) EXPECT_EQ(modifier.ApplyBalanceParameterModifier(10), result) << text;
    }
}

TEST(BalanceParameterTest, MeansANumberAndAFlag) {
    // Unlike in modifiers the comma is a decimal point here, so "1,5" is 1.5, while as a whole
    // number the same text is 0 and not 1. The flag does not follow the number: "0" and "no" are
    // true, and false takes "False", "f" or a blank.
    const std::vector<std::tuple<std::string, float, int, bool>> cases{
        {"1,5", 1.5F, 0, true}, {"7", 7, 7, true},  {"0", 0, 0, true}, {"False", 0, 0, false},
        {"f", 0, 0, false},     {" ", 0, 0, false}, {"no", 0, 0, true}};
    for (const auto& [text, number, whole, flag] : cases) {
        const BalanceParameter parameter("p", text);
        EXPECT_EQ(parameter.ValueF(), number) << text;
        EXPECT_EQ(parameter.ValueI(), whole) << text;
        EXPECT_EQ(parameter.ValueB(), flag) << text;
    }
}

class WaiterValues : public Common::MechanicValues {
    DESCRIBED(WaiterValues, Common::MechanicValues)
public:
    float walkSpeed = 2;
    float serveTime = 3;
    int unrelated = 1;
};
DESCRIBE(WaiterValues) {
    // The rows of the master values are matched with these names; a row without a field of its
    // name, such as "tip", lands in RestOfMasterValues.
    FIELDS(walkSpeed, serveTime, unrelated);
}

/// A genre that has nothing but its balance.
struct Genre : engine::Referable,
               Mechanics::IBalanceManager,
               Mechanics::PlainConfigManager,
               Mechanics::PlainLevelManager {
    engine::OrderedMap<std::string, BalanceParameter> parameters;
    std::shared_ptr<const ParametersModifiers> present;
    // Filled by a test before ResetParameters(), and handed out as shared, so the manager may keep
    // it.
    std::shared_ptr<ParametersModifiers> ofLevel = std::make_shared<ParametersModifiers>();
    engine::Ref<Mechanics::BaseBalanceConfig> config;

    engine::OrderedMap<std::string, BalanceParameter>& BalanceParameters() override { return parameters; }
    const ParametersModifiers* ObjectsParametersModifiers() const override { return present.get(); }
    void SetObjectsParametersModifiers(std::shared_ptr<const ParametersModifiers> modifiers) override {
        present = std::move(modifiers);
    }
    Mechanics::BaseBalanceConfig* BalanceConfig() const override { return config; }
    std::shared_ptr<const ParametersModifiers> LevelModifiers() const override { return ofLevel; }
};

struct Upgrade : PrioritizedParameterModifiers {
    // The empty object name makes the modifier apply to all objects. What ParseValue() answers is
    // dropped, so the text has to be a readable one.
    Upgrade(int priority, const std::string& text) : priority(priority) {
        TemporaryModifiers.emplace_back("walkSpeed", "").ParseValue(text);
    }
    int Priority() const override { return priority; }
    int priority;
};

class BalanceTest : public testing::Test {
protected:
    void SetUp() override {
        auto* const model = MechanicsConnector::GetMechanicsModel(MechanicsEnum::TIME_MANAGEMENT);
        model->BalanceManager = &genre;
        model->ConfigManager = &genre;
        model->LevelManager = &genre;
        model->ConfigSpreadsheet = std::make_shared<Mechanics::PlainConfigSpreadsheet>();
        model->ConfigSpreadsheet->masterValuesSheet = std::make_shared<MasterValuesSheet>();
        model->ConfigSpreadsheet->masterValuesSheet->Rows["walkSpeed"] = "4,5";
        // Cannot be read as a number, so serveTime has to keep the 3 from its declaration.
        model->ConfigSpreadsheet->masterValuesSheet->Rows["serveTime"] = "slow";
        model->ConfigSpreadsheet->masterValuesSheet->Rows["tip"] = "7";
        model->ConfigSpreadsheet->balanceSheet = std::make_shared<BalanceSheet>();
        model->ConfigSpreadsheet->balanceSheet->Rows["guests"] = {"guests", "5", "8", "12"};
        MechanicsConnector::SetCurrentMechanic(MechanicsEnum::TIME_MANAGEMENT);

        auto& object = engine::Object::Create("config");
        genre.config = &object.Add<Mechanics::BaseBalanceConfig>();
        genre.config->DefaultMechanicValues = &object.Add<WaiterValues>();
        // Needs the sheets and the config from above, as it copies the rows into the fields.
        Common::MechanicValues::SetDefaultValuesFromMasterValues(
            MechanicsEnum::TIME_MANAGEMENT, genre.config->DefaultMechanicValues, &genre.config->RestOfMasterValues);
    }
    // The model points to the genre, which is a member of this fixture and ends with it.
    void TearDown() override { MechanicsConnector::Clear(); }

    engine::World world;
    Genre genre;
    ROOT_BalanceManager& balance = engine::Object::Create("balance").Add<ROOT_BalanceManager>();
};

TEST_F(BalanceTest, ValuesComeFromTheGenreAndItsTables) {
    balance.ResetParameters();
    EXPECT_EQ(balance.GetValueFloat("walkSpeed", 0), 4.5F);
    EXPECT_EQ(balance.GetValueFloat("serveTime", 0), 3);
    EXPECT_EQ(balance.GetValueInt("tip", 0), 7);
    // The second of the three numbers in the row.
    EXPECT_EQ(balance.GetValueInt("guests", 0), 8);
    // The field holds 1, but no row names it, so the fallback of the caller counts.
    EXPECT_EQ(balance.GetValueInt("unrelated", 5), 5);
    EXPECT_TRUE(balance.GetValueBool("nothing", true));
    float value = 9;
    EXPECT_FALSE(balance.TryGetValue("nothing", value));
    // A failed try still writes: the 9 is gone.
    EXPECT_EQ(value, 0);
}

TEST_F(BalanceTest, ModifiersApplyInTheirOrderToThoseTheyAreFor) {
    BalanceParameterModifier forWaiter("walkSpeed", "waiter");
    forWaiter.ParseValue("r7");
    BalanceParameterModifier forAll("walkSpeed", "");
    forAll.ParseValue("+1");
    (*genre.ofLevel)["walkSpeed"] = {{"waiter", forWaiter}, {"", forAll}};
    balance.ResetParameters();
    // Asked without an object, the value gets the level's modifier for the empty name: 4.5 + 1 =
    // 5.5. A cook has no entry and stays at 4.5, so that modifier is not passed on to named
    // objects.
    EXPECT_EQ(balance.GetValueFloat("walkSpeed", 0), 5.5F);
    EXPECT_EQ(balance.GetValueForObject("walkSpeed", "cook"), 4.5F);
    EXPECT_TRUE(balance.HasModifierForObject("walkSpeed", "waiter"));

    const ROOT_BalanceManager::Modifier faster = balance.AddTemporaryModifier("1", "walkSpeed", "");
    // A temporary modifier for the empty name does reach the waiter: replaced by 7, plus 1, makes
    // 8. The factor 2 in the next call doubles that to 16.
    EXPECT_EQ(balance.GetValueForObject("walkSpeed", "waiter"), 8);
    EXPECT_EQ(balance.GetValueForObject("walkSpeed", "waiter", 2, true, false), 16);
    balance.AddPrioritizeTemporaryModifierObject(std::make_shared<Upgrade>(5, "+3"));
    balance.AddPrioritizeTemporaryModifierObject(std::make_shared<Upgrade>(1, "*2"));
    // The lower priority goes first, whatever the order of adding: (7 + 1) * 2 + 3 = 19, where the
    // other order would give 22. Without the added 1 it is 7 * 2 + 3 = 17.
    EXPECT_EQ(balance.GetValueForObject("walkSpeed", "waiter"), 19);
    balance.RemoveTemporaryModifier(faster);
    EXPECT_EQ(balance.GetValueForObject("walkSpeed", "waiter"), 17);
    EXPECT_EQ(balance.AddTemporaryModifier("quick", "walkSpeed", ""), nullptr);

    balance.ResetParameters();
    balance.AddTemporaryModifier("*2", "unknown", "");
    // For a name in no table the fallback is what the modifiers work on.
    EXPECT_EQ(balance.GetValueFloat("unknown", 10), 20);
    balance.RemoveTemporaryModifer("unknown", "");
    balance.AddTemporaryModifier("/0", "unknown", "");
    // 10 / 0 is infinite and ends at the largest int, while 0 / 0 is not a number and becomes 0.
    EXPECT_EQ(balance.GetValueInt("unknown", 10), std::numeric_limits<int>::max());
    EXPECT_EQ(balance.GetValueInt("unknown", 0), 0);
    EXPECT_EQ(balance.GetValueUnsignedInt("other", 5), 5U);
    balance.AddTemporaryModifier("-6", "other", "");
    // 5 - 6 = -1 wraps round to 2^32 - 1 and is not held at 0.
    EXPECT_EQ(balance.GetValueUnsignedInt("other", 5), 4294967295U);
}

}  // namespace
}  // namespace Root
