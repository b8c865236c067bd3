#pragma once

#include <map>
#include <memory>
#include <string>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Command.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "libs/base/Event.h"

namespace gui {

class INotificationManager;

// Raises a badge without a check, for developers.
struct TestNotificationCommand : Command<"test.send.notofication"> {
  std::string pattern;
};

// The state of one key or group, shared by all its badges. It is destroyed with the last of them.
class NotificationPresenter final : public std::enable_shared_from_this<NotificationPresenter> {
 public:
  NotificationPresenter(std::string pattern, Ref<INotificationManager> manager);

  Event<bool> callback;  // whether the badge is active
  Event<int32_t> updateCounterCallback;

  // "hero.1.*" covers "hero.1" and "hero.1.perk", but not "hero.12".
  bool Covers(std::string_view key) const;
  int32_t Count() const;
  void Shoot();
  // Removes only the key itself, and not the other keys of its group.
  void ShootClaim();

 private:
  std::string _pattern;  // the name of a group without its ".*"
  bool _isGroup;
  Ref<INotificationManager> _manager;
};

// Gives each badge its presenter, and reports changes to the presenters.
class NotificationsPresenter final : public BaseRKCommandSubscriber {
 public:
  explicit NotificationsPresenter(Ref<INotificationManager> notificationManager);
  static void BindHandlers(Handlers& on);

 private:
  void OnBindNotificationTarget(const BindNotificationTargetCommand& command);
  void OnDebugNotif(const TestNotificationCommand& command);
  void OnChanged(const std::string& key);

  Ref<INotificationManager> _notificationManager;
  std::map<std::string, std::weak_ptr<NotificationPresenter>> _presenters;
};

}  // namespace gui
