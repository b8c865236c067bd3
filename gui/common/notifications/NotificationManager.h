/*
 * Declares the manager that owns the map of active badges and receives the badge commands. Public
 * calls and command handlers change the same map, and the sync callbacks decide when its badges
 * are checked.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/badges/NotificationCommands.h"
#include "gui/common/notifications/INotificationManager.h"

namespace core {
class IApplicationStatusService;
class IWritableStorage;
}  // namespace core

namespace gui {

class INotificationActualizeStrategy;

// Saves the active badges in a file when the game loses the focus or ends.
class NotificationManager final : public INotificationManager, public BaseRKCommandSubscriber {
 public:
  static constexpr const char* SAVE_FILE_PATH = "notifications/notifications.json";

  NotificationManager(IWritableStorage& storage, IApplicationStatusService& appStatus,
                      IRKCommandDispatcher& dispatcher, INotificationActualizeStrategy& checks);
  static void BindHandlers(Handlers& on);

  // Returns the live map, not a copy. A caller that removes badges while looping over it must copy
  // the keys first.
  const Notifications& activeNotifications() const override { return _activeNotifications; }
  void ShootNotification(const GameNotification& notification, bool forceAddingToActive) override;
  void RemoveNotification(std::string pattern) override;
  void RemoveByPattern(std::string_view pattern) override;

 private:
  void OnShootEventCommandReceived(const NewNotificationCommand& command);
  void OnDisposeNotification(const DisposeNotificationCommand& command);
  void OnDisposeByPatternNotification(const DisposeNotifsByPatternCommand& command);
  void OnUpdateNotification(const UpdateNotificationCommand& command);

  // From here until the next check, badges that aren't forced are refused.
  void OnPreSync() { _synced = false; }
  void OnSyncReady();
  void CheckAllOncePerSync();
  void Announce(const std::string& pattern);
  void LoadSavedNotifications();
  void SaveNotifications();

  // The three references aren't owned, so their objects must outlive the manager.
  IWritableStorage& _storage;
  IRKCommandDispatcher& _dispatcher;
  INotificationActualizeStrategy& _checks;
  Notifications _activeNotifications;
  // `_synced` is true once the badges were checked after the latest sync; `_isDirty` is true while
  // the file lacks a change.
  bool _synced = false, _isDirty = false;
};

}  // namespace gui
