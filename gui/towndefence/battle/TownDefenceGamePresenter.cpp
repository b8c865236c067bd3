/*
 * Turns the commands and events of one battle into what the player sees. The bind commands create
 * presenters for towers, hordes and the points where waves arrive, and Update then refreshes the
 * hub and the wave indicators from the game state. Tower presenters report selections, previews
 * and destruction back to this class, which keeps the selected tower and the shared radius drawer
 * in step. Short-lived emotion bubbles go through one controller. Clear takes everything down in a
 * fixed order and has to be the last call.
 */
#include "gui/towndefence/battle/TownDefenceGamePresenter.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "engine/scene/Transform.h"
#include "game/towndefence/battle/TownDefenceGame.h"
#include "game/towndefence/battle/TownDefenceHorde.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/battle/TownDefenceWaveManager.h"
#include "game/towndefence/field/HordeEntity.h"
#include "game/towndefence/field/TowerRadiusDrawer.h"
#include "game/towndefence/field/TowerView.h"
#include "gui/towndefence/battle/TowerDefenceGuiWindow.h"

namespace towndefence_gui {

using Type = TownDefenderCharacterType;

// A new command handler has to be added here as well as declared in the class.
void TownDefenceGamePresenter::BindHandlers(Handlers& on) {
  on(&TownDefenceGamePresenter::PrepareDefence);
  on(&TownDefenceGamePresenter::StartDefence);
  on(&TownDefenceGamePresenter::SupplyChanged);
  on(&TownDefenceGamePresenter::DefenderCooldownFinished);
  on(&TownDefenceGamePresenter::DefenderKilled);
  on(&TownDefenceGamePresenter::AbilityDefenderEjected);
  on(&TownDefenceGamePresenter::BindTower);
  on(&TownDefenceGamePresenter::BindWave);
  on(&TownDefenceGamePresenter::BindHorde);
}

// ---- the battle

void TownDefenceGamePresenter::StartDefence(const TowerDefenceStartCommand&) {
  if (_screen.hub) _screen.hub->SetGameStarted();
}

void TownDefenceGamePresenter::SupplyChanged(const RKSupplyChangedCommand& command) {
  if (_screen.hub)
    _screen.hub->UpdateSupplies(command.supply, command.maxSupply, _screen.game->state().productionSpeed);
}

void TownDefenceGamePresenter::Update() {
  if (_screen.hub) _screen.hub->Show(_screen.game->state());
  for (const auto& indicator : _wavesIndicators) indicator->UpdateIndicator();
}

// The order matters. Stopping the emotions first keeps later steps from queueing new bubbles, and
// the selection is reset while the tower presenters still exist, because OnSelectTower loops over
// them and also empties the radius drawer.
void TownDefenceGamePresenter::Clear() {
  _emotions.Clear();
  OnSelectTower(nullptr);
  _towerPresenters.clear();
  _wavesIndicators.clear();
  _hordePresenters.clear();
  Dispose();
}

// ---- towers

void TownDefenceGamePresenter::BindTower(const BindTowerCommand& command) {
  // The vector holds pointers, so this reference stays valid when later towers make the vector
  // grow.
  auto& it = *_towerPresenters.emplace_back(
      std::make_unique<TownDefenceTowerPresenter>(_bubbles, *_screen.game, *command.tower));
  it.onSelectTower.Add(this, &TownDefenceGamePresenter::OnSelectTower);
  // An empty type means that the preview has ended.
  it.onPreviewHero.Add(this, [this](std::optional<Type> type, float radius) {
    if (type)
      _screen.radiusDrawer->SetPreview(*type, radius);
    else
      _screen.radiusDrawer->ClearPreview();
  });
  it.onTowerDestroyed.Add(this, &TownDefenceGamePresenter::OnTowerDestroyed);
}

void TownDefenceGamePresenter::OnSelectTower(const Ref<TownDefenceTower>& tower) {
  // All tower presenters hear of the selection, so the one selected before can react to losing it.
  // A null tower deselects.
  for (const auto& presenter : _towerPresenters) presenter->SelectTower(tower);
  if (!_screen.radiusDrawer) return;
  // A preview belongs to the tower it was made for, so it goes when the selection moves. Selecting
  // the same tower again keeps it.
  if (std::exchange(_selectedTower, tower) != tower) _screen.radiusDrawer->ClearPreview();
  // A fallen tower can be selected, but no radius is drawn for it.
  _screen.radiusDrawer->SetTower(tower && tower->stands() ? tower : nullptr);
}

void TownDefenceGamePresenter::OnTowerDestroyed(TownDefenceTower& tower) {
  // Deselecting also makes the radius drawer let go of the destroyed tower.
  if (_selectedTower == &tower) OnSelectTower(nullptr);
  _emotions.ShowTowerBubble(tower.view->transform());
}

void TownDefenceGamePresenter::DefenderCooldownFinished(const RKDefenderCooldownFinishedCommand& command) {
  // The command names a hero and not a tower, so every tower presenter is told.
  for (const auto& presenter : _towerPresenters) presenter->OnHeroCooldownFinished(command.id, command.type);
}

void TownDefenceGamePresenter::DefenderKilled(const RKDefenderKilledCommand& command) {
  _emotions.ShowHeroKillBubble(command.tower->view->transform());
}

void TownDefenceGamePresenter::AbilityDefenderEjected(const RKAbilityDefenderEjectedCommand& command) {
  _emotions.ShowHeroEjectedBubble(command.tower->view->transform());
}

// ---- waves and hordes

void TownDefenceGamePresenter::BindWave(const BindTownDefenceWaveCommand& command) {
  // Waves with the same focus point share one indicator: three waves at two points give two
  // indicators. The start handler below is therefore added once for each point, and a click
  // doesn't start the game twice.
  auto indicator =
      std::ranges::find(_wavesIndicators, command.wave->focusPoint, &TownDefenceWaveSpawnPresenter::point);
  if (indicator != _wavesIndicators.end()) return (*indicator)->AddWave(*command.wave);
  _wavesIndicators.push_back(
      std::make_unique<TownDefenceWaveSpawnPresenter>(_bubbles, *command.wave, &_screen.game->state()));
  _wavesIndicators.back()->onStartGame.Add(_screen.game.get(), &TownDefenceGame::Start);
}

void TownDefenceGamePresenter::BindHorde(const BindTownDefenceHordeCommand& command) {
  _hordePresenters.push_back(std::make_unique<TownDefenceHordePresenter>(_bubbles, *command.horde));
  command.horde->onDestroyed.Add(this, [this, horde = command.horde] { OnHordeDestroyed(*horde); });
}

// Shows an icon where the horde was, attached to the horde's target because the horde's object is gone.
void TownDefenceGamePresenter::OnHordeDestroyed(const TownDefenceHorde& horde) {
  // Erasing the presenter runs its destructor, which hides the horde's health bubble.
  std::erase_if(_hordePresenters, [&](const auto& presenter) { return presenter->horde() == &horde; });
  // The offset is the horde's last position relative to its target: a horde at (5, 0, 2) and a
  // target at (3, 0, 1) give (2, 0, 1). Without a target no icon appears.
  if (horde.target && horde.target->view)
    _emotions.ShowTavrekBubble(horde.target->view->transform(),
                               horde.positionCached - horde.target->positionCached);
}

}  // namespace towndefence_gui
