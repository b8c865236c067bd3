/*
 * Turns the enabling and disabling of the flash components into commands, and counts the users of
 * each effect. The first user starts an endless sequence that writes the strength into the shared
 * material, and the sequence is paused when the last one leaves. Each request must therefore be
 * matched by one release.
 */
#include "gui/widgets/animation/GUIEffectsPresenter.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"

namespace gui {
namespace {

// The part of "Settings/AnimationSettings" that describes how buttons and perks flash.
struct FlashSettings : SettingsAsset {
  Easing ButtonFlashCurve = Curve{{0, 0, 0, 0}, {0.25f, 1, 0, 0}, {0.5f, 0, 0, 0}, {1, 0, 0, 0}};
  float ButtonCurveTime = 2;
  FIELDS(ButtonFlashCurve, ButtonCurveTime)
};

template <class Command>
void Dispatch() {
  // Without a dispatcher the command is dropped, so a component can still be enabled or disabled
  // then.
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher) dispatcher->DispatchCommand(Command());
}

}  // namespace

void ButtonFleshEffect::Enabled() { Dispatch<RequestButtonEffect>(); }
void ButtonFleshEffect::Disabled() { Dispatch<FreeButtonEffect>(); }
void PerkFleshEffect::Enabled() { Dispatch<RequestPerkEffect>(); }
void PerkFleshEffect::Disabled() { Dispatch<FreePerkEffect>(); }

GUIEffectsPresenter::GUIEffectsPresenter() {
  _buttonEffect.material = GUIConstants::settings().materials.buttonFlashMaterial;
  _perkEffect.material = GUIConstants::settings().materials.perkFlashMaterial;
}

void GUIEffectsPresenter::BindHandlers(Handlers& on) {
  on(&GUIEffectsPresenter::RequestEffects, CreateInstance);
  on(&GUIEffectsPresenter::FreeEffects, CreateInstance);
  on(&GUIEffectsPresenter::RequestPerkEffects, CreateInstance);
  on(&GUIEffectsPresenter::FreePerkEffects, CreateInstance);
}

void GUIEffectsPresenter::AddUser(GUIEffectInfo& effect) {
  if (++effect.effectUsers > 1) return;
  // The sequence is built once and afterwards only paused, so a new first user continues where the
  // flash stopped.
  if (effect.effectSequance) return effect.effectSequance.Play();
  const auto& flash = SettingsAt<FlashSettings>("Settings/AnimationSettings");
  Tween swell = TweenValue(this, 0.0f, 1.0f, flash.ButtonCurveTime, [&effect](float alpha) {
                  SetAlpha(effect, alpha);
                }).SetEase(flash.ButtonFlashCurve);
  effect.effectSequance = Sequence(this).Append(swell).SetLoops(Endless);
}

void GUIEffectsPresenter::RemoveUser(GUIEffectInfo& effect) {
  // A release without users is ignored. If the count fell below zero, a later release would pause
  // the flash while another user still needs it.
  if (effect.effectUsers > 0 && --effect.effectUsers == 0) effect.effectSequance.Pause();
}

void GUIEffectsPresenter::SetAlpha(GUIEffectInfo& effect, float alpha) {
  // Stores the new strength and compares it with the old one, so the material is written only on a
  // change.
  if (std::exchange(effect.alpha, alpha) != alpha && effect.material)
    effect.material->SetFloat("_Strength", alpha);
}

}  // namespace gui
