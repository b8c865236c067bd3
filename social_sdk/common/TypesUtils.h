#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>

#include "libs/base/Errors.h"

namespace social_sdk {

// The classes of the SDK's modules, by name. The base reaches them only through here, so that a module which
// a build leaves out yields nothing. Modules.cpp says which there are.
class TypesUtils {
 public:
  struct TypeName {
    std::string assembly, nameSpace, className;
  };

  // `T` is what it will be asked for as, `Args` what it is given then.
  template <class T, class... Args>
  static void Register(const TypeName& name,
                       std::type_identity_t<std::function<std::shared_ptr<T>(Args...)>> make) {
    Add(name, std::move(make));
  }

  // Null when there is no such class; one of another kind raises an InvalidCastError.
  template <class T, class... Args>
  static std::shared_ptr<T> AssemblyCreateObjectOfType(const TypeName& name, Args... arguments) {
    const std::any* type = AssemblyGetType(name);
    if (!type) return nullptr;
    auto* make = std::any_cast<std::function<std::shared_ptr<T>(Args...)>>(type);
    if (!make) throw InvalidCastError(name.className + " is not of the requested kind");
    return (*make)(std::move(arguments)...);
  }

 private:
  static void Add(const TypeName& name, std::any make);
  static const std::any* AssemblyGetType(const TypeName& name);
};

}  // namespace social_sdk
