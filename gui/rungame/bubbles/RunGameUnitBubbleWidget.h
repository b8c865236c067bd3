#pragma once

#include <memory>

#include "engine/ui/UIElement.h"
#include "gui/rungame/HealthGauge.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace engine {
class Image;
class Sprite;
}  // namespace engine
namespace rungame {
class AbilityActivation;
class RunGameUnitEntity;
}  // namespace rungame

namespace rungame_gui {

// The icon of an ability that affects a unit. A shade grows over it until the effect ends. The disc behind it
// is green for heroes and red for enemies.
class RunGameAbilityEffectWidget final : public UIElement {
 public:
  void Bind(std::shared_ptr<AbilityActivation> activation);
  void UpdateWidget();
  const AbilityActivation* activation() const { return _activation.get(); }

 private:
  AUTHORED(Image, _image);
  AUTHORED(Image, _disc);
  AUTHORED(Image, _timer);
  SETTING(Color, _positive, 0x59 / 255.f, 0x99 / 255.f, 0x47 / 255.f, 1);
  SETTING(Color, _negative, 0xC2 / 255.f, 0x4A / 255.f, 0x30 / 255.f, 1);
  std::shared_ptr<AbilityActivation> _activation;
};

// The health of a unit in a battle, and the abilities that affect it.
class RunGameUnitBubbleWidget final : public UIBubble {
 public:
  // `hideCallback` is called once, when the unit's health bar has become empty.
  void Bind(std::shared_ptr<RunGameUnitEntity> entity, Delegate<RunGameUnitBubbleWidget&> hideCallback);
  const RunGameUnitEntity* entity() const { return _entity.get(); }
  void AddEffect(std::shared_ptr<AbilityActivation> activation);
  void RemoveEffect(const AbilityActivation* activation);

  void UpdatePosition() override;

 private:
  void OnDebugModeChanged(bool debugMode) override;
  void OnHpChanged(float hp) { _health.SetHp(hp); }
  void OnCritChanceChanged(float) { OnDebugModeChanged(isDebugMode()); }

  AUTHORED(CustomProgressBar, _hpBar);
  AUTHORED(Text, _hpText);
  AUTHORED(Text, _debugStatsTop);
  AUTHORED(Text, _debugStatsBottom);
  SETTING(Ref<Sprite>, _playerTeamBar);
  SETTING(Ref<Sprite>, _enemyBar);
  SETTING(float, _bossHealthBarWidth, 336);
  AUTHORED(RunGameAbilityEffectWidget, _effectWidgetTemplate);
  AUTHORED(SceneObject, _effectGroup);

  std::shared_ptr<RunGameUnitEntity> _entity;
  HealthGauge _health;
  Delegate<RunGameUnitBubbleWidget&> _removeCallback;
  std::vector<Ref<RunGameAbilityEffectWidget>> _effects;
};

}  // namespace rungame_gui
