#pragma once

#include "libs/analytics/IAnalyticsEvent.h"

namespace analytics {

class BaseAnalyticsEvent : public IAnalyticsEvent {
 public:
  explicit BaseAnalyticsEvent(std::string eventType);

  const std::string& EventType() const { return _eventType; }
  const OrderedMap<std::string, AnalyticsEventParameter>& EventParameters() const override {
    return _eventParameters;
  }
  std::string ToText() const override;

 protected:
  // Adds a parameter. If the key exists, `canOverride` replaces the value; without it, an error is raised.
  void AddRAWEventParameter(std::string_view key, Json value, std::string_view postfix,
                            bool canOverride = false);

 private:
  std::string _eventType;
  OrderedMap<std::string, AnalyticsEventParameter> _eventParameters;
};

// An event that accepts any parameter.
class RawAnalitycsEvent : public BaseAnalyticsEvent {
 public:
  using BaseAnalyticsEvent::BaseAnalyticsEvent;
  void AddEventParameter(std::string_view key, Json value, std::string_view postfix,
                         bool canOverride = false) {
    AddRAWEventParameter(key, std::move(value), postfix, canOverride);
  }
  void SetRequiredParamerters(std::string_view project, std::string_view environment,
                              std::string_view buildVersion) override;
};

}  // namespace analytics
