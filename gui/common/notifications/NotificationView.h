#pragma once

#include <memory>
#include <string>

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Button;
class CanvasGroup;
class Text;
}  // namespace engine

namespace gui {

class ButtonProxy;
class NotificationPresenter;

// What makes the badge disappear. ButtonProxy and EngineButton mean a click on the same object's button.
ENUM(AutoClaimSource, int32_t, None = 0, ButtonProxy, EngineButton, OnPatternSet, OnViewDestroyed)

// A badge: a red mark that is visible while its key is active, or any key of a group such as "menu.mail.*".
// In templates it is `notice`, or `countedNotice` with a number.
class NotificationView : public Component {
 public:
  static constexpr const char* ANIMATION_NAME = "notif_punch";
  // A passive badge is only updated by SetPattern, and by clicks on SetManualRefreshSource's button.
  MEMBER_ENUM(Strategy, int32_t, Dynamic = 0, Passive)

  Event<> onStateChanged;
  bool isVisible() const { return _isVisible; }
  const std::string& notificationPattern() const { return _notificationPattern; }

  void SetPattern(std::string pattern, bool force = false);
  void Claim();
  void SetManualRefreshSource(Button& button);
  void SetManualRefreshSource(ButtonProxy& button);
  void SetStatus(bool isVisible);
  void SetActiveState(bool isActive);
  // Separates the badge from its key. It stays visible or hidden, as it was.
  void Reset();

 protected:
  virtual void UpdateCounter(int32_t counter);
  void Created() override;
  void Destroyed() override;

 private:
  void Bind();
  void Unbind();
  void OnBind(NotificationPresenter& presenter, bool hasNotif, int32_t counter);
  void Show(bool isVisible);
  void Refresh() { SetStatus(_isNotificationActive); }
  void Punch(bool isOn);
  Ref<CanvasGroup> mark();

  SETTING(float, _animationInterval, 1);
  SETTING(bool, _animateNotif, true);
  SETTING(std::string, _notificationPattern);
  SETTING(Strategy, _strategy, Strategy::Dynamic);
  SETTING(AutoClaimSource, _autoClaim, AutoClaimSource::None);
  OPTIONAL(CanvasGroup, _hideGroup);  // hides the badge; by default the CanvasGroup of the same object
  OPTIONAL(Text, _counter);
  SETTING(int32_t, _maxCounter, 100);

  std::shared_ptr<NotificationPresenter> _presenter;
  bool _isVisible = false, _isNotificationActive = false;
  Tween _animation;
};

// The badge of the craft button, with the number of free slots.
class CraftSlotsNotificationView final : public NotificationView {
  void UpdateCounter(int32_t counter) override;
};

// A badge with a number but without a key. Its window shows it and sets the number.
class NumberNotificationView final : public Component {
 public:
  void SetText(const std::string& text);
  void Show();
  void Hide();

 private:
  AUTHORED(Text, _text);
};

// Shows only the first active badge of several in the same place.
class NotificationsViewPriorityController final : public Component {
 public:
  bool IsAnyNotificationVisible() const;

 private:
  void Created() override;
  void MakeVisibleOnlyHighPriority();

  AUTHORED_LIST(NotificationView, _orderedNotifications, 0);
};

}  // namespace gui
