/*
 * Provides the functions that templates call by name, and registers them with a manager. Most are
 * stateless and wrapped in PlainFunction; L10nFunction keeps counters, because it calls back into
 * the manager and may be entered again before it returns. The counting functions get the number's
 * text and the word's form separately, then join them in QuantCommon.
 */
#include "libs/l10n/syntax/StandardTagFunctions.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "libs/l10n/Extensions.h"
#include "libs/l10n/IL10nManager.h"
#include "libs/l10n/cultures/DeviceLocaleResolver.h"
#include "libs/l10n/syntax/QuantRulesProvider.h"
#include "libs/l10n/syntax/TokenProcessor.h"

namespace l10n {
namespace {

// A word that contains the replace symbol decides itself where the number goes; otherwise the
// number is put in front: "5 apples".
std::string QuantCommon(const std::string& number, std::string_view countedWords) {
  if (countedWords.find(StandardTagFunctions::ReplaceSymbol) == countedWords.npos)
    return Format("{0} {1}", number, countedWords);
  // Checked before replacing, so that the oversized text is never built. A number of 20 characters
  // and three symbols count as 60.
  if (number.size() * std::ranges::count(countedWords, '@') > TokenProcessor::MaxResultSize)
    throw OverflowError("A counted word is too long");
  return ReplaceAll(countedWords, StandardTagFunctions::ReplaceSymbol, number);
}

// Writes up to six decimals and no needless zeros: 0.5 becomes ".5", and 0 becomes an empty text.
std::string Pretty(double number, std::string_view separator, Culture locale) {
  // Infinity and NaN have no decimal point or decimals, which the slicing below depends on.
  if (!std::isfinite(number)) return NumberText(number);
  // The largest double has 309 digits before the point; with the point and six decimals that makes
  // 316 characters.
  char buffer[320];
  std::string_view digits(
      buffer, std::to_chars(buffer, std::end(buffer), std::abs(number), std::chars_format::fixed, 6).ptr);
  // Six decimals are always written, so the last seven characters are the point and the fraction:
  // "1234.500000" splits into "1234" and "500000".
  std::string_view whole = digits.substr(0, digits.size() - 7), fraction = digits.substr(digits.size() - 6);
  // If all decimals are zeros, npos + 1 wraps to 0 and the fraction becomes empty.
  fraction = fraction.substr(0, fraction.find_last_not_of('0') + 1);
  std::string text = whole == "0" ? "" : locale.GroupDigits(whole, separator);
  if (!fraction.empty()) (text += locale.decimalSeparator()) += fraction;
  // A tiny negative number such as -0.0000001 rounds to an empty text and gets no lone minus sign.
  return number < 0 && !text.empty() ? "-" + text : text;
}

// Takes the third operand if the first reads "1" and a third exists, otherwise the second.
std::string Sex(const FunctionArgs& args) {
  if (args.operands.size() < 2) throw ArgumentMissingError("str");
  return RemoveAllSpaces(args.GetText(args.GetText(0) == "1" && args.operands.size() > 2 ? 2 : 1));
}

bool ConvertToBool(const ArgumentValue& value, Culture locale) {
  const std::string* text = value.text();
  if (!text) return value.ToNumber(locale) != 0;
  if (EqualsIgnoreCase(Trim(*text), "true")) return true;
  // The invariant format comes first, so "0.5" reads the same in every locale; the text's locale
  // is the second attempt. A text that neither can read counts as false.
  std::optional<double> number = Culture().Parse(*text, NumberStyles::any);
  return (number ? number : locale.Parse(*text, NumberStyles::any)).value_or(0) != 0;
}

std::string If(const FunctionArgs& args) {
  // A missing branch gives an empty text.
  return RemoveAllSpaces(args.GetText(ConvertToBool(args.operands[0], args.Locale) ? 1 : 2));
}

class PlainFunction final : public ITagFunction {
 public:
  using Body = std::string (*)(const FunctionArgs&);
  PlainFunction(const char* name, Body body) : _name(name), _body(body) {}
  std::string Name() const override { return _name; }
  std::string Invoke(const FunctionArgs& args) override { return _body(args); }

 private:
  // Not copied, so the name must outlive the function, as the string literals in Register do.
  const char* _name;
  Body _body;
};

// Inserts the text of another key. If texts refer to each other in a circle, it ends with "[key]".
class L10nFunction final : public ITagFunction {
 public:
  explicit L10nFunction(IL10nManager& manager) : _manager(manager) {}
  std::string Name() const override { return "l10n"; }

  std::string Invoke(const FunctionArgs& args) override {
    std::string key = args.GetText(0), dictionaryName = args.GetText(1);
    if (args.OriginalArgs.empty()) return _manager.GetStaticText(key, dictionaryName);
    // Only the outermost call resets the count, so it covers all references made beneath that
    // call.
    if (_depth == 0) _references = 0;
    // The depth stops circles, the count stops branching: a text that refers to itself twice would
    // otherwise reach 2^16 = 65536 calls at depth 16.
    if (_depth >= DeepestReference || ++_references > MaxReferences) return Format("[{0}]", key);
    // The destructor lowers the depth even if the lookup throws; otherwise later calls would start
    // too deep and be cut off early.
    struct Deeper {
      int& depth;
      ~Deeper() { --depth; }
    } deeper{++_depth};
    return _manager.GetDynamicText(key, dictionaryName, args.OriginalArgs);
  }

 private:
  static constexpr int DeepestReference = 16, MaxReferences = 256;

  IL10nManager& _manager;
  int _depth = 0, _references = 0;
};

}  // namespace

void StandardTagFunctions::Register(IL10nManager& manager) {
  constexpr std::pair<const char*, PlainFunction::Body> functions[] = {{"quant", Quant},
                                                                       {"quant_word", QuantWord},
                                                                       {"num_pretty", NumPretty},
                                                                       {"quant_pretty", QuantPretty},
                                                                       {"sex", Sex},
                                                                       {"if", If}};
  for (const auto& [name, body] : functions)
    manager.RegisterFunction(std::make_shared<PlainFunction>(name, body));
  // Holds a reference to the manager, which must therefore outlive the function.
  manager.RegisterFunction(std::make_shared<L10nFunction>(manager));
}

std::string StandardTagFunctions::Quant(const FunctionArgs& args) {
  return QuantCommon(args.GetText(0), QuantWord(args));
}

std::string StandardTagFunctions::QuantWord(const FunctionArgs& args) {
  return QuantRulesProvider::QuantWordCommon(args);
}

std::string StandardTagFunctions::NumPretty(const FunctionArgs& args) {
  const std::string* text = args.operands.empty() ? nullptr : args.operands[0].text();
  // Without any operand the number is 0, which gives an empty text.
  if (!text) return Pretty(args.GetNumber(0), args.GetText(1, ","), args.Locale);
  // A number that is given as a text is expected in the number format of the device's language.
  Culture device = DeviceLocaleResolverFactory::CreateCulturesGetter()->GetCultures().front();
  std::optional<double> number = device.Parse(*text, NumberStyles::grouped);
  // Read in the device's format but written in the text's: on a German device, "1234,5" becomes
  // "1,234.5" in an English text. A text that isn't a number is returned unchanged.
  return number ? Pretty(*number, args.GetText(1, ","), args.Locale) : *text;
}

std::string StandardTagFunctions::QuantPretty(const FunctionArgs& args) {
  // Operand 1 is the group separator here, so the word's forms start at 2.
  return QuantCommon(NumPretty(args), QuantRulesProvider::QuantWordCommon(args, 0, 2));
}

}  // namespace l10n
