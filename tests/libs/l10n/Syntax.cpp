// Tests text templates, and the functions that they call.
#include <doctest/doctest.h>

#include "libs/l10n/L10nErrors.h"
#include "libs/l10n/L10nManagerBuilder.h"
#include "libs/l10n/syntax/StringTokenizer.h"

using namespace l10n;

namespace {

// Returns the tokens, such as "<text> name call/2 +3", or the error.
std::string Tokens(std::string_view source) try {
  std::vector<std::string> words;
  // The token's type picks its form by index: 0 for a text, 1 for a name, 2 for a call with its
  // argument count, 3 for a join of the last values. Reordering the token types would break this
  // table.
  constexpr std::string_view forms[] = {"<{0}>", "{0}", "{0}/{1}", "+{1}"};
  for (const auto& [type, value, count] : StringTokenizer::TokenizeString(source))
    words.push_back(Format(forms[size_t(type)], value, count));
  return Join(words, " ");
} catch (const ParseException& error) {
  // A refused template gives its message in place of the tokens, so one table can hold both
  // outcomes.
  return error.message();
}

// Builds a new manager for each call, so the texts and the locale of one case can't affect the
// next. Errors come back as their message and are compared like texts.
std::string Evaluate(std::string_view locale, std::string source, const ArgumentValue& n) try {
  auto manager = L10nManagerBuilder().Build();
  manager->AddTextsData("ui", Culture::Named(locale), "k", std::move(source));
  manager->SetActiveLocale(Culture::Named(locale));
  return manager->GetDynamicTextFromKey("k", NamedArguments{{"n", n}});
} catch (const Error& error) {
  return error.message();
}

}  // namespace

TEST_CASE("templates are read into steps, or refused with the reason") {
  // A call comes after its arguments. In "[f, x[g,y]z]", g/1 takes y, then +3 joins x, the result
  // of g and z into the one argument of f/1. Spaces before an argument are dropped, those after it
  // stay: "[f,  a , b]" gives "<a > <b>". Positions start at 0 and count UTF-16 units: in "ж😀]"
  // the characters before the bracket take 1 and 2 units, so it is at 3.
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"", "<>"},
      {"Hello, [name]!", "<Hello, > name <!> +3"},
      {"[quant, [_n], apple, $$many]", "n <apple> many quant/3"},
      {"[f, x[g,y]z]", "<x> <y> g/1 <z> +3 f/1"},
      {"[f,  a , b]", "<a > <b> f/2"},
      {"[f,]", "<> f/1"},
      {"[_a b][$a][a[b]", "a b $a a[b +3"},
      {R"(\[x\] \\ a\b\, \)", R"(<[x] \ a\b\, \>)"},
      {R"([f,a\,b])", "<a,b> f/1"},
      {"ж😀]", "Unexpected symbol ']' at position 3"},
      {"[_a,b]", "Unexpected symbol ',' at position 3. Should be one of ']'"},
      {"[]", "Argument name expected"},
      {"[.a b.]", "Argument name '.a b.' cannot start with '.'"},
      {"[a b.]", "Argument name 'a b.' cannot end with '.'"},
      {"[a b]", "Argument name 'a b' cannot contain spaces"},
      {"[", "Unexpected end of line. Should be one of ''"},
      {"[f,", "Unexpected end of line. Should be one of ''"},
      {"[$", "Unexpected end of line. Should be one of ',]'"},
      {"[f, ", "Unexpected end of line. Should be one of '[,]'"},
      {"[f,[a]", "Unexpected end of line. Should be one of '[,]'"}};
  for (const auto& [source, tokens] : cases) CHECK(Tokens(source) == tokens);
  // Calls nested 100,000 deep must end in an error of their own and not use up the stack.
  CHECK(Tokens(ReplaceAll(std::string(100'000, 'x'), "x", "[f,")) == "Tags are nested too deeply");
}

TEST_CASE("the standard functions format numbers and choose words") {
  // If a form has no word, the last word is used: 5 takes the third form in Polish, but with two
  // words it gets "b". In the last case each quant repeats its number three times, so 20,000
  // digits would grow to about 60,000, 180,000 and 540,000 if no limit stopped them.
  struct {
    std::string source;
    ArgumentValue n;
    std::string_view text, locale = "en-US";
  } const cases[] = {
      {"[n]", 0.1f, "0,1", "de"},
      {"[n]!", true, "True!"},
      {"[QUANT, _n, apple, apples]", 1, "1 apple"},
      {"[quant, _n, apple, apples]", "007", "007 apples"},
      {"[quant, _n, only _@ is left, only _@ are left]", 2, "only 2 are left"},
      {"[quant_word, _n, a, b, c]", "2,5", "b", "ru"},
      {"[quant_word, _n, a, b, c]", 5.000001, "c", "ru"},
      {"[quant_word, _n, a, b]", 1.5, "a", "ja"},
      {"[quant_word, _n, a, b]", 5, "b", "pl"},
      {"[quant_word, _n]", 5, ""},
      {"[quant_word, _n, a]", 3e9, "3000000000 is too large to choose the plural form of a word"},
      {"[num_pretty, _n]", -1234567.891, "-1,234,567.891"},
      {"[num_pretty, _n, ']", "12,345,678", "1'23'45'678", "hi"},
      {"[num_pretty, _n]", 1234.5, "1,234,5", "de"},
      {"[num_pretty, _n]|[num_pretty, 0]|[num_pretty, abc]|[num_pretty, 1.0000001]", 0.5, ".5||abc|1"},
      {"[quant_pretty, _n, ., Tag, Tage]", 1000, "1.000 Tage", "de"},
      {"[sex, _n, he, she] [sex, 2, he, she] [sex, _n, he]", 1, "she he he"},
      {"[sex, _n]", 1, "Missing argument: str"},
      {"[if, _n,  a \t b , no]", 2.5, "a b"},
      {"[if,TRUE,y,n][if,1,y,n][if,($2),y,n][if,,y,n][if,abc,y,n][if,0.0,y,n][if,_n,y]", false, "yyynnn"},
      {"[3]", 1, "Value not found for argument \"3\""},
      {"[zz, _n]", 1, "Can not find function 'zz'. Did you forget to register it?"},
      {"[quant,[quant,[quant,_n,x_@_@_@],x_@_@_@],x_@_@_@]", std::string(20'000, '1'),
       "A counted word is too long"}};
  for (const auto& [source, n, text, locale] : cases)
    CHECK_MESSAGE(Evaluate(locale, source, n) == text, source);
}

TEST_CASE("each language has its plural rule") {
  // Each digit of an expected string is the index of the form for the number at the same place
  // here. For "ru", the thirteenth number is 21 and the thirteenth digit is 0, the form of 1,
  // while 11 gets form 2. The number -1 shows that the sign counts: "en" doesn't treat it as 1.
  constexpr int numbers[] = {-1, 0,  1,  2,  3,   5,   6,   10,  11,  12,  19,
                             20, 21, 22, 71, 100, 101, 102, 103, 111, 112, 1000000};
  const std::pair<std::string_view, std::string_view> forms[] = {
      {"zh", "0000000000000000000000"}, {"en", "1101111111111111111111"}, {"fil", "1101111111111111111111"},
      {"fr", "1001111111111111111111"}, {"lv", "2012222022201210122220"}, {"gd", "3301222201233333333333"},
      {"ro", "2101111111122222111112"}, {"lt", "2102222111110201022111"}, {"ru", "2201122222220102011222"},
      {"cs", "2201122222222222222222"}, {"pl", "2201122222222122211222"}, {"sl", "3301233333333333012333"},
      {"ga", "4401222344444444444444"}, {"ar", "4501222233333334442334"}, {"mt", "3101111122233333111223"},
      {"is", "1101111111110101011111"}, {"br", "4401244444440144012013"}, {"cy", "5012354555555555555555"},
      {"hr", "2201122222220102011222"}};
  for (const auto& [language, expected] : forms) {
    std::string chosen;
    // The six words are their own indexes, so each number adds one digit to the string.
    for (int n : numbers) chosen += Evaluate(language, "[quant_word,_n,0,1,2,3,4,5]", n);
    CHECK_MESSAGE(chosen == expected, language);
  }
}
