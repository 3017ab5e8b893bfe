#pragma once

#include <string>
#include <string_view>

namespace Root {

/// Something that has to hold for a lesson to begin: "levComp(1_1)" in its table. A condition is a test with what
/// stands in the parentheses, and is asked at the moment when the lesson could begin.
struct TutorialCondition {
    using Test = bool (*)(const std::string& argument);

    Test test;
    std::string argument;

    bool Check() const { return test(argument); }

    /// Those that every table knows; none for another word.
    static Test FindTest(std::string_view word);
};

}  // namespace Root
