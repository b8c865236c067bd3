#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Command.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"

namespace engine {
class Material;
}

namespace gui {

// Sent when a flashing button or perk has become visible, and when it is hidden.
struct RequestButtonEffect : Command<"internal.effects.flash.activate"> {};
struct FreeButtonEffect : Command<"internal.effects.flash.deactivate"> {};
struct RequestPerkEffect : Command<"internal.effects.perkflash.activate"> {};
struct FreePerkEffect : Command<"internal.effects.perkflash.deactivate"> {};

// ButtonFleshEffect and PerkFleshEffect make their graphic flash while they are enabled. The graphic must
// have the `buttonFlashMaterial` or the `perkFlashMaterial`.
class ButtonFleshEffect final : public Component {
  void Enabled() override;
  void Disabled() override;
};
class PerkFleshEffect final : public Component {
  void Enabled() override;
  void Disabled() override;
};

ENUM(GUIEffectType, int32_t, ButtonEffect = 0, PerkIconEffect)

struct GUIEffectInfo {
  int32_t effectUsers = 0;
  Ref<Material> material;
  Sequence effectSequance;
  float alpha = 0;  // the current strength of the effect
};

// Makes all graphics with a ButtonFleshEffect flash at the same time, by animating the material that they
// share. Does the same for the graphics with a PerkFleshEffect, which share another material.
class GUIEffectsPresenter final : public BaseRKCommandSubscriber {
 public:
  GUIEffectsPresenter();
  static void BindHandlers(Handlers& on);

  const GUIEffectInfo& GetEffect(GUIEffectType type) const {
    return type == GUIEffectType::ButtonEffect ? _buttonEffect : _perkEffect;
  }

 private:
  void RequestEffects(const RequestButtonEffect&) { AddUser(_buttonEffect); }
  void FreeEffects(const FreeButtonEffect&) { RemoveUser(_buttonEffect); }
  void RequestPerkEffects(const RequestPerkEffect&) { AddUser(_perkEffect); }
  void FreePerkEffects(const FreePerkEffect&) { RemoveUser(_perkEffect); }
  void AddUser(GUIEffectInfo& effect);
  static void RemoveUser(GUIEffectInfo& effect);
  static void SetAlpha(GUIEffectInfo& effect, float alpha);

  GUIEffectInfo _buttonEffect, _perkEffect;
};

}  // namespace gui
