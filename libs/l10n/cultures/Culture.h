#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace l10n {

// What a number's text may contain, besides a sign, digits, a decimal separator and an exponent.
enum class NumberStyles {
  plain,
  grouped,  // may also contain group separators: "1,234"
  any,      // may also contain a currency symbol, parentheses, and a sign at the end
};

// A language, with its script and region if they are known: "de", "de-AT", "sr-Cyrl-BA". A copy is as cheap
// as a pointer. The default is the invariant culture, which has no language.
class Culture {
 public:
  Culture();
  // Ignores case. Returns the invariant culture for "", and an empty optional for an unknown tag.
  static std::optional<Culture> Find(std::string_view name);
  static Culture Named(std::string_view name);  // raises an ArgumentError if the tag is unknown
  static const std::vector<Culture>& All();

  const std::string& name() const;
  std::string_view language() const;  // "de"
  std::string englishName() const;    // "German", "German (AT)"
  Culture parent() const;             // "de" for "de-AT"
  bool isInvariant() const { return name().empty(); }
  bool operator==(const Culture&) const = default;

  // ---- numbers
  char decimalSeparator() const;
  std::string TextOfNumber(double number) const;
  std::string GroupDigits(std::string_view digits, std::string_view separator) const;
  std::optional<double> Parse(std::string_view text, NumberStyles styles) const;

 private:
  struct Entry;
  explicit Culture(const Entry& entry) : _entry(&entry) {}

  const Entry* _entry;
};

inline std::string TextOf(Culture culture) { return culture.name(); }

}  // namespace l10n
