/*
 * Demangles a type's name through the C++ runtime and frees the buffer it allocates; when
 * demangling fails, the raw name is returned.
 */
#include "engine/base/ClassName.h"

#include <cstdlib>
#include <memory>

#include <cxxabi.h>

namespace engine {

std::string ClassName(const std::type_info& info) {
    const std::unique_ptr<char, decltype(&std::free)> readable(
        abi::__cxa_demangle(info.name(), nullptr, nullptr, nullptr), std::free);
    return readable ? readable.get() : info.name();
}

}  // namespace engine
