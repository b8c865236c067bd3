/*
 * Maps a number to the index of a plural form and returns the operand that holds this form. The
 * language selects a rule; FormOf deals with fractions and oversized numbers first, so that the
 * rule's function gets only whole 32-bit numbers. The index is then added to the position of the
 * first form.
 */
#include "libs/l10n/syntax/QuantRulesProvider.h"

#include <algorithm>

#include "libs/base/Numbers.h"
#include "libs/l10n/Extensions.h"

namespace l10n {
namespace {

bool In(int32_t n, int32_t min, int32_t max) { return n >= min && n <= max; }
bool OneOf(int32_t n, std::initializer_list<int32_t> numbers) { return std::ranges::count(numbers, n) > 0; }
// True for 1, 21 and 101, but not for 11 or 111.
bool EndsInOne(int32_t n) { return n % 10 == 1 && n % 100 != 11; }
// True for 2 to 4 and 22 to 24, but not for 12 to 14 or 112.
bool EndsInFew(int32_t n) { return In(n % 10, 2, 4) && !In(n % 100, 12, 14); }

int Breton(int32_t n) {
  if (n % 10 == 1 && !OneOf(n, {11, 71, 91})) return 0;
  if (n % 10 == 2 && !OneOf(n, {12, 72, 92})) return 1;
  if (OneOf(n % 10, {3, 4, 9}) && !OneOf(n, {13, 14, 19, 73, 74, 79, 93, 94, 99})) return 2;
  // Whole millions such as 2'000'000 end in 0 and so pass all tests above. Zero is divisible too,
  // but is kept out and shares form 4 with 5.
  return n != 0 && n % 1'000'000 == 0 ? 3 : 4;
}

// `Locales` holds two-letter codes separated by spaces. `formOf` must return an index from 0 to
// FormsCount - 1.
struct PluralRule {
  std::string_view Locales;
  int FormsCount;
  int (*formOf)(int32_t n);
};

// clang-format off
// The rule for English, and for every other language that PluralRules doesn't list.
constexpr PluralRule DefaultPluralRule{"", 2, [](int32_t n) { return n == 1 ? 0 : 1; }};
// In each chain the first test that holds decides. For "ru", 21 gives form 0, 22 gives 1, and both
// 11 and 25 give 2.
constexpr PluralRule PluralRules[] = {
    {"hi id ja zh ko fa tr th", 1, [](int32_t) { return 0; }},
    {"fr", 2, [](int32_t n) { return In(n, 0, 1) ? 0 : 1; }},
    {"lv", 3, [](int32_t n) { return n % 10 == 0 ? 0 : EndsInOne(n) ? 1 : 2; }},
    {"gd", 4, [](int32_t n) { return OneOf(n, {1, 11}) ? 0 : OneOf(n, {2, 12}) ? 1 : In(n, 3, 19) ? 2 : 3; }},
    {"ro", 3, [](int32_t n) { return n == 1 ? 0 : n == 0 || In(n % 100, 1, 19) ? 1 : 2; }},
    {"lt", 3, [](int32_t n) { return EndsInOne(n) ? 0 : n % 10 == 0 || In(n % 100, 11, 19) ? 1 : 2; }},
    {"be ru uk bs hr sr", 3, [](int32_t n) { return EndsInOne(n) ? 0 : EndsInFew(n) ? 1 : 2; }},
    {"sk cs", 3, [](int32_t n) { return n == 1 ? 0 : In(n, 2, 4) ? 1 : 2; }},
    {"pl", 3, [](int32_t n) { return n == 1 ? 0 : EndsInFew(n) ? 1 : 2; }},
    {"sl", 4, [](int32_t n) { return n % 100 == 1 ? 0 : n % 100 == 2 ? 1 : In(n % 100, 3, 4) ? 2 : 3; }},
    {"ga", 5, [](int32_t n) { return In(n, 1, 2) ? n - 1 : In(n, 3, 6) ? 2 : In(n, 7, 10) ? 3 : 4; }},
    {"ar", 6, [](int32_t n) {
       // Zero has the last form, 5, while 100 and 101 fall through to 4; 103 gives 2 and 111 gives
       // 3.
       return In(n, 1, 2) ? n - 1 : In(n % 100, 3, 10) ? 2 : In(n % 100, 11, 99) ? 3 : n == 0 ? 5 : 4; }},
    {"mt", 4, [](int32_t n) { return n == 1 ? 0 : n == 0 || In(n % 100, 1, 10) ? 1 : In(n % 100, 11, 19) ? 2 : 3; }},
    {"is mk", 2, [](int32_t n) { return EndsInOne(n) ? 0 : 1; }},
    {"br", 5, Breton},
    {"cy", 6, [](int32_t n) { return In(n, 0, 3) ? n : n == 6 ? 4 : 5; }}};
// clang-format on

const PluralRule& GetPluralRule(Culture locale) {
  // The codes are searched as substrings. An empty language would match the first rule, whereas
  // two letters can only match a whole code.
  if (locale.language().size() == 2)
    for (const PluralRule& rule : PluralRules)
      if (rule.Locales.find(locale.language()) != std::string_view::npos) return rule;
  return DefaultPluralRule;
}

int FormOf(double value, const PluralRule& rule) {
  // The minimum keeps the index at 0 for languages with a single form.
  if (HasDecimalPart(value)) return std::min(1, rule.FormsCount - 1);
  double whole = RoundToEven(value);
  // A number out of range, such as 3'000'000'000, has no equal int32_t, so the comparison fails.
  if (ToInt32(whole) != whole)
    throw OverflowError(Format("{0} is too large to choose the plural form of a word", value));
  return rule.formOf(ToInt32(whole));
}

}  // namespace

std::string QuantRulesProvider::QuantWordCommon(const FunctionArgs& args, size_t valueIdx,
                                                size_t firstArgIndex) {
  // A missing or unreadable number counts as 0.
  size_t form = FormOf(args.GetNumber(valueIdx), GetPluralRule(args.Locale));
  if (args.operands.size() <= firstArgIndex) return "";
  // For 5, "apple", "apples" in English, form 1 leads to operand 2. With "apple" alone, the index
  // is cut from 2 to 1.
  return args.GetText(std::min(firstArgIndex + form, args.operands.size() - 1));
}

}  // namespace l10n
