#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "libs/base/Namespaces.h"
#include "libs/base/TypeNames.h"

// An enumeration that knows its names. The game uses these names as data: in messages, asset addresses and
// log lines.
//
//   ENUM(Rarity, int32_t, common = 1, uncommon = 2, rare = 4)
//   NameOf(Rarity::rare) == "rare";  ParseEnum<Rarity>("Rare");  for (Rarity rarity : EnumValues<Rarity>()) …
//
// An enumerator that would be a C++ keyword gets a trailing underscore, which its name does not show.
// FLAG_ENUM adds the operators of flag sets, whose text joins the names with ", ". Inside a class write
// MEMBER_ENUM.
#define ENUM(Name, Type, ...) BASE_ENUM(Name, Type, inline, __VA_ARGS__)
#define MEMBER_ENUM(Name, Type, ...) BASE_ENUM(Name, Type, friend, __VA_ARGS__)
#define FLAG_ENUM(Name, Type, ...)                                                              \
  BASE_ENUM(Name, Type, inline, __VA_ARGS__)                                                    \
  [[maybe_unused]] constexpr Name operator|(Name a, Name b) { return Name(Type(a) | Type(b)); } \
  [[maybe_unused]] constexpr Name operator&(Name a, Name b) { return Name(Type(a) & Type(b)); } \
  [[maybe_unused]] constexpr Name operator~(Name a) { return Name(~Type(a)); }                  \
  [[maybe_unused]] constexpr Name& operator|=(Name& a, Name b) { return a = a | b; }            \
  [[maybe_unused]] constexpr Name& operator&=(Name& a, Name b) { return a = a & b; }            \
  [[maybe_unused]] constexpr bool IsFlagEnum(Name) { return true; }

// Declares the enumerators a second time, as local objects that record their values. So a value can be any
// expression, and its text needn't be parsed.
#define BASE_ENUM(Name, Type, Linkage, ...)                                                             \
  enum class Name : Type { __VA_ARGS__ };                                                               \
  Linkage const ::base::EnumTable& EnumTableOf(Name) {                                                  \
    static const ::base::EnumTable table(#Name, #__VA_ARGS__, [](::base::EnumTable::Numbers& numbers) { \
      using Number = ::base::EnumTable::Number;                                                         \
      Number::Count count(numbers);                                                                     \
      [[maybe_unused]] Number __VA_ARGS__;                                                              \
    });                                                                                                 \
    return table;                                                                                       \
  }

namespace base {

// The names and values of one enumeration, in the order of their declaration.
class EnumTable {
 public:
  using Numbers = std::vector<int64_t>;
  struct Entry {
    std::string name;
    std::string camelName;  // leading capitals lowered: XPBoost gives xpBoost
    int64_t value;
  };

  EnumTable(std::string_view typeName, std::string_view names, void (*fill)(Numbers&));

  std::string_view typeName() const { return _typeName; }
  std::span<const Entry> entries() const;
  const Entry* Find(int64_t value) const;
  // Accepts `name` and `camelName`, in capital or small letters. If `numbers` is true, also accepts digits.
  std::optional<int64_t> Parse(std::string_view text, bool numbers = true) const;

  // Stands for one enumerator while the table is made. An enumerator without a value gets the previous one's
  // value plus 1.
  class Number {
   public:
    struct Count {
      explicit Count(Numbers& numbers);
      ~Count();
    };
    Number();
    Number(int64_t value);
    operator int64_t() const { return _value; }

   private:
    int64_t _value;
  };

 private:
  std::string _typeName;
  std::vector<Entry> _entries;
};

template <class T>
concept NamedEnum = std::is_enum_v<T> && requires(T value) { EnumTableOf(value); };

template <NamedEnum E>
const EnumTable& EnumTableFor() {
  return EnumTableOf(E{});
}

template <NamedEnum E>
constexpr bool IsFlags() {
  return requires(E value) { IsFlagEnum(value); };
}

// The name of any value; a number without a name becomes its digits. If `flags` is true, `value` is a flag
// set, whose names are joined with ", ". `camel` selects Entry::camelName.
std::string EnumText(const EnumTable& table, int64_t value, bool flags, bool camel);

template <NamedEnum E>
std::string NameOf(E value) {
  return EnumText(EnumTableFor<E>(), static_cast<int64_t>(value), IsFlags<E>(), false);
}

// Empty if the text is neither a name (in capital or small letters) nor a number.
std::optional<int64_t> ParseEnumText(const EnumTable& table, std::string_view text, bool flags);

template <NamedEnum E>
std::optional<E> ParseEnum(std::string_view text) {
  std::optional<int64_t> value = ParseEnumText(EnumTableFor<E>(), text, IsFlags<E>());
  return value ? std::optional<E>(static_cast<E>(*value)) : std::nullopt;
}

template <NamedEnum E>
const std::vector<E>& EnumValues() {
  static const std::vector<E> values = [] {
    std::vector<E> all;
    for (const EnumTable::Entry& entry : EnumTableFor<E>().entries())
      all.push_back(static_cast<E>(entry.value));
    return all;
  }();
  return values;
}

// "ShopScene" becomes "shopScene", "XPBoost" "xpBoost", "URL" "url".
std::string CamelCase(std::string_view name);

}  // namespace base
