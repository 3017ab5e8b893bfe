/*
 * Checks that a text survives packing and unpacking, that damaged or malformed input yields no
 * text, and that the converter recognises only the blob it made last.
 */
#include <gtest/gtest.h>

#include "game/profile/ZipConverter.h"

namespace Assets::Root::SaveSystem {
namespace {

TEST(ZipConverterTest, ATextComesBackWholeOrNotAtAll) {
    ZipConverter converter;
    for (const std::string& text : {std::string(), std::string("Lantern 🏮"), std::string(100'000, 'a')}) {
        const auto blob = converter.ConvertStringToZip(text);
        ASSERT_TRUE(blob);
        EXPECT_EQ(converter.ConvertZipToString(*blob), text);
        EXPECT_TRUE(converter.CheckSaveOnDatabase(*blob));
    }
    const ZipConverter::Bytes blob = *converter.ConvertStringToZip("tea");
    ZipConverter::Bytes damaged = blob;
    for (const std::size_t at : {std::size_t{3}, damaged.size() - 1}) {
        // Starting from the intact blob each time keeps the damage to a single flipped bit.
        damaged = blob;
        damaged[at] ^= 1U;
        EXPECT_FALSE(converter.ConvertZipToString(damaged));
    }
    converter.ConvertStringToZip("coffee");
    EXPECT_FALSE(converter.CheckSaveOnDatabase(blob)) << "it is another text's";
    EXPECT_FALSE(ZipConverter().CheckSaveOnDatabase(blob)) << "nothing was sent";
    // The third list has a number too large for a byte, which must be refused and not cut down.
    for (const char* list : {"[1, 2, 3]", "{}", "[300,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0]", "\"text\""})
        EXPECT_FALSE(converter.ConvertZipToString(engine::Json::parse(list)));
}

}  // namespace
}  // namespace Assets::Root::SaveSystem
