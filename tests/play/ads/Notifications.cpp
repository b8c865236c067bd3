/*
 * Tests which local notifications are pending after the player leaves the game. The fixture sends
 * the game to the background and picks one group from the plan; the tests set the clock or the
 * state of a siege first, then compare times, texts and counts.
 */
#include "core/application/IApplicationStatusService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "engine/device/services/LocalNotifications.h"
#include "engine/device/services/PushMessaging.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace core;

namespace {

struct Leaver : demo::PlayedGame {
  Leaver() : PlayedGame("as veteran") {}
  // Leaves the game, and returns this group's pending notifications.
  std::vector<LocalNotification> Leave(std::string_view group) {
    Get<IApplicationStatusService>().OnApplicationGoingToBackground();
    std::vector<LocalNotification> planned = TheLocalNotifications().pending();
    // Filters a copy, so the pending notifications themselves stay as they are.
    std::erase_if(planned, [&](const LocalNotification& push) { return push.group != group; });
    return planned;
  }
};

TEST_CASE_FIXTURE(Leaver, "the times of notifications depend on when the player has left") {
  // The rows fit one rule: four notifications two hours apart, then four more from a day after the
  // fourth. A time before 8:00 or after 22:00 moves to 8:00 on the next date. Leaving at 20:00
  // gives 22:00, but one second later gives 02:08.
  const struct {
    DateTime left;
    std::string planned;  // days and hours of notifications
  } table[] = {
      {{2027, 2, 1, 9}, "01:11 01:13 01:15 01:17 02:17 02:19 02:21 03:08 "},
      {{2027, 2, 1, 21}, "02:08 02:10 02:12 02:14 03:14 03:16 03:18 03:20 "},
      {{2027, 2, 1, 20}, "01:22 03:08 03:10 03:12 04:12 04:14 04:16 04:18 "},
      {{2027, 2, 1, 20, 0, 1}, "02:08 02:10 02:12 02:14 03:14 03:16 03:18 03:20 "},
      {{2027, 2, 1, 6}, "01:08 01:10 01:12 01:14 02:14 02:16 02:18 02:20 "},
      {{2027, 2, 1, 0}, "02:08 02:10 02:12 02:14 03:14 03:16 03:18 03:20 "},
  };
  constexpr int zone = 3 * 3600;
  for (const auto& row : table) {
    // The table has local times, so the zone's three hours are subtracted: 9:00 becomes 6:00 UTC.
    TheClock().SetByHand(row.left.ToUnix() - zone, zone);
    std::string planned;
    for (const LocalNotification& push : Leave("BackToGame")) planned += push.deliveryTime.ToText("dd:HH ");
    CHECK(planned == row.planned);
  }
}

TEST_CASE_FIXTURE(Leaver, "there are notifications for the siege and for the battle pass") {
  CHECK(ThePushMessaging().isRegistered);
  const std::vector<LocalNotification> pass = Leave("BattlePass");
  REQUIRE(pass.size() == 1);
  // `stat_data` is JSON inside a string, hence the escaped quotes.
  CHECK(
      pass[0].data ==
      R"({"SchemeVersion":"0","stat_data":"{\"push_init_by\":\"client\",\"localization_key\":\"push/battle_pass_new_day\"}"})");

  // The less time the siege lasts, the fewer notifications fit in. The falling counts also show
  // that plans from earlier rounds are dropped.
  for (auto [minutes, count] : {std::pair(180, 2u), {90, 1u}, {10, 0u}}) {
    Play(
        R"(say xclient.sync.town_defence {"instance": {"status": "prepare", "preset": "first_night", "started_at": "$time",
            "client_extra": {"difficulty_marker": "easy"}, "duration": )" +
        std::to_string(minutes * 60) + "}}");
    const std::vector<LocalNotification> siege = Leave("Siege");
    REQUIRE(siege.size() == count);
    if (count > 0) CHECK(siege[0].body == "The horde is gathering. Is the town ready?");
  }
}

}  // namespace
