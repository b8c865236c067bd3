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

// Lights a badge that has no check, to try it out.
struct TestNotificationCommand : Command<"test.send.notofication"> {
  std::string pattern;
};

// What all badges of one key or one group share. They keep it, and it ends with the last of them.
class NotificationPresenter final : public std::enable_shared_from_this<NotificationPresenter> {
 public:
  NotificationPresenter(std::string pattern, Ref<INotificationManager> manager);

  Event<bool> callback;  // whether it is lit
  Event<int32_t> updateCounterCallback;

  // "hero.1.*" covers "hero.1" and "hero.1.perk", but not "hero.12".
  bool Covers(std::string_view key) const;
  int32_t Count() const;
  void Shoot();
  // Removes its own key, not those below it.
  void ShootClaim();

 private:
  std::string _pattern;  // the name of a group without its ".*"
  bool _isGroup;
  Ref<INotificationManager> _manager;
};

// Gives badges their presenters, and tells those what has changed.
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
