#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// A regular expression. Letters are those of any script, in either case. A bad one is logged, and found nowhere.
class Pattern {
public:
    explicit Pattern(const char* expression);

    struct Match {
        std::string whole;
        std::string group;  ///< what the first pair of parentheses holds
    };
    /// The first one; false when there is none.
    bool Find(const std::string& text, Match& match) const;
    /// Puts something else in the place of each match.
    std::string Replace(const std::string& text, const std::function<std::string(const Match&)>& replacement) const;

private:
    struct Compiled;
    std::shared_ptr<const Compiled> compiled;
};

}  // namespace engine
