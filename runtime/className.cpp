/*
 * Decodes the name of a type where the platform encodes it, and keeps what follows the last colon
 * or space.
 */
#include "runtime/className.h"

#include <cstdlib>

#if __has_include(<cxxabi.h>)
#include <cxxabi.h>
#endif

std::string className(const std::type_info& type) {
    std::string name = type.name();
#if __has_include(<cxxabi.h>)  // where names are encoded
    if (char* plain = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr)) {
        name = plain;
        std::free(plain);
    }
#endif
    // With neither in the name the search gives npos, and npos + 1 is 0: the whole name stays.
    return name.substr(name.find_last_of(": ") + 1);
}
