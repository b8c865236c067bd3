/*
 * Builds the known cultures from a table and reads and writes numbers by their rules. At the first
 * use, All turns each line of the table into named entries that share the line's number format.
 * Culture objects refer to these entries, and lookups by name search the same list. Parse turns a
 * local number into a plain one with a decimal point before converting it; TextOfNumber goes the
 * other way, and GroupDigits adds separators to whole digits.
 */
#include "libs/l10n/cultures/Culture.h"

#include <algorithm>
#include <deque>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace l10n {
namespace {

struct NumberFormat {
  char decimal, group;
  size_t laterGroups = 3;  // digits in each group left of the last three digits
};
constexpr NumberFormat Commas{'.', ','}, Points{',', '.'}, Spaces{',', ' '}, Swiss{'.', '\''},
    Indian{'.', ',', 2};

// A language has several lines if its regions write numbers differently. Without a region, the first counts.
struct Language {
  std::string_view code, englishName;
  NumberFormat numbers;
  // Separated by spaces. Each one makes a culture: "Latn-BA" in the line of sr gives sr-Latn-BA.
  std::string_view subtags;
};
// The invariant line must stay first, as Culture() takes the first culture. Lines of one language
// must stay together, because All compares a line only with the entry before it. A subtag of two
// parts needs its first part as well: parent() of az-Cyrl-AZ looks up az-Cyrl and raises an error
// if it is unknown.
constexpr Language Languages[] = {
    {"", "Invariant Language", Commas, ""},
    {"af", "Afrikaans", Spaces, "ZA"},
    {"am", "Amharic", Commas, "ET"},
    {"ar", "Arabic", Commas, "AE BH DZ EG IQ JO KW LB LY MA OM QA SA SY TN YE"},
    {"az", "Azerbaijani", Points, "AZ Cyrl Cyrl-AZ Latn Latn-AZ"},
    {"be", "Belarusian", Spaces, "BY"},
    {"bg", "Bulgarian", Spaces, "BG"},
    {"bn", "Bengali", Indian, "BD"},
    {"br", "Breton", Spaces, ""},
    {"bs", "Bosnian", Points, "BA Latn Latn-BA"},
    {"ca", "Catalan", Points, "ES"},
    {"cs", "Czech", Spaces, "CZ"},
    {"cy", "Welsh", Commas, ""},
    {"da", "Danish", Points, "DK"},
    {"de", "German", Points, "AT BE DE LU"},
    {"de", "German", Swiss, "CH LI"},
    {"el", "Greek", Points, "CY GR"},
    {"en", "English", Commas, "AU BZ CA GB HK IE JM MY NG NZ PH SG TT US ZW"},
    {"en", "English", Indian, "IN"},
    {"en", "English", Spaces, "ZA"},
    {"es", "Spanish", Points, "AR BO CL CO CR EC ES PY UY VE"},
    {"es", "Spanish", Commas, "DO GT HN MX NI PA PE PR SV US"},
    {"et", "Estonian", Spaces, "EE"},
    {"eu", "Basque", Points, "ES"},
    {"fa", "Persian", Commas, "IR"},
    {"fi", "Finnish", Spaces, "FI"},
    {"fil", "Filipino", Commas, "PH"},
    {"fo", "Faroese", Points, "FO"},
    {"fr", "French", Spaces, "BE CA CH FR LU MC"},
    {"ga", "Irish", Commas, ""},
    {"gd", "Scottish Gaelic", Commas, ""},
    {"gl", "Galician", Points, "ES"},
    {"gu", "Gujarati", Indian, "IN"},
    {"he", "Hebrew", Commas, "IL"},
    {"hi", "Hindi", Indian, "IN"},
    {"hr", "Croatian", Points, "BA HR"},
    {"hu", "Hungarian", Spaces, "HU"},
    {"hy", "Armenian", Spaces, "AM"},
    {"id", "Indonesian", Points, "ID"},
    {"is", "Icelandic", Points, "IS"},
    {"it", "Italian", Points, "IT"},
    {"it", "Italian", Swiss, "CH"},
    {"ja", "Japanese", Commas, "JP"},
    {"ka", "Georgian", Spaces, "GE"},
    {"kk", "Kazakh", Spaces, "KZ"},
    {"km", "Khmer", Points, "KH"},
    {"kn", "Kannada", Commas, "IN"},
    {"ko", "Korean", Commas, "KR"},
    {"ky", "Kyrgyz", Spaces, "KG"},
    {"lt", "Lithuanian", Spaces, "LT"},
    {"lv", "Latvian", Spaces, "LV"},
    {"mk", "Macedonian", Points, "MK"},
    {"mn", "Mongolian", Commas, "MN"},
    {"mr", "Marathi", Indian, "IN"},
    {"ms", "Malay", Commas, "MY"},
    {"mt", "Maltese", Commas, "MT"},
    {"nb", "Norwegian Bokmål", Spaces, "NO"},
    {"ne", "Nepali", Indian, "NP"},
    {"nl", "Dutch", Points, "BE NL"},
    {"nn", "Norwegian Nynorsk", Spaces, "NO"},
    {"no", "Norwegian", Spaces, ""},
    {"pa", "Punjabi", Indian, "IN"},
    {"pl", "Polish", Spaces, "PL"},
    {"pt", "Portuguese", Points, "BR"},
    {"pt", "Portuguese", Spaces, "PT"},
    {"ro", "Romanian", Points, "MD RO"},
    {"ru", "Russian", Spaces, "BY KZ RU UA"},
    {"sk", "Slovak", Spaces, "SK"},
    {"sl", "Slovenian", Points, "SI"},
    {"sq", "Albanian", Spaces, "AL"},
    {"sr", "Serbian", Points, "RS Cyrl Cyrl-RS Latn Latn-BA Latn-ME Latn-RS"},
    {"sv", "Swedish", Spaces, "FI SE"},
    {"sw", "Swahili", Commas, "KE"},
    {"ta", "Tamil", Indian, "IN"},
    {"te", "Telugu", Indian, "IN"},
    {"th", "Thai", Commas, "TH"},
    {"tr", "Turkish", Points, "TR"},
    {"uk", "Ukrainian", Spaces, "UA"},
    {"ur", "Urdu", Commas, "PK"},
    {"uz", "Uzbek", Spaces, "UZ Latn Latn-UZ"},
    {"vi", "Vietnamese", Points, "VN"},
    {"zh", "Chinese", Commas, "CHS CHT CN HK Hans Hant MO SG TW"},
    {"zu", "Zulu", Commas, "ZA"},
};

// Turns "($5)" and "5-" into "-5".
std::string WithoutOrnaments(std::string_view source) {
  std::string text(source);
  // "R$" has to come before "$", which would otherwise leave the "R" behind.
  for (std::string_view symbol : {"¤", "R$", "$", "€", "£", "¥", "₽", "₩", "₹"})
    text = ReplaceAll(text, symbol, "");
  std::string_view rest = Trim(text);
  // Symbols are gone by now, so "($5)" arrives as "(5)" and leaves as "-5".
  if (rest.starts_with('(') && rest.ends_with(')'))
    return "-" + std::string(Trim(rest.substr(1, rest.size() - 2)));
  if (rest.ends_with('-') || rest.ends_with('+'))
    return rest.back() + std::string(Trim(rest.substr(0, rest.size() - 1)));
  return std::string(rest);
}

}  // namespace

struct Culture::Entry {
  std::string name;
  // Refers to the line in the table that the culture comes from, so de-CH has other number rules
  // than de-DE, although both have the language de.
  const Language& language;
};

const std::vector<Culture>& Culture::All() {
  // Static, as the cultures made from these entries outlive the lambda.
  static std::deque<Entry> entries;
  static const std::vector<Culture> all = [] {
    for (const Language& language : Languages) {
      // A further line of the same language adds only its regions. The two lines of de give one
      // de, with the format of the first line, then de-AT and so on, and de-CH and de-LI with that
      // of the second.
      if (entries.empty() || entries.back().language.code != language.code)
        entries.push_back({std::string(language.code), language});
      for (const std::string& subtag : Split(language.subtags, ' '))
        if (!subtag.empty()) entries.push_back({Format("{0}-{1}", language.code, subtag), language});
    }
    // Culture() must not be used in this lambda: it calls All, whose result is still being made.
    std::vector<Culture> cultures;
    for (const Entry& entry : entries) cultures.push_back(Culture(entry));
    return cultures;
  }();
  return all;
}

Culture::Culture() : Culture(All().front()) {}

// Ignores case, so "EN-us" finds en-US. The name has to match as a whole; there is no fallback
// from an unknown region to its language.
std::optional<Culture> Culture::Find(std::string_view name) {
  for (Culture culture : All())
    if (EqualsIgnoreCase(culture.name(), name)) return culture;
  return std::nullopt;
}

Culture Culture::Named(std::string_view name) {
  if (std::optional<Culture> culture = Find(name)) return *culture;
  throw ArgumentError(Format("Unknown culture '{0}'", name), "name");
}

const std::string& Culture::name() const { return _entry->name; }
std::string_view Culture::language() const { return _entry->language.code; }

std::string Culture::englishName() const {
  std::string english(_entry->language.englishName);
  // For pt-BR the name is cut after "pt-", which gives "Portuguese (BR)".
  return name() == language() ? english : Format("{0} ({1})", english, name().substr(language().size() + 1));
}

Culture Culture::parent() const {
  // Removes one subtag at a time: sr-Latn-RS, sr-Latn, sr, then the invariant culture. That one is
  // its own parent, so a walk upwards has to stop there.
  size_t cut = name().rfind('-');
  return cut == std::string::npos ? Culture() : Named(name().substr(0, cut));
}

char Culture::decimalSeparator() const { return _entry->language.numbers.decimal; }

std::string Culture::TextOfNumber(double number) const {
  std::string text = NumberText(number);
  std::ranges::replace(text, '.', decimalSeparator());
  return text;
}

// `digits` must hold only the whole part of a number, without a sign, since each character counts
// as a digit.
std::string Culture::GroupDigits(std::string_view digits, std::string_view separator) const {
  std::string text;
  for (size_t left = digits.size(); char digit : digits) {
    text += digit;
    // `left` is the number of digits still to come. For "1234567" with later groups of two,
    // separators follow where 5 and 3 are left: "12,34,567"; with groups of three, where 6 and 3
    // are left: "1,234,567". The test for 3 comes first, as the unsigned subtraction would wrap
    // below it.
    if (--left >= 3 && (left - 3) % _entry->language.numbers.laterGroups == 0) text += separator;
  }
  return text;
}

std::optional<double> Culture::Parse(std::string_view text, NumberStyles styles) const {
  std::string source = styles == NumberStyles::any ? WithoutOrnaments(text) : std::string(Trim(text));
  std::string plain;
  bool afterDigit = false, inWholePart = true;
  for (char c : source) {
    // Group separators are dropped after a digit of the whole part, wherever they stand: in German
    // "1.234,5" gives 1234.5, and "1.5" gives 15. Elsewhere, or in the plain style, they reach the
    // checks below and make the text invalid.
    if (c == _entry->language.numbers.group && styles != NumberStyles::plain && afterDigit && inWholePart)
      continue;
    afterDigit = c >= '0' && c <= '9';
    // An exponent ends the whole part too, so no group separator is accepted after it.
    if (c == decimalSeparator() || c == 'e' || c == 'E')
      inWholePart = false;
    else if (!afterDigit && c != '-' && c != '+')
      return std::nullopt;
    plain += c == decimalSeparator() ? '.' : c;
  }
  // The loop has checked single characters only. Whether signs, point and exponent stand in a
  // valid order, as in "1-2", is left to ParseNumber.
  return ParseNumber<double>(plain);
}

}  // namespace l10n
