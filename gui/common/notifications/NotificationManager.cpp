/*
 * Keeps the active badges in a map from key to check, and tells listeners when a badge appears or
 * goes. Badges arrive through direct calls, through commands and, at the start, from a JSON file.
 * After each sync the whole map is checked once, either by OnSyncReady or by an earlier
 * ShootNotification; `_synced` records that this was done, and OnPreSync clears it. `_isDirty`
 * records changes, so that SaveNotifications writes the file only when needed.
 */
#include "gui/common/notifications/NotificationManager.h"

#include <cctype>

#include "core/application/IApplicationStatusService.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/storage/IWritableStorage.h"
#include "gui/common/notifications/INotificationActualizeStrategy.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// A badge in the saved file. `checkFunc` is the name of a GameNotificationCheckFunc, but begins with a
// lower-case letter.
struct SavedNotification {
  std::string checkFunc, pattern;
  FIELDS(checkFunc, pattern)
};

// The reverse of CheckNamed: MapItem is written as "mapItem".
std::string SavedNameOf(GameNotificationCheckFunc check) {
  std::string name(NameOf(check));
  name[0] = char(std::tolower(name[0]));
  return name;
}

// Turns "mapItem" back into MapItem. For an unknown name value() throws, and
// LoadSavedNotifications catches that.
GameNotificationCheckFunc CheckNamed(std::string name) {
  if (!name.empty()) name[0] = char(std::toupper(static_cast<unsigned char>(name[0])));
  return ParseEnum<GameNotificationCheckFunc>(name).value();
}

}  // namespace

NotificationManager::NotificationManager(IWritableStorage& storage, IApplicationStatusService& appStatus,
                                         IRKCommandDispatcher& dispatcher,
                                         INotificationActualizeStrategy& checks)
    : _storage(storage), _dispatcher(dispatcher), _checks(checks) {
  dispatcher.onPreSync.Add(this, &NotificationManager::OnPreSync);
  dispatcher.onSyncReady.Add(this, &NotificationManager::OnSyncReady);
  // The saved badges must be in the map before the check, or the check would miss them.
  LoadSavedNotifications();
  // A sync may have ended before this object existed. If none has, the call does nothing and
  // OnSyncReady does the work later.
  CheckAllOncePerSync();
  appStatus.OnApplicationSaveTempDataEvent.Add(this, &NotificationManager::SaveNotifications);
}

void NotificationManager::BindHandlers(Handlers& on) {
  on(&NotificationManager::OnShootEventCommandReceived, CreateInIoC<INotificationManager>);
  on(&NotificationManager::OnDisposeNotification, CreateInIoC<INotificationManager>);
  on(&NotificationManager::OnDisposeByPatternNotification, CreateInIoC<INotificationManager>);
  on(&NotificationManager::OnUpdateNotification, CreateInIoC<INotificationManager>);
}

void NotificationManager::ShootNotification(const GameNotification& notification, bool forceAddingToActive) {
  // A feature may send its badge at the end of a sync before this manager's OnSyncReady is called. So the old
  // badges are checked here, too.
  CheckAllOncePerSync();
  // A forced badge skips both conditions, so it can enter the map during a sync.
  if (!forceAddingToActive && !(_synced && _checks.IsActual(notification))) return;
  // emplace leaves an existing entry as it is: a badge that is already active keeps its old check,
  // even if the new one differs.
  _activeNotifications.emplace(notification.pattern, notification.checkFunc);
  // During a sync the badge is added silently. CheckAllOncePerSync announces it afterwards, if its
  // check still agrees.
  if (_synced) Announce(notification.pattern);
}

void NotificationManager::Announce(const std::string& pattern) {
  _isDirty = true;
  onNotificationRaw.Raise(pattern);
}

// The key is passed by value so that it survives the erase and can be given to the listeners. For
// a key that isn't active, no event is raised and nothing is marked for saving.
void NotificationManager::RemoveNotification(std::string pattern) {
  if (!_activeNotifications.erase(pattern)) return;
  _isDirty = true;
  onNotificationRawRemoved.Raise(pattern);
}

void NotificationManager::RemoveByPattern(std::string_view pattern) {
  while (pattern.ends_with('*')) pattern.remove_suffix(1);
  // The keys are copied first, because RemoveNotification erases entries and its listeners may
  // change the map as well, which could invalidate `next`.
  std::vector<std::string> keys;
  // The map is sorted, so keys with the same beginning lie side by side. "menu.mail.*" becomes
  // "menu.mail." and takes "menu.mail.5" but leaves "menu.mailbox".
  for (auto next = _activeNotifications.lower_bound(pattern);
       next != _activeNotifications.end() && next->first.starts_with(pattern); ++next)
    keys.push_back(next->first);
  for (std::string& key : keys) RemoveNotification(std::move(key));
}

// ---- commands

void NotificationManager::OnShootEventCommandReceived(const NewNotificationCommand& command) {
  const GameNotification badge{command.checkFunc, command.pattern};
  // If checkActuality is set, a failed check stops even a badge with forceAddingToActive.
  if (command.pattern.empty() || (command.checkActuality && !_checks.IsActual(badge))) return;
  ShootNotification(badge, command.forceAddingToActive);
}

void NotificationManager::OnDisposeNotification(const DisposeNotificationCommand& command) {
  RemoveNotification(command.pattern);
}

void NotificationManager::OnDisposeByPatternNotification(const DisposeNotifsByPatternCommand& command) {
  // An empty beginning would match each key and so clear the whole map.
  if (!command.pattern.empty()) RemoveByPattern(command.pattern);
}

void NotificationManager::OnUpdateNotification(const UpdateNotificationCommand& command) {
  if (command.pattern.empty()) return;
  // The check of None is true and that of Test1 false whatever the state of the game, so neither
  // can tell whether to add or remove.
  if (command.checkFunc == GameNotificationCheckFunc::None ||
      command.checkFunc == GameNotificationCheckFunc::Test1)
    return CustomLog::LogError("Can not update actuality for non func notifications");
  GameNotification notification{command.checkFunc, command.pattern};
  // Adding still waits for the end of a sync, as the badge isn't forced, but removing works at
  // once.
  if (_checks.IsActual(notification))
    ShootNotification(notification, false);
  else
    RemoveNotification(command.pattern);
}

// ---- sync

void NotificationManager::OnSyncReady() {
  // Does nothing if a ShootNotification already started the check for this sync. The event is
  // raised in both cases.
  CheckAllOncePerSync();
  onSyncReady.Raise();
}

void NotificationManager::CheckAllOncePerSync() {
  if (_synced || !_dispatcher.syncComplete()) return;
  // Set before the loop, because a listener may call ShootNotification, which comes back here and
  // must not start a second pass.
  _synced = true;
  // Loops over a copy, since RemoveNotification and the listeners can change the real map. A
  // listener may thus have removed a badge that the copy still holds, so it is looked up again
  // before it is announced.
  for (const auto& [pattern, check] : Notifications(_activeNotifications)) {
    if (!_checks.IsActual({check, pattern}))
      RemoveNotification(pattern);
    else if (HasNotification(pattern))
      Announce(pattern);
  }
}

// ---- file

void NotificationManager::LoadSavedNotifications() {
  if (!_storage.fileExists(SAVE_FILE_PATH)) return;
  std::string text = _storage.readText(SAVE_FILE_PATH).value_or("");
  if (text.empty()) return;
  try {
    for (const SavedNotification& saved : FromJson<std::vector<SavedNotification>>(text))
      _activeNotifications.emplace(saved.pattern, CheckNamed(saved.checkFunc));
  } catch (const std::exception&) {
    // One unreadable entry discards the entire list, including the entries added before it.
    _activeNotifications.clear();
    CustomLog::LogError(Format("Wrong json format for {0}", SAVE_FILE_PATH));
  }
}

void NotificationManager::SaveNotifications() {
  if (!_isDirty) return;
  std::vector<SavedNotification> saved;
  for (const auto& [pattern, check] : _activeNotifications) saved.push_back({SavedNameOf(check), pattern});
  // If the write fails, the flag stays set and the next save event tries again.
  _isDirty = !_storage.writeText(SAVE_FILE_PATH, ToJson(saved));
}

}  // namespace gui
