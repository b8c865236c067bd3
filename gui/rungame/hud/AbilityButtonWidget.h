#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "gui/controls/ILockHandleStrategy.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
}
namespace gui {
class ButtonProxy;
}
namespace heroes {
class Character;
}
namespace heroes_gui {
class CharacterPortrait;
}
namespace rungame {
class RunGameTimerComponent;
}

namespace rungame_gui {

// A slot of the team on the run game's screen: the hero and the button for his ability. The button is locked
// outside battles, while the ability cools down, while the hero is dead, and while the slot waits for a new
// hero.
class AbilityButtonWidget final : public UIElement, public ILockHandleStrategy {
 public:
  static constexpr float duration = 0.15f;  // the seconds that a tapped button moves down and up
  static constexpr float DeadOpacity = 0.4f;

  void AddAbilityUseClickListener(Delegate<> action);
  void SetInBattle(bool inBattle);

  // ---- who is in the slot
  uint32_t uid() const { return _uid; }  // the hero's id; 0: empty slot
  void SetHero(const heroes::Character& hero);
  void ClearHero();
  void ReloadAvatar();
  void SetIsDead(bool isDead);
  // Shows that `hero` takes the slot after the current battle. If `hero` is null, the slot becomes empty.
  void SetChangeHeroRequest(const heroes::Character* hero);

  // ---- the hero's ability
  void UpdateTimer(const Ref<RunGameTimerComponent>& timer);
  void SetAbilityReady(bool withAnimation);

  void OnButtonClicked(bool isLocked, ButtonLockReasons lockReason) override;
  void OnChangeLockState(bool, ButtonLockReasons) override {}

 private:
  struct BlinkAnimationSettings {
    float duration = 0.5f, power = 0.8f;
    Ease easeIn = Ease::outQuad, easeOut = Ease::inQuad;
    FIELDS(duration, power, easeIn, easeOut)
  };

  void Created() override;
  void ShowHero(const heroes::Character& hero);
  void SetAwaited(bool isAwaited);
  void ClearTimer();
  void OnTimerComplete() { SetAbilityReady(true); }
  void RefreshShade();
  void ShowBlinkAnimation();

  AUTHORED(ButtonProxy, _button);
  AUTHORED(SceneObject, _root);
  AUTHORED(Image, _icon);
  AUTHORED(Image, _timerShade);
  AUTHORED(SceneObject, _deadStatus);
  AUTHORED(SceneObject, _changeStatus);
  AUTHORED(heroes_gui::CharacterPortrait, _avatar);
  AUTHORED(Transform, _buttonDown);
  AUTHORED(Transform, _buttonUp);
  AUTHORED(Image, _blink);  // a white flash over the button
  SETTING(BlinkAnimationSettings, _animationSettings);

  uint32_t _uid = 0;
  bool _isDead = false, _isAwaited = false;
  Ref<RunGameTimerComponent> _timer;
  Tween _press, _blinking;
};

}  // namespace rungame_gui
