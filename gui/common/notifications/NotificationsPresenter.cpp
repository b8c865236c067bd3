/*
 * Connects badge views with the manager's active keys. A view's command gets a
 * NotificationPresenter for its pattern, shared by the views with the same pattern. When a key
 * appears or goes, OnChanged finds the presenters that cover it, and each counts its keys anew and
 * tells its views.
 */
#include "gui/common/notifications/NotificationsPresenter.h"

#include "core/commands/Handlers.h"
#include "gui/common/notifications/INotificationManager.h"

namespace gui {

NotificationPresenter::NotificationPresenter(std::string pattern, Ref<INotificationManager> manager)
    : _pattern(std::move(pattern)), _isGroup(_pattern.ends_with('*')), _manager(std::move(manager)) {
  // "menu.mail.*" is cut to "menu.mail" and "menu.ma*" to "menu.ma". `_isGroup` keeps the fact
  // that there was a star.
  if (_isGroup) _pattern.resize(_pattern.size() - (_pattern.ends_with(".*") ? 2 : 1));
}

// The group "menu.mail" covers "menu.mail.5" but not "menu.mailbox", as a dot must follow. Reading
// that character is within range, because an equal key has already returned.
bool NotificationPresenter::Covers(std::string_view key) const {
  if (key == _pattern) return true;
  return _isGroup && key.starts_with(_pattern) &&
         (_pattern.empty() || _pattern.back() == '.' || key[_pattern.size()] == '.');
}

int32_t NotificationPresenter::Count() const {
  const auto& active = _manager->activeNotifications();
  int32_t count = 0;
  // The sorted map puts keys with this beginning together, but "menu.mailbox" can be among them,
  // so Covers filters each one.
  for (auto next = active.lower_bound(_pattern); next != active.end() && next->first.starts_with(_pattern);
       ++next)
    count += Covers(next->first);
  return count;
}

void NotificationPresenter::Shoot() {
  callback.Raise(Count() > 0);
  // Counted again, since a listener of the first event may have changed the badges.
  updateCounterCallback.Raise(Count());
}

void NotificationPresenter::ShootClaim() {
  // The views hear of the removal through the manager's event and OnChanged.
  if (_manager) _manager->RemoveNotification(_pattern);
}

NotificationsPresenter::NotificationsPresenter(Ref<INotificationManager> notificationManager)
    : _notificationManager(std::move(notificationManager)) {
  _notificationManager->onNotificationRaw.Add(this, &NotificationsPresenter::OnChanged);
  _notificationManager->onNotificationRawRemoved.Add(this, &NotificationsPresenter::OnChanged);
}

void NotificationsPresenter::BindHandlers(Handlers& on) {
  on(&NotificationsPresenter::OnBindNotificationTarget, CreateInstance);
  on(&NotificationsPresenter::OnDebugNotif, CreateInstance);
}

void NotificationsPresenter::OnBindNotificationTarget(const BindNotificationTargetCommand& command) {
  // Removes the entries whose views are gone, so the map doesn't keep growing.
  std::erase_if(_presenters, [](const auto& entry) { return entry.second.expired(); });
  std::weak_ptr<NotificationPresenter>& known = _presenters[command.pattern];
  std::shared_ptr<NotificationPresenter> presenter = known.lock();
  // The map doesn't keep the presenter alive. `presenter` does so until the callback has taken its
  // own share.
  if (!presenter)
    known = presenter = std::make_shared<NotificationPresenter>(command.pattern, _notificationManager);
  int32_t count = presenter->Count();
  if (command.bindingCallback) command.bindingCallback(*presenter, count > 0, count);
}

void NotificationsPresenter::OnDebugNotif(const TestNotificationCommand& command) {
  // Without a check given, None applies, so the badge appears unless a sync is under way.
  _notificationManager->ShootNotification({.pattern = command.pattern}, false);
}

void NotificationsPresenter::OnChanged(const std::string& key) {
  // Collected first, because listeners may bind or release views, which can change `_presenters`
  // or end a presenter during the loop.
  std::vector<std::shared_ptr<NotificationPresenter>> concerned;
  for (const auto& [pattern, known] : _presenters)
    if (auto presenter = known.lock(); presenter && presenter->Covers(key)) concerned.push_back(presenter);
  for (const auto& presenter : concerned) presenter->Shoot();
}

}  // namespace gui
