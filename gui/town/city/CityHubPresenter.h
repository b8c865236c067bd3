#pragma once

#include <memory>

#include "core/scenes/ISceneChangeObject.h"
#include "engine/scene/Component.h"
#include "gui/common/locks/UnlockableFeatureAgent.h"
#include "gui/core/Presenter.h"
#include "gui/town/TownForward.h"

namespace town_gui {

class CityGuiWindow;

// Opens the city's main screen, and keeps its buttons and numbers up to date.
class CityHubPresenter final : public Presenter {
 public:
  CityHubPresenter(dungeons::IDungeonManager& dungeonManager, IRKCommandDispatcher& dispatcher,
                   inventory::IBoosterService& boosterService, heroes::ICharacterManager& characterManager)
      : _dungeonManager(dungeonManager),
        _commandDispatcher(dispatcher),
        _boosterService(boosterService),
        _characterManager(characterManager) {}

  void ShowMenu();
  void Dispose();

 private:
  void OpenDungeons();
  void UpdateDungeonButton();
  void UpdateLoot();
  void UpdateNotifications();

  dungeons::IDungeonManager& _dungeonManager;
  IRKCommandDispatcher& _commandDispatcher;
  inventory::IBoosterService& _boosterService;
  heroes::ICharacterManager& _characterManager;

  Ref<CityGuiWindow> _window;
  UnlockableFeatureAgent _unlockableFeatureRun;
};

// Opens the city's main screen when the player arrives, and closes it when he leaves.
class CityScreenManager final : public Component, public ISceneChangeObject {
 public:
  SceneType sceneType() const override { return _sceneType; }
  void OnSceneActive(SceneType) override;
  void OnSceneDisable() override;
  void OnSceneResync() override {}

 private:
  SETTING(SceneType, _sceneType, SceneType::cityScene);
  Ref<CityHubPresenter> _cityHubPresenter;
};

}  // namespace town_gui
