/*
 * Checks parameters against the endpoint's limits before they enter an event. Custom parameters
 * pass CheckKey first, then a check of text length or number range where one applies, and then
 * Store. The setters for well-known parameters skip CheckKey, which would refuse many of their
 * names. Store asks the OnValidate listeners and hands the value to AddRAWEventParameter, which
 * catches duplicates. PostfixOf derives the type suffix from the enumerator's name, and
 * CheckNumber finds its range by the same name.
 */
#include "libs/analytics/ValidatedAnalyticsEvent.h"

#include <algorithm>
#include <limits>

#include "libs/analytics/AnalyticsErrors.h"
#include "libs/base/Numbers.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/utils/General.h"

namespace analytics {

namespace {

// Parameters that the endpoint computes itself. The second text says from what.
constexpr std::pair<std::string_view, std::string_view> reservedNames[] = {
    {"geo_city", "ip"},
    {"geo_country", "ip"},
    {"regage", "regdate parameter"},
    {"true_regage", "regdate parameter"},
    {"true_regdate", "regdate parameter"},
    {"hour", "date parameter"},
};
// Well-known parameters. Custom ones can't have these names.
constexpr std::string_view specialNames[] = {"sex",    "env",      "date",          "ip",           "uid",
                                             "email",  "age",      "level",         "partner",      "count",
                                             "value",  "solvency", "amount",        "site",         "pay",
                                             "visits", "subenv",   "currency_soft", "currency_hard"};

constexpr int64_t smallest = std::numeric_limits<int64_t>::min(),
                  largest = std::numeric_limits<int64_t>::max();
// `type` must equal the enumerator's name, because CheckNumber searches by it. `title` is used
// only in the error message.
struct NumberRange {
  std::string_view type, title;
  int64_t min, max;
};
// Both ends are allowed: for i8, 127 passes and 128 is refused. A new enumerator of the int or
// long types needs a row here, or CheckNumber raises a KeyNotFoundError. The suffix "ll" in the
// i32 row matters: without it the literal would be unsigned, and its negation would stay positive.
constexpr NumberRange numberRanges[] = {
    {"ui8", "unsigned int 8", 0, 0xFF},
    {"ui16", "unsigned int 16", 0, 0xFFFF},
    {"ui32", "unsigned int 32", 0, 0xFFFFFFFF},
    {"ui64", "unsigned int 64", smallest, largest},
    {"i8", "int 8", -0x80, 0x7F},
    {"i16", "int 16", -0x8000, 0x7FFF},
    {"i32", "int 32", -0x80000000ll, 0x7FFFFFFF},
    {"i64", "int 64", smallest, largest},
};

// ui16 becomes "/ui16", or "/arrui16" with the prefix "/arr". A number cast to the enum without a
// matching enumerator raises an error instead of producing an unknown suffix.
template <NamedEnum E>
std::string PostfixOf(E type, std::string_view prefix = "/") {
  if (!EnumTableFor<E>().Find(int64_t(type))) throw KeyNotFoundError(NameOf(type));
  return std::string(prefix) + ToLower(NameOf(type));
}
// Two types have suffixes that don't follow from their names. The others go to the template, as
// Pd16 to "/pd16". The second argument there is needed: without it, this overload would call
// itself forever.
std::string PostfixOf(StringPostfixTypeLimit type) {
  if (type == StringPostfixTypeLimit::String) return "/s";
  if (type == StringPostfixTypeLimit::LongString) return "/longs";
  return PostfixOf(type, "/");
}

// Dates are stored as decimal text, not as JSON numbers.
std::string UnixText(const DateTime& date) { return std::to_string(ToUnixTimestamp(date)); }

}  // namespace

// ---- checking and storing parameters

void ValidatedAnalyticsEvent::CheckKey(std::string_view key) const {
  // Case is ignored, so "Geo_City" is refused like "geo_city".
  for (auto [name, source] : reservedNames)
    if (EqualsIgnoreCase(key, name))
      throw AnalyticsWrongUseReservedParameterNameException(Format(
          "Attempt to use a reserved event parameter {0} for event {1}! This field authocalculated from {2}",
          key, EventType(), source));
  for (std::string_view name : specialNames)
    if (EqualsIgnoreCase(key, name))
      throw AnalyticsWrongUseSpecialParameterNameException(
          Format("Attempt to use a special event parameter {0} for event {1}! This parameter must be added "
                 "by special "
                 "for this parameter function ",
                 key, EventType()));
}

void ValidatedAnalyticsEvent::CheckText(std::string_view key, std::string_view value, size_t limit) const {
  // The limit counts bytes, not characters: 250 Cyrillic letters in UTF-8 fill the 500 bytes, and
  // one more is refused.
  if (value.size() > limit)
    throw AnalyticsEventValidationException(
        Format("Value too long {0} bytes. Limit {1}. EventType:{2} EventParameter:{3} Value:{4}",
               value.size(), limit == 500 ? "500 bytes" : "10kb", EventType(), key, value));
}

// Values arrive widened to 64 bits, so one comparison serves all types. `type` only selects the
// row: 300 as ui8 is above 255 and raises, while as ui16 it passes.
template <class Selector>
void ValidatedAnalyticsEvent::CheckNumber(std::string_view key, int64_t value, Selector type) const {
  auto range = std::ranges::find(numberRanges, NameOf(type), &NumberRange::type);
  if (range == std::end(numberRanges)) throw KeyNotFoundError(NameOf(type));
  if (value < range->min || value > range->max)
    throw AnalyticsEventValidationException(
        Format("Value {0} not {1}. Event:{2} parameter:{3}", value, range->title, EventType(), key));
}

// The list of listeners is shared by all validated events, so a listener must tell them apart by
// its first argument. The local struct gives the singleton a type of its own.
Event<const ValidatedAnalyticsEvent&, std::string_view, const Json&, std::string_view>&
ValidatedAnalyticsEvent::OnValidate() {
  struct Rules {
    Event<const ValidatedAnalyticsEvent&, std::string_view, const Json&, std::string_view> onValidate;
  };
  return ResettableSingleton<Rules>().onValidate;
}

// Listeners run before anything is stored, so their refusal leaves the event unchanged. They need
// `value` intact, hence it is moved only afterwards. Duplicates are detected last, so a listener
// may see a parameter that is then refused.
void ValidatedAnalyticsEvent::Store(std::string_view key, Json value, std::string_view postfix,
                                    bool canOverride) {
  FirstError refusal("a rule for events");
  OnValidate().RaiseKeeping(refusal, *this, key, value, postfix);
  refusal.Throw();
  AddRAWEventParameter(key, std::move(value), postfix, canOverride);
}

// For texts with the standard limit of 500 bytes. Without a postfix, the key is sent bare.
void ValidatedAnalyticsEvent::SetText(std::string_view key, std::string_view value, std::string_view postfix,
                                      bool canOverride) {
  CheckText(key, value);
  Store(key, value, postfix, canOverride);
}

// ---- well-known parameters

void ValidatedAnalyticsEvent::SetRequiredParamerters(std::string_view project, std::string_view environment,
                                                     std::string_view buildVersion) {
  // Explicit ranges keep the test independent of the locale and refuse bytes outside ASCII.
  // "MyGame2" passes, "my-game" doesn't. An empty name would pass here, but the constructor of
  // AnalyticsManager refuses it.
  auto plain = [](char c) {
    return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
  };
  if (!std::ranges::all_of(project, plain))
    throw AnalyticsProjectNameValidationException(
        "Project name has unsupported char!!! Supported only 0-9 a-z A-Z");
  // The project can't be overridden, so a second call raises here, before the version and
  // environment are touched.
  Store("project", project, "");
  SetText("version", buildVersion, "/pd16");
  SetBrambleEnvironment(environment);
}
void ValidatedAnalyticsEvent::SetBrambleEnvironment(std::string_view environment) {
  // The last call wins. SendEvent sets the configured environment, so a different one survives
  // only if it is set afterwards, for example by a function in CommonEventParameters.
  SetText("env", environment, "/pd32", true);
}
void ValidatedAnalyticsEvent::SetSubEnvironment(std::string_view subenvironment) {
  SetText("subenv", subenvironment);
}
void ValidatedAnalyticsEvent::SetSubType(std::string_view subtype) { SetText("subtype", subtype, "/s"); }
void ValidatedAnalyticsEvent::SetSite(std::string_view site) { SetText("site", site); }
void ValidatedAnalyticsEvent::SetVisits(int32_t visits) {
  // An int32_t can't exceed the ui32 range, so this refuses just negative numbers.
  CheckNumber("visits", visits, LongPostfixTypeLimit::ui32);
  Store("visits", visits, "");
}
void ValidatedAnalyticsEvent::SetEventDate(const DateTime& eventdate, bool canOverride) {
  Store("date", UnixText(eventdate), "", canOverride);
}
void ValidatedAnalyticsEvent::SetIp(std::string_view ip) { Store("ip", ip, ""); }

void ValidatedAnalyticsEvent::SetUid(std::string_view uid) { SetText("uid", uid); }
void ValidatedAnalyticsEvent::SetEmail(std::string_view email) { SetText("email", email); }
void ValidatedAnalyticsEvent::SetAge(int32_t age) {
  // The type serves only to choose the range, 0 to 255. It isn't sent, since the postfix is empty.
  CheckNumber("age", age, IntPostfixTypeLimit::ui8);
  Store("age", age, "");
}
void ValidatedAnalyticsEvent::SetSex(SexTypeLimit sex) {
  // An enum can hold any number after a cast, such as 3, which has no enumerator. Valid values are
  // sent as numbers: 1 for Female, 2 for Male.
  if (!EnumTableFor<SexTypeLimit>().Find(int64_t(sex)))
    throw AnalyticsEventValidationException(Format("Sex has invalid value {0}", int32_t(sex)));
  Store("sex", int32_t(sex), "");
}
void ValidatedAnalyticsEvent::SetSolvency(int32_t value) {
  // Negative values are allowed, from -128 to 127.
  CheckNumber("solvency", value, IntPostfixTypeLimit::i8);
  Store("solvency", value, "");
}
void ValidatedAnalyticsEvent::SetLevel(int64_t level) {
  // Here the upper end matters too: a level above 4,294,967,295 is refused.
  CheckNumber("level", level, LongPostfixTypeLimit::ui32);
  Store("level", level, "");
}
void ValidatedAnalyticsEvent::SetPartner(std::string_view partner) { SetText("partner", partner); }
void ValidatedAnalyticsEvent::SetRegDate(const DateTime& regdate) { Store("regdate", UnixText(regdate), ""); }
// The amount has the full i64 range already, so no number check is needed. Unlike level or visits,
// both currencies carry a postfix.
void ValidatedAnalyticsEvent::SetSoftCurrency(int64_t amount) { Store("currency_soft", amount, "/i64"); }
void ValidatedAnalyticsEvent::SetHardCurrency(int64_t amount) { Store("currency_hard", amount, "/i64"); }

// ---- custom parameters

void ValidatedAnalyticsEvent::AddStringParameter(std::string_view key, std::string_view value,
                                                 StringPostfixTypeLimit postfix, bool canOverride) {
  CheckKey(key);
  // Only LongString gets the larger limit. A text of 600 bytes is refused as Pd16 but accepted as
  // LongString.
  CheckText(key, value, postfix == StringPostfixTypeLimit::LongString ? 10000 : 500);
  Store(key, value, PostfixOf(postfix), canOverride);
}
void ValidatedAnalyticsEvent::AddIntParameter(std::string_view key, int32_t value,
                                              IntPostfixTypeLimit postfix, bool canOverride) {
  CheckKey(key);
  // The value fits 32 bits, but the chosen type has only 8 or 16, so 70,000 is refused even as
  // ui16.
  CheckNumber(key, value, postfix);
  Store(key, value, PostfixOf(postfix), canOverride);
}
void ValidatedAnalyticsEvent::AddUInt32Parameter(std::string_view key, uint32_t value, bool canOverride) {
  // Each uint32_t fits both int64_t and the ui32 range, so the range check can't fail here. The
  // detour is for the key check and storing.
  AddLongParameter(key, value, LongPostfixTypeLimit::ui32, canOverride);
}
void ValidatedAnalyticsEvent::AddLongParameter(std::string_view key, int64_t value,
                                               LongPostfixTypeLimit postfix, bool canOverride) {
  CheckKey(key);
  CheckNumber(key, value, postfix);
  Store(key, value, PostfixOf(postfix), canOverride);
}
void ValidatedAnalyticsEvent::AddBoolParameter(std::string_view key, bool value, bool canOverride) {
  CheckKey(key);
  // Sent as the number 1 or 0, not as JSON true or false.
  Store(key, int32_t(value), "/b", canOverride);
}
void ValidatedAnalyticsEvent::AddDateParameter(std::string_view key, const DateTime& date,
                                               DateTimePostfixTypeLimit postfix, bool canOverride) {
  CheckKey(key);
  // Date and DateTime store the same text and differ only in the suffix: "/d" or "/datetime".
  Store(key, UnixText(date), postfix == DateTimePostfixTypeLimit::Date ? "/d" : PostfixOf(postfix),
        canOverride);
}
void ValidatedAnalyticsEvent::AddTimeSpan(std::string_view key, double seconds, bool canOverride) {
  // A negative duration, as after a clock was set back, becomes 0.
  AddLongParameter(key, ToInt64(std::max(seconds, 0.0)), LongPostfixTypeLimit::ui64, canOverride);
}
void ValidatedAnalyticsEvent::AddIpParameter(std::string_view key, std::string_view ip, bool canOverride) {
  CheckKey(key);
  Store(key, ip, "/ip", canOverride);
}
void ValidatedAnalyticsEvent::AddMoneyParameter(std::string_view key, double value, MoneyPrecisions precision,
                                                bool canOverride) {
  CheckKey(key);
  // The enumerator's number is the count of decimals, so it goes into both the format and the
  // suffix. With precision 2, 12.5 is stored as the text "12.50" with "/m2".
  std::string decimals = std::to_string(int32_t(precision));
  Store(key, Format("{0:F" + decimals + "}", value), "/m" + decimals, canOverride);
}

template <class Number, class Selector>
void ValidatedAnalyticsEvent::AddArray(std::string_view key, std::span<const Number> value, Selector type,
                                       bool canOverride) {
  CheckKey(key);
  // Every element is checked before anything is stored, so one bad number refuses the whole array.
  // An empty array passes.
  for (Number number : value) CheckNumber(key, number, type);
  Store(key, Json::Array(value.begin(), value.end()), PostfixOf(type, "/arr"), canOverride);
}
void ValidatedAnalyticsEvent::AddIntArray(std::string_view key, std::span<const int32_t> value,
                                          IntPostfixTypeLimit elementPostfixType, bool canOverride) {
  AddArray(key, value, elementPostfixType, canOverride);
}
void ValidatedAnalyticsEvent::AddLongArray(std::string_view key, std::span<const int64_t> value,
                                           LongPostfixTypeLimit elementPostfixType, bool canOverride) {
  AddArray(key, value, elementPostfixType, canOverride);
}
void ValidatedAnalyticsEvent::AddStringArray(std::string_view key, std::span<const std::string> value,
                                             StringArrayPostfixTypeLimit postfix, bool canOverride) {
  CheckKey(key);
  // Ten texts are allowed, each with up to 500 bytes. An eleventh refuses the whole array.
  if (value.size() > 10)
    throw AnalyticsEventValidationException(Format(
        "String array elements count is {0}, but maximum {1}. EventType:{2} EventParameter:{3} postfix:{4}",
        value.size(), 10, EventType(), key, postfix));
  for (const std::string& text : value) CheckText(key, text);
  // These enumerators already begin with "arr", so the default prefix is enough: arrpd8 becomes
  // "/arrpd8".
  Store(key, Json::Array(value.begin(), value.end()), PostfixOf(postfix), canOverride);
}

// ---- the class ErrorAnalyticsEvent

ErrorAnalyticsEvent& ErrorAnalyticsEvent::SetException(const Error& error) {
  // The error's type becomes the subtype, which can be set once, so a second call raises here
  // before "stack_head" is reached.
  SetSubType(error.typeName());
  // Added directly, so neither CheckText nor the OnValidate listeners see this value.
  AddRAWEventParameter("stack_head", error.place(), "/longs");
  return *this;
}
ErrorAnalyticsEvent& ErrorAnalyticsEvent::SetDescription(std::string_view descr) {
  // The text is cut first, so a long description is shortened rather than refused. It keeps the
  // "/longs" suffix although 500 bytes would fit the smaller types. A second description raises as
  // a duplicate.
  AddStringParameter("descr", CutUtf8(descr, 500), StringPostfixTypeLimit::LongString);
  return *this;
}

}  // namespace analytics
