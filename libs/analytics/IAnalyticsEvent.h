#pragma once

#include <string>
#include <string_view>

#include "libs/base/Json.h"
#include "libs/base/OrderedMap.h"

namespace analytics {

// A value of an event. The postfix tells the endpoint its type, and follows the key in JSON: "duration/ui64".
struct AnalyticsEventParameter {
  Json Value;
  std::string Postfix;  // such as "/ui8"; empty for many well-known keys

  std::string ToText() const { return (Value.isText() ? Value.AsText() : Value.ToText()) + ":" + Postfix; }
};

// Something that happened in the game. It is sent to the publisher's statistics.
class IAnalyticsEvent {
 public:
  virtual ~IAnalyticsEvent() = default;
  // The parameters by their keys. They are sent in the order in which they were added.
  virtual const OrderedMap<std::string, AnalyticsEventParameter>& EventParameters() const = 0;
  virtual void SetRequiredParamerters(std::string_view project, std::string_view environment,
                                      std::string_view buildVersion) = 0;
  // All parameters as one text, for logs.
  virtual std::string ToText() const = 0;
};

}  // namespace analytics
