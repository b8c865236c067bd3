/*
 * Builds the pages that schedule, list and cancel the device's notifications, and one that raises
 * a notification inside the game. Sending handlers build a notification from the shared input
 * fields, hand it to the mobile bridge and log what comes back or what is pending. The list pages
 * only read the bridge when they open, so they show the state of that moment. Cancelling goes
 * through one function, in which an empty group name stands for all groups.
 */
#include "core/commands/badges/GameNotificationCheckFunc.h"
#include "core/commands/badges/NotificationCommands.h"
#include "debug/pages/Cheats.h"
#include "engine/device/services/LocalNotifications.h"
#include "external/IMobileNotificationsBridge.h"
#include "game/ads/IMobileNotificationsManager.h"
#include "gui/common/settings/IPushPermissionPopupService.h"
#include "libs/base/Clock.h"

namespace debug {
namespace {

using external::IMobileNotificationsBridge;

// Adds the seconds to the Unix time and keeps the local UTC offset, so the result still reads as
// local time: 60 seconds after 23:59:30 is 00:00:30 on the next day.
DateTime In(int32_t seconds) {
  const DateTime now = TheClock().localNow();
  return DateTime::FromUnix(now.ToUnix() + seconds, now.utcOffset);
}

// Cancels a group's notifications, or all of them when no group is named.
void CancelAll(const std::string& group) {
  auto& bridge = The<IMobileNotificationsBridge>();
  for (const LocalNotification& note : bridge.pendingNotifications()) {
    // The comparison is exact, so upper and lower case matter.
    if (!group.empty() && note.group != group) continue;
    CustomLog::Log(Format("cancelling id:: {0} group:: {1}", note.id, note.group));
    bridge.Cancel(note);
  }
}

void GetOpenAppNotification() {
  auto note = The<IMobileNotificationsBridge>().GetOpenAppNotification();
  if (!note) return CustomLog::LogError("[Push Research] openAppNotification empty");
  CustomLog::Log("[Push Research] openAppNotification:: \n" + external::ToString(*note));
}

void GetShownNotificationsList() {
  auto shown = The<IMobileNotificationsBridge>().GetNotificationsWasShownToUser();
  // There is no return here, since the loop below does nothing for an empty list.
  if (shown.empty()) CustomLog::LogError("[Push Research] shownToUserList empty");
  for (size_t index = 0; index < shown.size(); ++index)
    CustomLog::Log(Format("[Push Research] {0}:: {1}", index, external::ToString(shown[index])));
}

void LocalNotificationsDebugDataProvider(DebugUIPage& page) {
  Field<int32_t> seconds = 60;
  TextField group = "Stack";
  // Starts as false. The input sets it to true only for the word "true", in upper or lower case;
  // "1" or "yes" give false.
  Field<bool> isSummary;
  auto send = [=] {
    // The delivery time is counted from the click, not from the opening of the page. The name
    // typed goes into stackGroup, whereas CancelAll compares the group field.
    LocalNotification note{.title = "Title",
                           .body = "Body",
                           .deliveryTime = In(*seconds),
                           .color = "#FF0000FF",
                           .stackGroup = *group,
                           .isGroupSummary = *isSummary};
    CustomLog::Log(Format("DeliveryTime: {0}   Color:{1} group: {2} summary:{3}",
                          note.deliveryTime.ToText("HH:mm:ss"), note.color, *group, *isSummary));
    // The notification is logged again as the bridge returns it, so it can be compared with the
    // values logged above.
    CustomLog::Log("android test: " +
                   external::ToString(The<IMobileNotificationsBridge>().ScheduleNotification(note)));
  };
  page.Item()
      .Input(seconds, "delivery interval (s)")
      .Button("Send", send)
      .Input(group, "Stack Group")
      .Input(isSummary, "Is Summary");
}

void RepeatedLocalNotificationsDebugDataProvider(DebugUIPage& page) {
  Field<int32_t> seconds = 60;
  TextField group, data;
  auto send = [=] {
    auto& bridge = The<IMobileNotificationsBridge>();
    bridge.ScheduleNotification({.title = "Test title",
                                 .body = "Test Body :: " + *group + " :: " + *data,
                                 .group = *group,
                                 .data = *data,
                                 .deliveryTime = In(*seconds)});
    // Read after scheduling, so the log shows what is pending once the new request has been made,
    // including notifications from earlier clicks.
    for (const LocalNotification& pending : bridge.pendingNotifications())
      CustomLog::Log("pending " + external::ToString(pending));
  };
  page.Item()
      .Button("GetShownNotificationsList", GetShownNotificationsList)
      .Button("Get Open App Notification", GetOpenAppNotification)
      .Button("Request permission",
              [] { The<ads::IMobileNotificationsManager>().TryRequestPushPermissions(); })
      .Button("disableShowPermissionPopupOnlyOnce",
              [] { The<IPushPermissionPopupService>().DisableShowOnlyOnceForUser(); })
      .Button("Cancel ALL", [] { CancelAll(""); })
      .Button("Cancel ALL in Group",
              [=] {
                // CancelAll takes an empty name to mean all groups. Without this check, a
                // forgotten input would cancel every pending notification.
                if (group->empty())
                  CustomLog::LogError("empty group input field");
                else
                  CancelAll(*group);
              })
      .Button("Schedule Notification", send)
      .Input(seconds, "Interval (sec.)")
      .Input(group, "Notification group (can be empty)")
      .Input(data, "Notification data (can be empty)");
}

void CreateList(DebugUIPage& page, const std::vector<LocalNotification>& notes) {
  // Each notification becomes one item with three labels: its id, title and body. An empty list
  // adds no items.
  for (const LocalNotification& note : notes)
    page.Item().Label(std::to_string(note.id)).Label(note.title).Label(note.body);
}

void AppOpenNotif_MobileNotificationsListsDebugDataProvider(DebugUIPage& page) {
  // The single notification is wrapped in a list so that it is shown like the others. If there is
  // none, the page stays empty.
  if (auto note = The<IMobileNotificationsBridge>().GetOpenAppNotification()) CreateList(page, {*note});
}

void Shown_To_User_NotifMobileNotificationsListsDebugDataProvider(DebugUIPage& page) {
  CreateList(page, The<IMobileNotificationsBridge>().GetNotificationsWasShownToUser());
}

void All_scheduled_NotifMobileNotificationsListsDebugDataProvider(DebugUIPage& page) {
  CreateList(page, The<IMobileNotificationsBridge>().GetAllScheduledNotifications());
}

void GameNotificationsDebugDataProvider(DebugUIPage& page) {
  TextField pattern, strategy = "-1";
  auto send = [=] {
    // Text that can't be read as a check function becomes None, and the command is dispatched all
    // the same. No complaint is logged, so a typing mistake shows only in the behaviour.
    Dispatch(NewNotificationCommand{.pattern = *pattern,
                                    .checkFunc = ParseEnum<GameNotificationCheckFunc>(*strategy).value_or(
                                        GameNotificationCheckFunc::None)});
  };
  page.Item().Input(pattern, "Pattern:").Input(strategy, "ActualizeStrategyID:").Button("Send", send);
}

}  // namespace

void RegisterNotificationPages(DebugUIMenu& menu) {
  menu.Add("Notifications|MobileNotifications", LocalNotificationsDebugDataProvider);
  // Shares its path with the provider above, so both sets of controls appear on one page. Each has
  // its own interval and group inputs, and a value typed in one set doesn't affect the other.
  menu.Add("Notifications|MobileNotifications", RepeatedLocalNotificationsDebugDataProvider);
  menu.Add("Notifications|M_AppOpen_Notif", AppOpenNotif_MobileNotificationsListsDebugDataProvider);
  menu.Add("Notifications|List_Shown_To_User", Shown_To_User_NotifMobileNotificationsListsDebugDataProvider);
  menu.Add("Notifications|List_was_scheduled", All_scheduled_NotifMobileNotificationsListsDebugDataProvider);
  menu.Add("Notifications|UINotifications", GameNotificationsDebugDataProvider);
}

}  // namespace debug
