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

// Lets developers show the badge with the key `pattern`.
struct TestNotificationCommand : Command<"test.send.notofication"> {
  std::string pattern;
};

// Tells all badges with the same `pattern` (a key or a group of keys) when it becomes active or inactive.
class NotificationPresenter final : public std::enable_shared_from_this<NotificationPresenter> {
 public:
  NotificationPresenter(std::string pattern, Ref<INotificationManager> manager);

  Event<bool> callback;  // true: a key of `pattern` is active
  Event<int32_t> updateCounterCallback;

  // "hero.1.*" covers "hero.1" and "hero.1.perk", but not "hero.12".
  bool Covers(std::string_view key) const;
  int32_t Count() const;
  void Shoot();
  // Called when the player has seen the badge. In the group "hero.1.*", only "hero.1" becomes inactive.
  void ShootClaim();

 private:
  std::string _pattern;  // without the ".*" at the end of a group
  bool _isGroup;
  Ref<INotificationManager> _manager;
};

// Creates the NotificationPresenters, and notifies them when keys become active or inactive.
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
