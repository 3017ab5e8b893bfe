#pragma once

#include <string>

namespace Root {

/// One tunable value by name. It is kept as text; what it means as a number or a flag is worked out once.
class BalanceParameter {
public:
    BalanceParameter() = default;
    BalanceParameter(std::string name, std::string value);

    const std::string& Name() const { return name; }
    void SetValue(std::string value);
    const std::string& ValueS() const { return value; }
    float ValueF() const { return valueFloat; }  ///< 0 for what is no number
    int ValueI() const { return valueInt; }      ///< 0 for what is no whole number
    bool ValueB() const { return valueBool; }    ///< false for nothing, "f" and "false"; "0" is true

private:
    std::string name;
    std::string value;
    float valueFloat = 0;
    int valueInt = 0;
    bool valueBool = false;
};

}  // namespace Root
