#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

namespace base {

namespace detail {
// Turns "shop::CraftManager" into "CraftManager".
constexpr std::string_view WithoutNamespace(std::string_view name) {
  size_t end = name.find('<');
  size_t colon = name.substr(0, end).rfind("::");
  return colon == std::string_view::npos ? name : name.substr(colon + 2);
}
}  // namespace detail

// The type's name with its namespace: "shop::CraftManager".
template <class T>
constexpr std::string_view FullNameOfType() {
  constexpr std::string_view text = __PRETTY_FUNCTION__;
  constexpr size_t begin = text.find("T = ") + 4;
  return text.substr(begin, text.rfind(']') - begin);
}

// The type's name without its namespace.
template <class T>
constexpr std::string_view NameOfType() {
  return detail::WithoutNamespace(FullNameOfType<T>());
}

// The names of an object's run-time type: FullNameOfType(typeid(*object)).
std::string FullNameOfType(const std::type_info& type);
std::string NameOfType(const std::type_info& type);

}  // namespace base
