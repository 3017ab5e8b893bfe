#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>

namespace Root {

/// Named values that a state leaves for those after it. Plain numbers stay until the next state has been
/// initialised, unless they are constant; single-read ones go with the first reading.
class TransitionInformation {
public:
    void AddInformation(const std::string& name, float value, bool isConst = false);
    void AddConstInformation(const std::string& name, float value) { AddInformation(name, value, true); }
    void AddSingleReadInformation(const std::string& name, float value) { singleTime[name] = value; }
    void AddSingleTimeReadStringInformation(const std::string& name, const std::string& value) {
        singleTimeStrings[name] = value;
    }

    bool TryGetInformation(const std::string& name, float& value);
    bool TryGetStringInformation(const std::string& name, std::string& value);
    /// Flags are numbers above 0.
    bool Has(const std::string& name) {
        float value = 0;
        return TryGetInformation(name, value) && value > 0;
    }
    void Clear(bool withConst = false);

private:
    std::unordered_map<std::string, float> information;
    std::unordered_set<std::string> constantInformation;
    std::unordered_map<std::string, float> singleTime;
    std::unordered_map<std::string, std::string> singleTimeStrings;
};

}  // namespace Root
