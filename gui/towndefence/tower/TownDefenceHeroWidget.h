#pragma once

#include "engine/ui/UIElement.h"
#include "game/scene/photo/PhotoLoadHandle.h"
#include "game/towndefence/battle/TowerDefender.h"
#include "gui/towndefence/SiegeGuiForward.h"
#include "libs/base/Event.h"

namespace towndefence_gui {

// The card of a defender: portrait, strength, and how long he still has to rest. It can be reused for another
// defender.
class TownDefenceHeroWidget final : public UIElement {
 public:
  Event<> onClick;

  void SetCharacter(const SiegeCharacter& character, float radius);
  const SiegeCharacter& character() const { return _character; }
  float attackRadius() const { return _attackRadius; }

  void SetActive(bool isActive);
  void SetSelected(bool isSelected);
  void SetCooldown(bool isActive, float duration, double endTime);
  void UpdateCooldown(double currentTime);

 private:
  void Created() override;
  void LoadPortrait();
  void SetIcon(const Ref<Texture>& texture, uint32_t load);

  AUTHORED(CanvasGroup, _mainGroup);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Image, _backImage);
  AUTHORED(RawImage, _icon);
  AUTHORED(Image, _healthBar);  // the health that the defender has lost
  AUTHORED(CanvasGroup, _selectedGroup);
  AUTHORED(CanvasGroup, _cooldownGroup);
  AUTHORED(Image, _cooldownImage);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(Text, _strength);
  AUTHORED(Image, _classIcon);

  SiegeCharacter _character;
  uint32_t _loads = 0;  // the number of requested portraits; a late answer to an earlier request is ignored
  float _attackRadius = 0, _cooldownDuration = 0;
  double _cooldownEndTime = 0;
};

}  // namespace towndefence_gui
