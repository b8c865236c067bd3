/*
 * Turns a local notification into an event that says what happened to it. The id and group come
 * from the notification itself, while two more values are read from the JSON in its data. A
 * missing or unreadable value is logged or passed over and then sent as "unknown", so bad data
 * doesn't hold back the event.
 */
#include "core/statistics/PushFlow.h"

#include "core/utils/StringExtensions.h"
#include "engine/device/services/LocalNotifications.h"
#include "libs/base/Json.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

ENUM(PushInitBy, int32_t, client = 0, server)

constexpr const char* Unknown = "unknown";

// Reads a value for the statistics from the JSON in the notification's data. Returns an empty text if it is
// missing.
std::string StatValue(const engine::LocalNotification& push, const char* key) {
  try {
    // Parsing happens twice because stat_data is a text that itself contains JSON, as in
    // {"stat_data": "{\"push_init_by\": \"server\"}"}. A stat_data that is null gives an empty
    // result without an error in the log.
    const Json data = push.data.empty() ? Json() : Json::Parse(push.data);
    if (!data.members().Contains("stat_data")) {
      CustomLog::LogError("can not find token:: stat_data in push data");
    } else if (!data["stat_data"].isNull()) {
      const Json stat = Json::Parse(data["stat_data"].AsText());
      if (stat.members().Contains(key)) return stat[key].isNumber() ? stat[key].ToText() : stat[key].AsText();
      CustomLog::LogError(stat.isNull() ? "token:: stat_data is null or corrupted"
                                        : Format("can not find token:: {0} in stat push data", key));
    }
  } catch (const Error& error) {
    CustomLog::LogException(error);
  }
  return {};
}

std::string OrUnknown(const std::string& text) { return text.empty() ? Unknown : text; }

}  // namespace

void PushFlow::Send(std::string_view reason, const engine::LocalNotification& localPush) const {
  const std::string key = StatValue(localPush, "localization_key"), by = StatValue(localPush, "push_init_by");
  PushInitBy initBy;
  // initBy has no initial value, so it may be read only if isKnown is true. An empty text isn't
  // parsed at all.
  bool isKnown = !by.empty() && tryParseEnum(by, &initBy);
  CreateEventWrapper()
      .SetString("push_uid", std::to_string(localPush.id))
      .SetStringPD("push_group", OrUnknown(localPush.group))
      .SetStringPD("localization_key", OrUnknown(key))
      .SetStringPD("push_init_by", isKnown ? NameOf(initBy) : Unknown)
      .SetReason(reason)
      .Send(AnalyticRichData::DefaultWithSessionData);
}

}  // namespace core
