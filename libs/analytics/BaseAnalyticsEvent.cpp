/*
 * Stores an event's parameters and guards them against accidental replacement. The constructor
 * puts in the type and the format version. Later additions, also those of derived classes, end in
 * AddRAWEventParameter, which refuses empty keys, null values and duplicates without
 * `canOverride`.
 */
#include "libs/analytics/BaseAnalyticsEvent.h"

#include "libs/analytics/AnalyticsErrors.h"
#include "libs/base/Text.h"
#include "libs/base/TypeNames.h"

namespace analytics {

BaseAnalyticsEvent::BaseAnalyticsEvent(std::string eventType) : _eventType(std::move(eventType)) {
  if (_eventType.empty()) throw ArgumentMissingError("type can not be null or emprty!");
  AddRAWEventParameter("type", _eventType, "");
  AddRAWEventParameter("v", "2", "");  // the version of the format
}

void BaseAnalyticsEvent::AddRAWEventParameter(std::string_view key, Json value, std::string_view postfix,
                                              bool canOverride) {
  if (key.empty()) throw ArgumentMissingError("key can not be null or emprty!");
  if (value.isNull()) throw ArgumentMissingError("value can not be null!");
  // The lookup comes before Set, so a refused duplicate leaves the old value in place.
  const AnalyticsEventParameter* old = _eventParameters.Find(key);
  if (old && !canOverride)
    throw AnalyticsEventParameterAlreadyExistsException(
        Format("Event already has parameter Key:{0} and value: {1}", key, old->ToText()));
  _eventParameters.Set(std::string(key), {std::move(value), std::string(postfix)});
}

std::string BaseAnalyticsEvent::ToText() const {
  // typeid of *this gives the most derived class, so logs name the real kind of event. A version
  // 1.2 appears as "version:1.2:/pd16;".
  std::string text = NameOfType(typeid(*this)) + " ";
  for (const auto& [key, parameter] : _eventParameters) text += key + ":" + parameter.ToText() + ";";
  return text;
}

void RawAnalitycsEvent::SetRequiredParamerters(std::string_view project, std::string_view environment,
                                               std::string_view buildVersion) {
  // Nothing is overridden here, so a second call raises at "project".
  AddRAWEventParameter("project", project, "");
  AddRAWEventParameter("version", buildVersion, "/pd16");
  AddRAWEventParameter("env", environment, "/pd32");
}

}  // namespace analytics
