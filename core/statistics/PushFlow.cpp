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

// What the game has written into the note for this very purpose: a JSON text inside its data.
Json StatDataOf(const engine::LocalNotification& push) {
  try {
    if (const Json data = Json::Parse(push.data); data["stat_data"].isText()) {
      Json stat = Json::Parse(data["stat_data"].AsText());
      if (stat.isNull()) CustomLog::LogError("token:: stat_data is null or corrupted");
      return stat;
    }
    CustomLog::LogError("can not find token:: stat_data in push data");
  } catch (const Error& error) {
    CustomLog::LogException(error);
  }
  return {};
}

// Empty when the note lacks it.
std::string StatValue(const Json& stat, const char* key) {
  const Json& value = stat[key];
  if (value.isNull() && !stat.isNull())
    CustomLog::LogError(Format("can not find token:: {0} in stat push data", key));
  return value.isNumber() ? value.ToText() : value.AsText();
}

std::string OrUnknown(const std::string& text) { return text.empty() ? Unknown : text; }

}  // namespace

void PushFlow::Send(std::string_view reason, const engine::LocalNotification& localPush) const {
  Json stat = StatDataOf(localPush);
  PushInitBy initBy;
  bool isKnown = tryParseEnum(StatValue(stat, "push_init_by"), &initBy);
  CreateEventWrapper()
      .SetString("push_uid", std::to_string(localPush.id))
      .SetStringPD("push_group", OrUnknown(localPush.group))
      .SetStringPD("localization_key", OrUnknown(StatValue(stat, "localization_key")))
      .SetStringPD("push_init_by", isKnown ? NameOf(initBy) : Unknown)
      .SetReason(reason)
      .Send(AnalyticRichData::DefaultWithSessionData);
}

}  // namespace core
