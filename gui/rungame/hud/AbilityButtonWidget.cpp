/*
 * Keeps one team slot in step with who holds it, whether he is dead or awaited, and how far his
 * cooldown has run. These states set lock reasons of their own on the button, while RefreshShade
 * merges them into one icon alpha and one shade fill. A cooldown comes in through UpdateTimer,
 * which subscribes to the timer's events, and ends in SetAbilityReady, which unsubscribes again.
 */
#include "gui/rungame/hud/AbilityButtonWidget.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Image.h"
#include "game/data/games/RunGameSettingsTemplate.h"
#include "game/heroes/Hero.h"
#include "game/heroes/ICharacterManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/RunGameTimerComponent.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/heroes/cells/CharacterCardParts.h"

namespace rungame_gui {

void AbilityButtonWidget::Created() { _button->AddLockHandlerStrategy(this); }

void AbilityButtonWidget::AddAbilityUseClickListener(Delegate<> action) {
  _button->AddClickListener(std::move(action));
}

void AbilityButtonWidget::SetInBattle(bool inBattle) {
  _button->SetLock(ButtonLockReasons::not_in_battle, !inBattle);
}

// ---- the hero in the slot

void AbilityButtonWidget::SetHero(const heroes::Character& hero) {
  _uid = hero.uid();
  _isDead = false;
  _changeStatus->SetActive(false);
  // Must follow the reset of _isDead, because SetAwaited redraws the shade from both flags.
  SetAwaited(false);
  ShowHero(hero);
}

void AbilityButtonWidget::ClearHero() {
  _uid = 0;
  // Without this, ticks of the departed hero's timer would go on redrawing the slot.
  ClearTimer();
  _avatar->Clear();
  _changeStatus->SetActive(false);
  _root->SetActive(false);
}

// Leaves _uid alone. An awaited hero is therefore drawn while the slot still counts as empty, and
// a later request can replace him; only SetHero makes him the occupant.
void AbilityButtonWidget::ShowHero(const heroes::Character& hero) {
  _root->SetActive(true);
  if (const AbilityTemplate* ability = RunGameHelpers::GetAbility(hero.uid()))
    GUIConstants::LoadRunGameAbilitySprite(_icon, ability->type);
  _avatar->Show(hero);
}

void AbilityButtonWidget::ReloadAvatar() {
  if (_uid == 0) return;
  if (const auto hero = LazyInjection<heroes::ICharacterManager>()->GetHero(_uid)) _avatar->Show(*hero);
}

void AbilityButtonWidget::SetIsDead(bool isDead) {
  _isDead = isDead;
  _deadStatus->SetActive(isDead);
  _button->SetLock(ButtonLockReasons::ability_not_ready_hero_dead, isDead);
  RefreshShade();
}

// If there is a hero in the slot, he stays there until the battle has ended.
void AbilityButtonWidget::SetChangeHeroRequest(const heroes::Character* hero) {
  _changeStatus->SetActive(true);
  if (_uid != 0) return;
  SetAwaited(hero != nullptr);
  if (hero)
    ShowHero(*hero);
  else
    ClearHero();
}

void AbilityButtonWidget::SetAwaited(bool isAwaited) {
  _isAwaited = isAwaited;
  _button->SetLock(ButtonLockReasons::ability_not_ready_hero_changing, isAwaited);
  RefreshShade();
}

// ---- the hero's ability

void AbilityButtonWidget::UpdateTimer(const Ref<RunGameTimerComponent>& timer) {
  if (!timer) return SetAbilityReady(true);
  // Unsubscribes first, so that passing the same timer twice doesn't register the listeners twice.
  ClearTimer();
  _timer = timer;
  _timer->tick.AddListener(this, &AbilityButtonWidget::RefreshShade);
  _timer->complete.AddListener(this, &AbilityButtonWidget::OnTimerComplete);
  RefreshShade();
  if (_timer->active) _button->SetLock(ButtonLockReasons::ability_not_ready, true);
}

void AbilityButtonWidget::ClearTimer() {
  // Emptying _timer in the same step makes a second call do nothing.
  if (const Ref<RunGameTimerComponent> timer = std::exchange(_timer, nullptr)) {
    timer->tick.RemoveListener(this, &AbilityButtonWidget::RefreshShade);
    timer->complete.RemoveListener(this, &AbilityButtonWidget::OnTimerComplete);
  }
}

void AbilityButtonWidget::SetAbilityReady(bool withAnimation) {
  // The timer goes before the redraw: without one the cooldown counts as 0, so the shade vanishes
  // whatever time was left.
  ClearTimer();
  RefreshShade();
  _button->SetLock(ButtonLockReasons::ability_not_ready, false);
  if (withAnimation) ShowBlinkAnimation();
}

void AbilityButtonWidget::RefreshShade() {
  // Being dead or awaited outranks the cooldown: the shade is full and the icon dimmed. Otherwise,
  // 3 seconds left of 12 fill a quarter of the shade. A start time of 0 gives no shade instead of
  // a division by zero.
  const bool isOut = _isDead || _isAwaited;
  const float cooldown = _timer && _timer->startTime > 0 ? _timer->timeLeft / _timer->startTime : 0;
  _icon->SetAlpha(isOut ? DeadOpacity : 1);
  _timerShade->SetFillAmount(isOut ? 1 : cooldown);
}

// ---- animations

void AbilityButtonWidget::OnButtonClicked(bool, ButtonLockReasons) {
  Transform* face = &_button->GetButtonTransform();
  // Both moves aim at authored positions, so a tap that interrupts the last press can't make the
  // button drift.
  _press.Kill();
  _press = Sequence(this)
               .Append(TweenLocalMove(face, _buttonDown->localPosition(), duration / 2))
               .Append(TweenLocalMove(face, _buttonUp->localPosition(), duration / 2));
}

void AbilityButtonWidget::ShowBlinkAnimation() {
  const BlinkAnimationSettings& blink = _animationSettings;
  _blinking.Kill();
  // A flash cut short may leave some alpha behind, so each one starts from 0.
  _blink->SetAlpha(0);
  _blinking = Sequence(this)
                  .Append(TweenAlpha(_blink, blink.power, blink.duration / 2).SetEase(blink.easeIn))
                  .Append(TweenAlpha(_blink, 0, blink.duration / 2).SetEase(blink.easeOut));
}

}  // namespace rungame_gui
