#include "demo/tour/PlayerSnapshot.h"

#include <algorithm>
#include <cmath>

#include "core/container/TheGame.h"
#include "demo/saving/PlayerStateReport.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

// Reads an amount. Large ones are sent as {"s": "12"}.
double AmountOf(const Json& value) {
  return value.isObject() ? ParseNumber<double>(value["s"].AsText()).value_or(0) : value.AsReal();
}

// Makes a resting hero available if his rest has ended since the record was made.
Json WithFinishedRest(Json record) {
  if (record["status"] != Json("rest") ||
      record["rest_started_at"].AsReal() + record["rest_duration"].AsReal() > TheClock().utcNow())
    return record;
  record.Member("status") = "available";
  record.Member("rest_started_at") = 0.0;
  record.Member("rest_duration") = 0;
  return record;
}

// Some times are set to the present at each start of the client.
bool IsNow(const Json& time) { return std::abs(time.AsReal() - TheClock().utcNow()) < 60; }

}  // namespace

std::optional<PlayerSnapshot> PlayerSnapshot::Read() {
  saving::PlayerStateReport report(core::TheGame::ioc());
  saving::ReportAll(report);
  if (report.isPostponed()) return std::nullopt;
  PlayerSnapshot books;
  books._messages = Json::Parse(ToJson(report.messages()));
  books._growing = report.growing();
  return books;
}

std::vector<std::string> PlayerSnapshot::DifferencesTo(const PlayerSnapshot& later) const {
  std::vector<std::string> differences;
  Compare(_messages, later._messages, "", differences);
  return differences;
}

void PlayerSnapshot::Compare(const Json& before, const Json& after, const std::string& path,
                             std::vector<std::string>& differences) const {
  if (_growing.contains(path) && AmountOf(after) >= AmountOf(before)) return;
  if (path == "xclient.sync.customers/") return;  // customers begin to move in the first frame
  // The last quest of a battle pass begins to count days at each start of the client.
  if (path.ends_with("_main/stash/last_update_time/") && IsNow(after)) return;
  // A quest whose rewards were still on the screen is saved as claimed, and is gone after the restart.
  if (after.isNull() && before["is_claimed"] == Json(true)) return;
  if (before.isObject() && after.isObject()) {
    const Json expected = WithFinishedRest(before);
    for (const auto& [key, value] : expected.members())
      Compare(value, after[key], path + key + "/", differences);
    for (const auto& [key, value] : after.members())
      if (!before.members().Contains(key)) Compare({}, value, path + key + "/", differences);
  } else if (before.isArray() && after.isArray()) {
    for (size_t i = 0; i < std::max(before.items().size(), after.items().size()); ++i)
      Compare(before[i], after[i], Format("{0}{1}/", path, i), differences);
  } else if (before != after && !(IsNow(before) && IsNow(after))) {
    differences.push_back(Format("{0} was {1}, is {2}", path, before.ToText(), after.ToText()));
  }
}

}  // namespace demo
