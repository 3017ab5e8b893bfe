#include <gmock/gmock.h>

#include <fmt/core.h>

int main(int count, char** words) {
    testing::InitGoogleMock(&count, words);
    const int result = RUN_ALL_TESTS();
    const testing::UnitTest& all = *testing::UnitTest::GetInstance();
    fmt::print("{} passed, {} failed\n", all.successful_test_count(), all.failed_test_count());
    return result;
}
