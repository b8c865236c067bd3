#pragma once

#include <functional>
#include <string_view>

#include "libs/base/TypeNames.h"

namespace core {

// The type by which a service is looked up, as a value. Unlike std::type_info it also works for types that
// are only declared, so a constructor can name services without including their headers.
class ServiceType {
 public:
  template <class T>
  static constexpr ServiceType Of() {
    return ServiceType(&names<T>);
  }

  std::string_view name() const { return _names->name; }          // "IPriceService"
  std::string_view fullName() const { return _names->fullName; }  // "prices::IPriceService"
  constexpr bool operator==(const ServiceType&) const = default;

 private:
  friend std::hash<ServiceType>;
  struct Names {
    std::string_view name, fullName;
  };
  template <class T>
  static constexpr Names names{base::NameOfType<T>(), base::FullNameOfType<T>()};

  constexpr explicit ServiceType(const Names* names) : _names(names) {}
  const Names* _names;
};

}  // namespace core

template <>
struct std::hash<core::ServiceType> {
  size_t operator()(core::ServiceType type) const { return std::hash<const void*>()(type._names); }
};
