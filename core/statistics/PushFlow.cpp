#include "core/statistics/PushFlow.h"

#include "engine/device/services/LocalNotifications.h"
#include "libs/base/Json.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

ENUM(PushInitBy, int32_t, client = 0, server)

constexpr const char* Unknown = "unknown";

// What the game has written into the note for this very purpose: a JSON text inside its data.
Json StatDataOf(const engine::LocalNotification& push) {
  try {
    if (const Json data = Json::Parse(push.data); data["stat_data"].isText())
      return Json::Parse(data["stat_data"].AsText());
    CustomLog::LogError("can not find token:: stat_data in push data");
  } catch (const Error& error) {
    CustomLog::LogException(error);
  }
  return {};
}

std::string OrUnknown(const std::string& text) { return text.empty() ? Unknown : text; }

}  // namespace

void PushFlow::Send(std::string_view reason, const engine::LocalNotification& localPush) const {
  Json stat = StatDataOf(localPush);
  std::optional<PushInitBy> initBy = ParseEnum<PushInitBy>(stat["push_init_by"].AsText());
  CreateEventWrapper()
      .SetString("push_uid", std::to_string(localPush.id))
      .SetStringPD("push_group", OrUnknown(localPush.group))
      .SetStringPD("localization_key", OrUnknown(stat["localization_key"].AsText()))
      .SetStringPD("push_init_by", initBy ? NameOf(*initBy) : Unknown)
      .SetReason(reason)
      .Send(AnalyticRichData::DefaultWithSessionData);
}

}  // namespace core
