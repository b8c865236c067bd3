/*
 * Makes readable names for types known only at run time; if demangling fails, the mangled name is
 * returned.
 */
#include "libs/base/TypeNames.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace base {

std::string FullNameOfType(const std::type_info& type) {
  int status = 0;
  // __cxa_demangle allocates the text with malloc, so std::free must release it.
  std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                              std::free);
  return status == 0 ? name.get() : type.name();
}

std::string NameOfType(const std::type_info& type) {
  return std::string(detail::WithoutNamespace(FullNameOfType(type)));
}

}  // namespace base
