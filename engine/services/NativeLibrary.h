#pragma once

#include <filesystem>

namespace engine {

/// A library of another house in the device's own code, which is opened with the first call to it and stays open:
/// its threads may live on. To call what isn't there is an exception, so that the game goes on without it.
class NativeLibrary {
public:
    /// "maps" for libmaps.so.
    explicit constexpr NativeLibrary(const char* name) : name(name) {}

    template <class Function>
    Function* Find(const char* entryPoint) {
        return reinterpret_cast<Function*>(AddressOf(entryPoint));
    }

    /// Where such libraries lie: beside the program, unless something else is said before the first call.
    static void SetFolder(std::filesystem::path folder);

private:
    void* AddressOf(const char* entryPoint);

    const char* name;
    void* library = nullptr;
};

}  // namespace engine
