/*
 * Follows a text from the dictionaries to the screen: the choice of the language, references to
 * other keys, placeholders and the format of numbers. The tests that write dictionaries do so
 * before SetLocale, which reads them. The number format is shared static state that a change of
 * the language sets too, so the last test chooses the language anew for each row instead of
 * relying on a default.
 */
#include <doctest/doctest.h>

#include "core/localisation/Locale.h"
#include "core/localisation/Localized.h"
#include "core/localisation/StringInjectExtension.h"
#include "core/localisation/TextValueFormatter.h"
#include "engine/device/Device.h"
#include "libs/base/Json.h"
#include "tests/core/localisation/Dictionaries.h"

using namespace localisation;

TEST_CASE_FIXTURE(Dictionaries, "a text is shown in the player's language, or in English, or as its key") {
  Write("en_US", R"({"a": "A", "only": "English", "null": "filled", "void": null, "taught": "client", "n": 5,
                     "sub": "{0} and {{0}}"})");
  // The text of lines shows the steps: the written \n becomes a line break, {loc:ref} is replaced
  // by the text of ref, and the bare {loc} disappears. In ref, the German text of a wins over
  // only, which exists in English alone, so <Ä> is left.
  Write("de_DE", R"({"a": "Ä", "null": null, "lines": "x\\ny {loc:ref}{loc}", "ref": "<{loc:only, a}>",
                     "gap": "{loc:none} {0}"})");
  ioc.Require<IWritableStorage>().writeText("tutorial/l10n/tutorial.en_US.loc", R"({"taught": "tutorial"})");
  CHECK(Localized("a") == "[a]");
  texts().SetLocale("de_DE");

  const std::pair<std::string_view, std::string_view> cases[] = {
      {"a", "Ä"}, {"only", "English"},   {"null", "filled"},   {"void", ""}, {"taught", "tutorial"},
      {"n", "5"}, {"lines", "x\ny <Ä>"}, {"gap", "[none] {0}"}};
  std::string text;
  for (const auto& [key, expected] : cases) {
    CHECK(texts().TryLocalize(key, text));
    CHECK(text == expected);
  }
  CHECK(Localized("error/disconnect/title") == "Verbindung verloren");  // the servers' texts lack this key
  CHECK(Localized("gui/shop/craft") == "Craft");
  CHECK_FALSE(texts().TryLocalize("gui/none", text));
  CHECK(text == "[gui/none]");
  CHECK(texts().LocalizedOrKeyWithSubKeys("sub", std::vector<std::string>{"a", "only"}) == "Ä and English");
  CHECK(texts().LocalesByPath("re") == std::map<std::string, std::string>{{"ref", "<{loc:only, a}>"}});

  // The tag must be the full name of the locale: the open [DE] is passed over here, and so is the
  // closed one in the next message, where [ALL] steps in. With no match the message comes back
  // whole.
  CHECK(texts().ExtractLocalizedStringFromMsg("[EN]Hi[/EN][DE]open[DE_DE]Hallo[/DE_DE]", text));
  CHECK(text == "Hallo");
  CHECK(texts().ExtractLocalizedStringFromMsg("[DE]y[/DE][ALL]x[/ALL]", text));
  CHECK(text == "x");
  CHECK_FALSE(texts().ExtractLocalizedStringFromMsg("[RU]y[/RU]", text));
  CHECK(text == "[RU]y[/RU]");

  // This drops the written texts, while the packaged ones stay in German.
  texts().Update(true);
  CHECK(Localized("a") == "[a]");
  CHECK(Localized("error/disconnect/title") == "Verbindung verloren");
}

TEST_CASE_FIXTURE(Dictionaries, "an unsupported language is replaced by the device's") {
  TheDevice().language = SystemLanguage::Italian;
  std::string heard;
  Subscription updated =
      texts().onUpdated.Add([&] { heard += TextValueFormatter::FormatNumerical(1000) + " "; });
  Subscription changed = texts().onLocaleChanged.Add([&] { heard += texts().currentLocale() + " "; });
  texts().SetLocale("xx_XX");
  texts().SetLocale("en_US", false, false);
  // For Italian both events arrive, and the number format has already changed when onUpdated is
  // raised. The second call, with its two false arguments, reports the update but not the change
  // of locale.
  CHECK(heard == "1.000 it_IT 1,000 ");
}

TEST_CASE_FIXTURE(Dictionaries, "every language has all texts that are shown before the download") {
  auto packed = [&](std::string_view locale) {
    return Json::Parse(
        ioc.Require<IStorage>().readText(Format("PackedLocale/packed_localization_{0}", locale)).value());
  };
  const Json english = packed(Locale::English);
  for (std::string_view locale : Locale::allLocals) {
    const Json texts = packed(locale);
    for (const auto& [key, text] : english.members())
      CHECK_MESSAGE(texts.members().Contains(key), locale, key);
  }
}

TEST_CASE_FIXTURE(Dictionaries, "a damaged dictionary is replaced by the packaged one") {
  for (std::string_view damaged : {R"({"a": "cut o)", "", "null", "[1]", "\xFF\xFE"}) {
    Write("en_US", damaged);
    texts().SetLocale("en_US");
    CHECK(Localized("error/disconnect/title") == "Connection lost");
  }
}

TEST_CASE_FIXTURE(Dictionaries, "stray braces and keys that refer to each other break nothing") {
  std::string doubling;
  // Each text holds the next one twice, so d0 written out in full would need 2 to the power of 60
  // copies. The result has to stay under 10,000 characters.
  for (int i = 0; i < 60; ++i) doubling += Format(R"("d{0}": "{{loc:d{1}}}{{loc:d{1}}}",)", i, i + 1);
  Write("en_US", "{" + doubling + R"("self": "<{loc:self}>", "ping": "i{loc:pong}", "pong": "o{loc:ping}",
        "stray": "} {loc: {loc {0} {1} {", "needy": "{loc:to_%}"})");
  texts().SetLocale("en_US");
  CHECK(Localized("d0").size() < 10'000);
  // A key that is met again while its own text is being resolved is shown in brackets: ping gives
  // i, pong gives o, then ping comes back as [ping].
  CHECK(Localized("self") == "<[self]>");
  CHECK(Localized("ping") == "io[ping]");
  CHECK(Localized("needy") == "{loc:to_%}");
  CHECK(Localized("stray", 7).ends_with(" {1} {"));
}

TEST_CASE_FIXTURE(Dictionaries, "named placeholders are replaced by their values") {
  Write("en_US", R"({"a": "A"})");
  texts().SetLocale("en_US");
  struct {
    std::string_view text;
    InjectedValue value;
    // Halves are rounded to the even neighbour: 12.5 gives 12, 7.5 gives 8 and 2.5 gives 2, while
    // floor cuts 7.5 to 7. The percent form drops the minus sign. In the last row, script7 leaves
    // the whole placeholder in place.
    std::string_view result, name = "x";
  } const cases[] = {{"{x} {xy} {y} {x}", 2.5, "2.5 {xy} {y} 2.5"},
                     {"<{x}>", std::nullopt, "<>"},
                     {"{x}", "{x}", "{x}"},
                     {"{count} {count:item, items}", 1, "1 item", "count"},
                     {"{count:item,items}", 0, "items", "count"},
                     {"{x:to_%}", 0.125f, "12"},
                     {"{x:to_%} {x:to_%,floor}", -0.129f, "13 12"},
                     {"{x:*1.5} {x:*1.5,floor} {x:*0.5}", 5, "8 7 2"},
                     {"{x:loc} {x:b,a} <{x:floor}>", "a", "A A <>"},
                     {"{x:script7,*2}", 4, "{x:script7,*2}"}};
  for (const auto& [text, value, result, name] : cases)
    CHECK(StringInjectExtension::Inject(text, {{std::string(name), value}}) == result);
  CHECK(StringInjectExtension::InjectSingleValue("{x:script7, *2} {x:*3,script8}", "x", 4, 7) ==
        "8 {x:*3,script8}");

  CHECK(StringInjectExtension::TryInject("{0}!", 3) == "3!");
  // It replaces all or nothing: a missing or an empty value leaves the whole text as it was.
  CHECK(StringInjectExtension::TryInject("{0} {1}", "a") == "{0} {1}");
  CHECK(StringInjectExtension::TryInject("{0} {1}", std::vector<std::string>{"a", ""}) == "{0} {1}");
}

TEST_CASE("numbers are grouped and shortened by the rules of the language") {
  // The style brief leaves 12345 unshortened but turns 123459 into 123,45K, cut and not rounded.
  // With briefer, 1234 is shortened too, except in Russian, and three keeps three digits, as in
  // 12,3K.
  constexpr NumberStyle brief{.shortValue = true}, briefer{.shortValue = true, .superShort = true},
      three{.shortValue = true, .superShort = true, .adaptiveFraction = true};
  // A number that touches a letter, as in x1000, or that is part of a colour tag is left alone.
  struct {
    std::string_view locale, source, text;
    NumberStyle style = {};
  } const cases[] = {{"en_US", "Level 123: 1000/10000, -1234567", "Level 123: 1,000/10,000, -1,234,567"},
                     {"en_US", "x1000 1000个 5000шт «1000»", "x1000 1000个 5000шт «1,000»"},
                     {"en_US", "<color=#112233>4000</color>", "<color=#112233>4,000</color>"},
                     {"de_DE", "1234", "1.234"},
                     {"fr_FR", "1234", "1 234"},
                     {"ru_RU", "1234 12345", "1234 12 345"},
                     {"zh_CN", "1234567", "1234567"},
                     {"en_US", "12345 123459 1000000 1500000", "12,345 123,45K 1M 1,50M", brief},
                     {"en_US", "1009999999 1234567890123456", "1G 1234,56T", brief},
                     {"en_US", "999 1234", "999 1,23K", briefer},
                     {"ru_RU", "1234", "1234", briefer},
                     {"de_DE", "1234", "1,23K", briefer},
                     {"zh_CN", "123450", "123,45K", brief},
                     {"en_US", "1234 12345 123456", "1,23K 12,3K 123K", three},
                     {"en_US", "50", "50%", {.percents = true}}};
  for (const auto& [locale, source, text, style] : cases) {
    TextValueFormatter::UpdateLocalisation(locale);
    CHECK(TextValueFormatter::FormatNumerical(source, style) == text);
  }
}
