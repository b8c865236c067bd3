#pragma once

#include <memory>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/towndefence/battle/BattleCommands.h"
#include "gui/towndefence/bubbles/BubblePresenters.h"
#include "gui/towndefence/tower/TownDefenceTowerPresenter.h"

namespace towndefence_gui {

class TowerDefenceHubPresenter;

struct BattleScreen {
  Ref<TownDefenceGame> game;
  Ref<TowerDefenceHubPresenter> hub;
  Ref<TowerRadiusDrawer> radiusDrawer;
};

// The screen of one battle. It handles the battle's commands, and has a presenter for each tower, horde and
// spawn point. When the server has sent the battle's result, another presenter shows it.
class TownDefenceGamePresenter final : public BaseRKCommandSubscriber {
 public:
  TownDefenceGamePresenter(IBubbleManager& bubbles, BattleScreen screen)
      : _bubbles(bubbles), _screen(std::move(screen)), _emotions(bubbles) {}
  static void BindHandlers(Handlers& on);

  void Update();  // must be called after each update of the battle
  void Clear();   // removes everything; this presenter can't be used afterwards

 private:
  void PrepareDefence(const TowerDefencePrepareCommand&) { Update(); }
  void StartDefence(const TowerDefenceStartCommand&);
  void SupplyChanged(const RKSupplyChangedCommand& command);
  void DefenderCooldownFinished(const RKDefenderCooldownFinishedCommand& command);
  void DefenderKilled(const RKDefenderKilledCommand& command);
  void AbilityDefenderEjected(const RKAbilityDefenderEjectedCommand& command);
  void BindTower(const BindTowerCommand& command);
  void BindWave(const BindTownDefenceWaveCommand& command);
  void BindHorde(const BindTownDefenceHordeCommand& command);

  void OnSelectTower(const Ref<TownDefenceTower>& tower);
  void OnTowerDestroyed(TownDefenceTower& tower);
  void OnHordeDestroyed(const TownDefenceHorde& horde);

  IBubbleManager& _bubbles;
  BattleScreen _screen;
  TownDefenceEmotionBubbleController _emotions;
  Ref<TownDefenceTower> _selectedTower;
  std::vector<std::unique_ptr<TownDefenceTowerPresenter>> _towerPresenters;
  std::vector<std::unique_ptr<TownDefenceHordePresenter>> _hordePresenters;
  std::vector<std::unique_ptr<TownDefenceWaveSpawnPresenter>> _wavesIndicators;
};

}  // namespace towndefence_gui
