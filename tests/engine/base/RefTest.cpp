/*
 * Checks that a Ref notices the end of its target, tells a lost target from one it never had, and
 * doesn't follow the target's value into copies.
 */
#include <gtest/gtest.h>

#include <memory>
#include <stdexcept>

#include "engine/base/Ref.h"

namespace engine {
namespace {

struct Lamp {
    virtual ~Lamp() = default;
    int light = 7;
};
struct Boat : Referable {
    int crew = 3;
};
struct LampBoat : Boat, Lamp {};

TEST(RefTest, ReadsNoneOnceItsTargetIsGoneAndNeverTheNextOneInItsPlace) {
    auto boat = std::make_unique<LampBoat>();
    const Ref<Boat> asBoat = boat.get();
    const Ref<Lamp> asLamp = boat.get();  // an interface knows nothing of references
    EXPECT_EQ(asBoat->crew, 3);
    EXPECT_EQ(asLamp->light, 7);
    EXPECT_EQ(Ref<Boat>(Ref<LampBoat>(boat.get())), asBoat);

    boat.reset();
    const LampBoat next;  // takes over the number, perhaps the memory too
    // Had the references gone by the number or the address alone, next could pass for the boat
    // that is gone.
    EXPECT_EQ(asBoat, nullptr);
    EXPECT_FALSE(asLamp);
    EXPECT_TRUE(asBoat.IsLost());
    EXPECT_FALSE(Ref<Boat>().IsLost()) << "it never had a target";
}

TEST(RefTest, ToUseWhatIsNotThereIsAnExceptionThatNamesIt) {
    const Ref<Boat> none;
    try {
        none->crew = 4;
        FAIL();
    } catch (const std::logic_error& mistake) {
        EXPECT_STREQ(mistake.what(), "there is no Boat to use here");
    }
}

TEST(RefTest, CopiesAreSomebodyElse) {
    auto boat = std::make_unique<Boat>();
    Boat copy = *boat;
    const Ref<Boat> toOriginal = boat.get();
    const Ref<Boat> toCopy = copy;
    // Assigned after toCopy was made: if assignment took over the original's identity, toCopy
    // would be lost together with boat below.
    copy = *boat;
    boat.reset();
    EXPECT_FALSE(toOriginal);
    EXPECT_EQ(toCopy, &copy);
}

}  // namespace
}  // namespace engine
