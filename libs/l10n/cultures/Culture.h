#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace l10n {

// What a text may hold beside a sign, digits, a decimal separator and an exponent, and still be a number.
enum class NumberStyles {
  plain,
  grouped,  // group separators
  any,      // and a currency's symbol, parentheses, the sign at its end
};

// A language, with its script and region where they are known: "de", "de-AT", "sr-Cyrl-BA". It is as cheap as
// a pointer, and begins as the invariant culture, which is of no language.
class Culture {
 public:
  Culture();
  // Returns none for a tag that the table lacks; the invariant culture for "". Capitals don't matter.
  static std::optional<Culture> Find(std::string_view name);
  static Culture Named(std::string_view name);  // raises an ArgumentError instead
  static const std::vector<Culture>& All();

  const std::string& name() const;
  std::string_view language() const;  // "de"
  std::string englishName() const;    // "German", "German (AT)"
  Culture parent() const;             // without its last subtag
  bool isInvariant() const { return name().empty(); }
  bool operator==(const Culture&) const = default;

  // ---- how it writes numbers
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
