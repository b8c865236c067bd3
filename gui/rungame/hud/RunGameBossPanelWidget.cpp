/*
 * Shows the HP of a group of enemies in one gauge, by listening to each of them and summing the
 * whole group again at every change.
 */
#include "gui/rungame/hud/RunGameBossPanelWidget.h"

#include "game/rungame/units/RunGameUnitEntity.h"

namespace rungame_gui {

void RunGameBossPanelWidget::Show(Units enemies) {
  // Drops the listeners on an earlier group, whose changes would otherwise still update this bar.
  Clear();
  _enemies = std::move(enemies);
  float maxHp = 0;
  for (const auto& enemy : _enemies) {
    maxHp += enemy->maxHp;
    enemy->onHpChanged.AddListener(this, &RunGameBossPanelWidget::OnHpChanged);
  }
  _health.Init(_hpBar, _hpText, HpLeft(), maxHp);
  object().SetActive(true);
}

void RunGameBossPanelWidget::Hide() {
  Clear();
  object().SetActive(false);
}

void RunGameBossPanelWidget::Clear() {
  for (const auto& enemy : std::exchange(_enemies, {}))
    enemy->onHpChanged.RemoveListener(this, &RunGameBossPanelWidget::OnHpChanged);
}

float RunGameBossPanelWidget::HpLeft() const {
  float hp = 0;
  for (const auto& enemy : _enemies) hp += enemy->hp;
  return HealthGauge::Readable(hp);
}

}  // namespace rungame_gui
