#pragma once

#include <memory>

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "gui/rungame/HealthGauge.h"

namespace rungame {
class RunGameUnitEntity;
}

namespace rungame_gui {

// A single health bar for the boss and all units that fight beside him.
class RunGameBossPanelWidget final : public UIElement {
 public:
  using Units = std::vector<std::shared_ptr<RunGameUnitEntity>>;
  void Show(Units enemies);
  void Hide();

 private:
  void Frame() override { _health.Step(); }
  void Clear();
  void OnHpChanged(float) { _health.SetHp(HpLeft()); }
  float HpLeft() const;

  AUTHORED(CustomProgressBar, _hpBar);
  AUTHORED(Text, _hpText);
  Units _enemies;
  HealthGauge _health;
};

}  // namespace rungame_gui
