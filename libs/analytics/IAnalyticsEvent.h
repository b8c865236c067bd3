#pragma once

#include <string>
#include <string_view>

#include "libs/base/Json.h"
#include "libs/base/OrderedMap.h"

namespace analytics {

// A value of an event. The postfix tells the endpoint the value's type. In the event's JSON it follows the
// key.
struct AnalyticsEventParameter {
  Json Value;
  std::string Postfix;  // "/ui8"; empty for well-known names

  std::string ToText() const { return (Value.isText() ? Value.AsText() : Value.ToText()) + ":" + Postfix; }
};

// Something that happened in the game, on its way to the publisher's statistics.
class IAnalyticsEvent {
 public:
  virtual ~IAnalyticsEvent() = default;
  // The parameters by their keys. They are sent in the order in which they were added.
  virtual const OrderedMap<std::string, AnalyticsEventParameter>& EventParameters() const = 0;
  virtual void SetRequiredParamerters(std::string_view project, std::string_view environment,
                                      std::string_view buildVersion) = 0;
  // The whole event, for reading by people.
  virtual std::string ToText() const = 0;
};

}  // namespace analytics
