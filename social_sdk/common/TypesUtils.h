#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>

#include "libs/base/Errors.h"

namespace social_sdk {

// Makes objects by the name of their class, so that the SDK can be built without some of its modules.
// Modules.cpp registers the classes.
class TypesUtils {
 public:
  struct TypeName {
    std::string assembly, nameSpace, className;
  };

  // `T` is the type that callers ask for, `Args` are the arguments that they pass on to `make`.
  template <class T, class... Args>
  static void Register(const TypeName& name,
                       std::type_identity_t<std::function<std::shared_ptr<T>(Args...)>> make) {
    Add(name, std::move(make));
  }

  // Makes an object of the named class. Returns null if there is no such class, and raises an
  // InvalidCastError if the class isn't a T.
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
