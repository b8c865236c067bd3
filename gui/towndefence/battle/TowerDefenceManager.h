#pragma once

#include <memory>

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/goals/ITutorialTargets.h"
#include "gui/towndefence/SiegeGuiForward.h"

namespace towndefence {
class TownDefenceGame;
}

namespace towndefence_gui {

class TowerDefenceHubPresenter;
class TownDefenceGamePresenter;

// The battlefield. When it is activated, it creates the current siege's battle and the battle's screen, and
// updates both in each frame. When it is deactivated, it destroys them without notifying the server.
class TowerDefenceManager final : public Component, public goals::ISiegeLandmarks {
 public:
  std::vector<Ref<SceneObject>> spawnObjects() const override;
  std::vector<Ref<SceneObject>> towerObjects() const override;

  TownDefenceGame* game() const { return _game.get(); }  // null without a battle

 private:
  void Enabled() override { _isDue = true; }
  void Frame() override;
  void Disabled() override;
  void BuildBattle();
  void PrepareField();
  void BindBuildings();

  AUTHORED_LIST(SpawnView, _spawns, 1);
  AUTHORED_LIST(TowerView, _towers, 1);
  AUTHORED(SceneObject, _objectSpawnRott);  // the parent of the hordes
  AUTHORED(HordeCorpsesSystem, _corpsesSystem);
  AUTHORED(TowerRadiusDrawer, _radiusDrawer);

  bool _isDue = false;
  Ref<SceneObject> _townsfolk;  // hidden during a battle
  Ref<TowerDefenceHubPresenter> _hubPresenter;
  std::shared_ptr<TownDefenceGame> _game;
  std::shared_ptr<TownDefenceGamePresenter> _gamePresenter;
};

}  // namespace towndefence_gui
