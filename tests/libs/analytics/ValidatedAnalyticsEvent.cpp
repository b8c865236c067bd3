/*
 * Checks which event parameters are accepted, and with what name, postfix and text they are
 * stored. Each row of the main table holds a function that adds one parameter to a fresh event;
 * `Added` runs it and turns the outcome, a stored parameter or an error, into one text to compare.
 * The second test is about names that are already taken: adding one again is refused, while the
 * setter for the environment replaces the value.
 */
#include "libs/analytics/ValidatedAnalyticsEvent.h"

#include <doctest/doctest.h>

#include "libs/analytics/AnalyticsErrors.h"
#include "libs/base/Text.h"

using namespace analytics;

namespace {

using StatEvent = ValidatedAnalyticsEvent;

// Returns the parameter that `add` adds to an event, such as "name/ui8=7", or the error's class and message.
std::string Added(const std::function<void(StatEvent&)>& add) {
  StatEvent event("battle");
  // A reference, so that it shows what `add` stores later.
  const auto& parameters = event.EventParameters();
  try {
    add(event);
  } catch (const Error& error) {
    // A new event holds just `type` and `v`; a different count means that the refused parameter
    // was stored after all.
    return parameters.size() == 2 ? error.typeName() + ": " + error.message() : "refused, but stored";
  }
  // New parameters go to the end, so the last one is what `add` stored. The postfix brings its own
  // slash: n, /ui8 and =255 make "n/ui8=255".
  const auto& [key, parameter] = parameters.back();
  return key + parameter.Postfix + "=" + parameter.Value.ToText();
}

std::string TooLong(int bytes) {
  return Format("AnalyticsEventValidationException: Value too long {0} bytes. ", bytes);
}

}  // namespace

TEST_CASE("events accept only valid values, and give them the names that the server expects") {
  // "é" takes two bytes in UTF-8, so 250 of them are 500 bytes, the most that a short text may
  // have. One more makes 502 bytes, though it is only 251 characters.
  const std::string letters500 = ReplaceAll(std::string(250, 'x'), "x", "é"), text10000(10000, 'x');
  const std::vector<std::string> ten(10, "a"), eleven(11, "a");
  // 255 is the last value that fits ui8; a single 256 is enough to refuse the whole list.
  const std::vector<int32_t> numbers{1, 255}, tooLarge{1, 256};
  const std::vector<int64_t> longs{-1, 1};
  // Five seconds before 1970. Dates are stored as Unix seconds in a text, so this one becomes
  // "-5", in quotes.
  const DateTime date = DateTime::FromUnix(-5);
  using Int = IntPostfixTypeLimit;
  using Long = LongPostfixTypeLimit;
  using Text = StringPostfixTypeLimit;
  const std::string range = "AnalyticsEventValidationException: Value ";

  struct Case {
    std::function<void(StatEvent&)> add;
    std::string expected;  // the parameter, or the beginning of the error
  };
  // Time spans lose their fraction and are never negative: 90.9 becomes 90, and -3 becomes 0.
  // Names with a fixed meaning belong to their setters: `SetLevel` may store "level", but
  // `AddIntParameter` refuses it, even in capitals. The project name is checked before anything is
  // stored, so "shop-1", which fails on its hyphen, leaves the event with two parameters.
  const Case cases[] = {
      {[&](StatEvent& e) {
         // The rule belongs to the class and not to `e`. The subscription ends when the error
         // leaves this function, so the later rows are not refused as well.
         Subscription rule = StatEvent::OnValidate().Add(
             [](auto&, auto, auto&, auto) { throw AnalyticsEventValidationException("not now"); });
         e.SetUid("7");
       },
       "AnalyticsEventValidationException: not now"},
      // numbers at the ends of their ranges
      {[&](StatEvent& e) { e.AddIntParameter("n", 255, Int::ui8); }, "n/ui8=255"},
      {[&](StatEvent& e) { e.AddIntParameter("n", 256, Int::ui8); },
       range + "256 not unsigned int 8. Event:battle parameter:n"},
      {[&](StatEvent& e) { e.AddIntParameter("n", -1, Int::ui16); }, range + "-1 not unsigned int 16"},
      {[&](StatEvent& e) { e.AddIntParameter("n", 65535, Int::ui16); }, "n/ui16=65535"},
      {[&](StatEvent& e) { e.AddIntParameter("n", -128, Int::i8); }, "n/i8=-128"},
      {[&](StatEvent& e) { e.AddIntParameter("n", 128, Int::i8); }, range + "128 not int 8"},
      {[&](StatEvent& e) { e.AddIntParameter("n", -32769, Int::i16); }, range + "-32769 not int 16"},
      {[&](StatEvent& e) { e.AddIntParameter("n", 1, Int(4)); }, "KeyNotFoundError: 4"},
      {[&](StatEvent& e) { e.AddUInt32Parameter("n", 4294967295); }, "n/ui32=4294967295"},
      {[&](StatEvent& e) { e.AddLongParameter("n", 4294967296, Long::ui32); },
       range + "4294967296 not unsigned int 32"},
      {[&](StatEvent& e) { e.AddLongParameter("n", 2147483648, Long::i32); },
       range + "2147483648 not int 32"},
      {[&](StatEvent& e) { e.AddLongParameter("n", -1, Long::ui64); }, "n/ui64=-1"},
      // texts, measured in bytes
      {[&](StatEvent& e) { e.AddStringParameter("t", letters500, Text::String); },
       "t/s=\"" + letters500 + "\""},
      {[&](StatEvent& e) { e.AddStringParameter("t", letters500 + "é", Text::Pd16); },
       TooLong(502) + "Limit 500 bytes"},
      {[&](StatEvent& e) { e.AddStringParameter("t", text10000, Text::LongString); },
       "t/longs=\"" + text10000 + "\""},
      {[&](StatEvent& e) { e.AddStringParameter("t", text10000 + "x", Text::LongString); },
       TooLong(10001) + "Limit 10kb"},
      {[&](StatEvent& e) { e.AddStringParameter("t", "", Text::Td8); }, "t/td8=\"\""},
      {[&](StatEvent& e) { e.AddStringParameter("t", "a", Text::Dict); }, "t/dict=\"a\""},
      // lists
      {[&](StatEvent& e) { e.AddIntArray("l", numbers, Int::ui8); }, "l/arrui8=[1,255]"},
      {[&](StatEvent& e) { e.AddIntArray("l", tooLarge, Int::ui8); }, range + "256 not unsigned int 8"},
      {[&](StatEvent& e) { e.AddLongArray("l", longs, Long::i64); }, "l/arri64=[-1,1]"},
      {[&](StatEvent& e) { e.AddStringArray("l", {}, StringArrayPostfixTypeLimit::arrtd16); },
       "l/arrtd16=[]"},
      {[&](StatEvent& e) { e.AddStringArray("l", ten, StringArrayPostfixTypeLimit::arrpd8); },
       R"(l/arrpd8=["a","a","a","a","a","a","a","a","a","a"])"},
      {[&](StatEvent& e) { e.AddStringArray("l", eleven, StringArrayPostfixTypeLimit::arrpd8); },
       "AnalyticsEventValidationException: String array elements count is 11, but maximum 10. "
       "EventType:battle "
       "EventParameter:l postfix:arrpd8"},
      // other kinds of values
      {[&](StatEvent& e) { e.AddBoolParameter("b", true); }, "b/b=1"},
      {[&](StatEvent& e) { e.AddDateParameter("d", date, DateTimePostfixTypeLimit::Date); }, "d/d=\"-5\""},
      {[&](StatEvent& e) { e.AddDateParameter("d", date, DateTimePostfixTypeLimit::DateTime); },
       "d/datetime=\"-5\""},
      {[&](StatEvent& e) { e.AddTimeSpan("s", 90.9); }, "s/ui64=90"},
      {[&](StatEvent& e) { e.AddTimeSpan("s", -3); }, "s/ui64=0"},
      {[&](StatEvent& e) { e.AddMoneyParameter("m", 1.5, MoneyPrecisions::CountSymbolsAfterDot_2); },
       "m/m2=\"1.50\""},
      {[&](StatEvent& e) { e.AddIpParameter("i", "10.0.0.1"); }, "i/ip=\"10.0.0.1\""},
      // parameters with a fixed meaning
      {[&](StatEvent& e) { e.AddIntParameter("LEVEL", 1, Int::ui8); },
       "AnalyticsWrongUseSpecialParameterNameException: Attempt to use a special event parameter LEVEL for "
       "event battle!"},
      {[&](StatEvent& e) { e.AddStringParameter("Hour", "1", Text::String); },
       "AnalyticsWrongUseReservedParameterNameException: Attempt to use a reserved event parameter Hour for "
       "event "
       "battle! This field authocalculated from date parameter"},
      {[&](StatEvent& e) { e.SetLevel(7); }, "level=7"},
      {[&](StatEvent& e) { e.SetVisits(-1); },
       range + "-1 not unsigned int 32. Event:battle parameter:visits"},
      {[&](StatEvent& e) { e.SetAge(256); }, range + "256 not unsigned int 8"},
      {[&](StatEvent& e) { e.SetSex(SexTypeLimit(3)); },
       "AnalyticsEventValidationException: Sex has invalid value 3"},
      {[&](StatEvent& e) { e.SetSoftCurrency(5); }, "currency_soft/i64=5"},
      {[&](StatEvent& e) { e.SetSubType("boss"); }, "subtype/s=\"boss\""},
      {[&](StatEvent& e) { e.SetRequiredParamerters("shop-1", "IOS", "1.0"); },
       "AnalyticsProjectNameValidationException: Project name has unsupported char!!! Supported only 0-9 a-z "
       "A-Z"},
  };
  for (const Case& test : cases) {
    std::string added = Added(test.add);
    // "KeyNotFoundError: 4" lacks the word Exception, hence the second search. "refused, but
    // stored" matches neither, so it is compared as a whole and fails the check.
    bool error = added.find("Exception: ") != std::string::npos || added.find("Error: ") != std::string::npos;
    // An error's message may go on with the event and the parameter, so only the expected
    // beginning is compared. A stored parameter must match in full.
    CHECK((error ? added.substr(0, test.expected.size()) : added) == test.expected);
  }
}

TEST_CASE("a parameter can't be added twice, and a replaced one keeps its place") {
  StatEvent event("battle");
  event.SetRequiredParamerters("shop", "IOS", "1.0");
  event.AddIntParameter("n", 1, IntPostfixTypeLimit::ui8);
  // The refusal leaves the first value in place: the text below still has n:1.
  CHECK_THROWS_WITH(event.AddIntParameter("n", 2, IntPostfixTypeLimit::ui8),
                    "Event already has parameter Key:n and value: 1:/ui8");
  // `env` was stored before `n` and must stay there with its new value. Removing it and adding it
  // again would put it last.
  event.SetBrambleEnvironment("Android");
  // Each entry is key, value and postfix, separated by colons. `type`, `v` and `project` have no
  // postfix, so their last colon is followed directly by the semicolon.
  CHECK(event.ToText() ==
        "ValidatedAnalyticsEvent "
        "type:battle:;v:2:;project:shop:;version:1.0:/pd16;env:Android:/pd32;n:1:/ui8;");
}
