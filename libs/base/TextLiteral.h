#pragma once

#include <algorithm>
#include <cstddef>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace base {

// A text that can be a template argument. So each command can be a type that contains the name of its
// message:
//
//   template <TextLiteral name>
//   struct Command { static constexpr std::string_view commandName = name; };
//   struct BuyCommand : Command<"xserver.buy"> { … };
template <size_t size>
struct TextLiteral {
  constexpr TextLiteral(const char (&literal)[size]) { std::copy_n(literal, size, text); }
  constexpr operator std::string_view() const { return {text, size - 1}; }

  char text[size];
};

}  // namespace base
