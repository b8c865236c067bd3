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

// The event after which a badge counts as seen and disappears. ButtonProxy and EngineButton stand for a click
// on the button of the same object.
ENUM(AutoClaimSource, int32_t, None = 0, ButtonProxy, EngineButton, OnPatternSet, OnViewDestroyed)

// A badge: a red mark that is visible while its key is active. The key "menu.mail.*" stands for a group: then
// the badge is visible while any key of this group is active. In templates it is `notice`, or `countedNotice`
// with a number.
class NotificationView : public Component {
 public:
  static constexpr const char* ANIMATION_NAME = "notif_punch";
  // A dynamic badge is updated whenever its key changes. A passive badge is only updated by SetPattern and by
  // clicks on the button that was given to SetManualRefreshSource.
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
  // Separates the badge from its key. After this, the key no longer shows or hides the badge.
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

// The badge of the craft button. It shows how many craft slots are free.
class CraftSlotsNotificationView final : public NotificationView {
  void UpdateCounter(int32_t counter) override;
};

// A badge with a number but without a key. The window that contains the badge calls SetText, Show and Hide.
class NumberNotificationView final : public Component {
 public:
  void SetText(const std::string& text);
  void Show();
  void Hide();

 private:
  AUTHORED(Text, _text);
};

// Several badges can share one place on the screen. This class shows only the first active badge of its list.
class NotificationsViewPriorityController final : public Component {
 public:
  bool IsAnyNotificationVisible() const;

 private:
  void Created() override;
  void MakeVisibleOnlyHighPriority();

  AUTHORED_LIST(NotificationView, _orderedNotifications, 0);
};

}  // namespace gui
