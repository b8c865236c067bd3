/*
 * Draws a unit's health, active effects and debug figures in a bubble. `Bind` must come first,
 * since it supplies the unit and its listeners. Changes in health arrive as events and set the
 * gauge's target, while `UpdatePosition` moves the bar and refreshes the effects' shades.
 */
#include "gui/rungame/bubbles/RunGameUnitBubbleWidget.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/rungame/units/AbilityActivation.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/base/Text.h"

namespace rungame_gui {

void RunGameAbilityEffectWidget::Bind(std::shared_ptr<AbilityActivation> activation) {
  _activation = std::move(activation);
  GUIConstants::LoadRunGameAbilitySprite(_image, _activation->type(), IconSize::small);
  const Ref<RunGameUnitEntity>& target = _activation->target();
  // An activation without a target gets the negative colour.
  _disc->SetColor(target && target->isPlayerTeam ? _positive : _negative);
  UpdateWidget();
}

void RunGameAbilityEffectWidget::UpdateWidget() {
  const float duration = _activation->duration();
  // With 4 of 10 seconds left the shade covers 0.6 of the icon. An effect without a duration is
  // fully covered.
  _timer->SetFillAmount(duration > 0 ? 1 - _activation->timeLeft() / duration : 1);
}

void RunGameUnitBubbleWidget::Bind(std::shared_ptr<RunGameUnitEntity> entity,
                                   Delegate<RunGameUnitBubbleWidget&> hideCallback) {
  _entity = std::move(entity);
  _removeCallback = std::move(hideCallback);
  _entity->onHpChanged.AddListener(this, &RunGameUnitBubbleWidget::OnHpChanged);
  _entity->onCritChanceChanged.AddListener(this, &RunGameUnitBubbleWidget::OnCritChanceChanged);
  _hpBar->SetAllProgressSprite(_entity->isPlayerTeam ? _playerTeamBar : _enemyBar);
  _health.Init(_hpBar, _hpText, _entity->hp, _entity->maxHp);
  OnDebugModeChanged(isDebugMode());
  // The rest is for bosses: their bar gets its own width and keeps its height.
  if (!_entity->isBoss) return;
  RectTransform& frame = *_hpBar->object().parent()->transform().rect();
  frame.SetSize({_bossHealthBarWidth, frame.rect().size().y});
}

void RunGameUnitBubbleWidget::AddEffect(std::shared_ptr<AbilityActivation> activation) {
  const Ref<RunGameAbilityEffectWidget> effect = Copy(_effectWidgetTemplate, _effectGroup);
  // The copy is switched on explicitly, so the template itself can stay hidden.
  SetShown(effect, true);
  effect->Bind(std::move(activation));
  _effects.push_back(effect);
}

void RunGameUnitBubbleWidget::RemoveEffect(const AbilityActivation* activation) {
  // Effects are matched by the activation's address, so two of the same type stay distinct. An
  // unknown one is ignored.
  auto found =
      std::ranges::find(_effects, activation, [](const auto& effect) { return effect->activation(); });
  if (found == _effects.end()) return;
  (*found)->object().Destroy();
  _effects.erase(found);
}

void RunGameUnitBubbleWidget::UpdatePosition() {
  UIBubble::UpdatePosition();
  if (!_entity) return;
  _health.Step();
  for (const auto& effect : _effects) effect->UpdateWidget();
  // Tested on the moving bar and not on the unit's hit points, so a killed unit's bubble stays
  // until the bar has drained. From 100 to 0 this takes 21 steps.
  if (_health.isEmpty()) std::exchange(_removeCallback, {})(*this);
}

// Also called by `Bind` and when the crit chance changes. The other figures are read at those
// moments too, and aren't followed in between.
void RunGameUnitBubbleWidget::OnDebugModeChanged(bool debugMode) {
  if (!_entity) return;
  const RunGameUnitEntity& unit = *_entity;
  const Ref<Text>& stats = unit.isPlayerTeam ? _debugStatsBottom : _debugStatsTop;
  SetShown(stats, debugMode);
  if (debugMode)
    stats->SetText(Format("{0}\ndamage: {1:F1}\natk_time: {2:F1}\ncrit: {3:F1}\npower: {4}",
                          unit.isPlayerTeam ? std::string() : unit.ident, unit.attackDamage, unit.attackTime,
                          unit.critChance * 100, unit.power));
}

}  // namespace rungame_gui
