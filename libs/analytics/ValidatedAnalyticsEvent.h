#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "libs/analytics/BaseAnalyticsEvent.h"
#include "libs/analytics/PostfixTypes.h"
#include "libs/base/Clock.h"
#include "libs/base/Event.h"

namespace analytics {

// An event that refuses parameters which the endpoint would not accept: values out of range, texts that are
// too long, and parameters that the endpoint computes itself. If a parameter is refused, an
// AnalyticsException is raised, and the event doesn't change.
class ValidatedAnalyticsEvent : public BaseAnalyticsEvent {
 public:
  using BaseAnalyticsEvent::BaseAnalyticsEvent;

  // Well-known parameters. Each can be set once, except the environment, and the date with `canOverride`.
  void SetRequiredParamerters(std::string_view project, std::string_view environment,
                              std::string_view buildVersion) override;
  void SetBrambleEnvironment(std::string_view environment);
  void SetSubEnvironment(std::string_view subenvironment);
  void SetSubType(std::string_view subtype);
  void SetSite(std::string_view site);
  void SetVisits(int32_t visits);
  void SetEventDate(const DateTime& eventdate, bool canOverride = false);
  void SetIp(std::string_view ip);
  // Parameters about the player.
  void SetUid(std::string_view uid);
  void SetEmail(std::string_view email);
  void SetAge(int32_t age);
  void SetSex(SexTypeLimit sex);
  void SetSolvency(int32_t value);
  void SetLevel(int64_t level);
  void SetPartner(std::string_view partner);
  void SetRegDate(const DateTime& regdate);
  void SetSoftCurrency(int64_t amount);
  void SetHardCurrency(int64_t amount);

  // Custom parameters. Their names must differ from those that the endpoint knows already.
  void AddStringParameter(std::string_view key, std::string_view value, StringPostfixTypeLimit postfix,
                          bool canOverride = false);
  void AddIntParameter(std::string_view key, int32_t value, IntPostfixTypeLimit postfix,
                       bool canOverride = false);
  void AddUInt32Parameter(std::string_view key, uint32_t value, bool canOverride = false);
  void AddLongParameter(std::string_view key, int64_t value, LongPostfixTypeLimit postfix,
                        bool canOverride = false);
  void AddBoolParameter(std::string_view key, bool value, bool canOverride = false);
  void AddDateParameter(std::string_view key, const DateTime& date, DateTimePostfixTypeLimit postfix,
                        bool canOverride = false);
  void AddTimeSpan(std::string_view key, double seconds, bool canOverride = false);
  void AddIpParameter(std::string_view key, std::string_view ip, bool canOverride = false);
  void AddMoneyParameter(std::string_view key, double value, MoneyPrecisions precision,
                         bool canOverride = false);
  void AddIntArray(std::string_view key, std::span<const int32_t> value,
                   IntPostfixTypeLimit elementPostfixType, bool canOverride = false);
  void AddLongArray(std::string_view key, std::span<const int64_t> value,
                    LongPostfixTypeLimit elementPostfixType, bool canOverride = false);
  void AddStringArray(std::string_view key, std::span<const std::string> value,
                      StringArrayPostfixTypeLimit postfix, bool canOverride = false);

  // For further checks: listeners get the event, key, value and postfix before a parameter is stored. If a
  // listener raises an error, the parameter is refused.
  static Event<const ValidatedAnalyticsEvent&, std::string_view, const Json&, std::string_view>& OnValidate();

 private:
  void Store(std::string_view key, Json value, std::string_view postfix, bool canOverride = false);
  void CheckKey(std::string_view key) const;
  void CheckText(std::string_view key, std::string_view value, size_t limit = 500) const;
  template <class Selector>
  void CheckNumber(std::string_view key, int64_t value, Selector type) const;
  void SetText(std::string_view key, std::string_view value, std::string_view postfix = {},
               bool canOverride = false);
  template <class Number, class Selector>
  void AddArray(std::string_view key, std::span<const Number> value, Selector type, bool canOverride);
};

// Reports an error that the program has caught.
class ErrorAnalyticsEvent : public ValidatedAnalyticsEvent {
 public:
  ErrorAnalyticsEvent() : ValidatedAnalyticsEvent("errors") {}
  ErrorAnalyticsEvent& SetException(const Error& error);
  ErrorAnalyticsEvent& SetDescription(std::string_view descr);
};

}  // namespace analytics
