#pragma once

#include "core/audio/GUISound.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "gui/hud/sidebar/BaseSidebarElement.h"
#include "gui/hud/sidebar/ISidebarElement.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace core {
class SoundPlayerEntity;
}
namespace engine {
class Animator;
class Image;
class Transform;
}  // namespace engine
namespace gui {
class ButtonProxy;
class GUIAnimationSetter;
}  // namespace gui
namespace wagon {
class IWagonGameFacade;
}

namespace wagon_gui {

// The wagon in front of the shop while the event lasts.
class WagonGameEventView final : public Component {
 public:
  // `isSyncCompleted`: the server has sent the player's state. Before that, the arrival isn't animated.
  void Show(bool isSyncCompleted);
  void Hide();
  void TryPlaySound(GUISound sound) const;
  bool AllowPlayChecker() const;

  AUTHORED(Transform, tooltipAnchor);

 private:
  void Started() override;

  AUTHORED(SoundPlayerEntity, _soundPlayer);
  AUTHORED(Animator, _vanAnimator);
  LazyInjection<IWagonGameFacade> _wagonGameManager;
};

// The event's button in the side bar, with a blinking lamp.
class WagonGameEventWidgetView final : public BaseSidebarElement {
 public:
  Event<> onClick, onTryShow;

  SideBarControllerElementType type() const override { return SideBarControllerElementType::WagonGameWidget; }
  void Show() override;
  void Hide() override;
  void StartLampAnimation();
  void StopLampAnimation();

 private:
  void Created() override;
  void OnInitiallyEnableVisibility() override;
  void OnVisibilityChanged(bool isVisible) override;

  AUTHORED(ButtonProxy, _clickButton);
  AUTHORED(Image, _lampRoot);
  AUTHORED(GUIAnimationSetter, _showAnimation);
  AUTHORED(GUIAnimationSetter, _hideAnimation);
  Sequence _lampAnimation;
};

// A bubble that points at the wagon. If the wagon is off the screen, the bubble is at the screen's edge.
class WagonGameBubbleWidget final : public UIBubble {
 public:
  Event<> onBubbleClick;

  void StartPunchAnimation();
  void StopPunch();
  Transform& buttonTransform() const;

  SETTING(float, cameraMoveDuration, 0.5f);

 private:
  void OnAwake() override;

  SETTING(float, _animationInterval, 1);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(GUIAnimationSetter, _punch);
  Sequence _punchAnimation;
};

}  // namespace wagon_gui
