#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Small values by name that outlive the application: the language, the last profile. They are written with
/// Save and when the application ends. A broken file is set aside, and everything has its default.
class Preferences {
public:
    static bool Has(std::string_view name);
    static std::string GetText(std::string_view name, std::string_view otherwise = "");
    static int GetInt(std::string_view name, int otherwise = 0);
    static void SetText(std::string_view name, std::string_view value);
    static void SetInt(std::string_view name, int value);
    static void Delete(std::string_view name);
    static void DeleteAll();
    static bool Save();
    /// The same beside the frame.
    static void SaveLater();
    /// Reads the file again, after the persistent folder has moved.
    static void Load();
};

}  // namespace engine
