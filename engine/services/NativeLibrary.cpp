/*
 * Opens a shared library when the first function is looked up, and throws when the library or the
 * function can't be found.
 */
#include "engine/services/NativeLibrary.h"

#include <stdexcept>

#include <SDL2/SDL.h>
#include <fmt/format.h>

namespace engine {
namespace {

std::filesystem::path& Folder() {
    static std::filesystem::path folder = [] {
        // SDL hands over a string that has to be freed, or null, which leaves the folder empty.
        const std::unique_ptr<char, decltype(&SDL_free)> program(SDL_GetBasePath(), SDL_free);
        return std::filesystem::path(program ? program.get() : "");
    }();
    return folder;
}

}  // namespace

void NativeLibrary::SetFolder(std::filesystem::path folder) {
    Folder() = std::move(folder);
}

void* NativeLibrary::AddressOf(const char* entryPoint) {
    // A failed opening leaves the pointer null, so the next call tries again.
    if (!library) library = SDL_LoadObject((Folder() / fmt::format("lib{}.so", name)).c_str());
    void* const address = library ? SDL_LoadFunction(library, entryPoint) : nullptr;
    if (!address) throw std::runtime_error(fmt::format("{} isn't there: {}", entryPoint, SDL_GetError()));
    return address;
}

}  // namespace engine
