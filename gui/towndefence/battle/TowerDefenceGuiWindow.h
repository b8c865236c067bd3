#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/towndefence/SiegeGuiForward.h"

namespace towndefence_gui {

// The screen of a battle: the time, the supplies, the characters outside towers, and the remaining towers.
class TowerDefenceGuiWindow final : public GUIDialog {
 public:
  Event<> onGameStartClicked, onBackKey;

  UIMode uiMode() const override { return UIMode::City; }
  BubbleTag visibleBubbles() const override { return BubbleTag::TowerDefence; }
  void OnBackButton() override { onBackKey.Raise(); }

  void ShowTimeLeft(int32_t seconds);
  void UpdateSupplies(int32_t count, int32_t maxCount, float productionSpeed);
  void UpdateTowers(const GameState& state);
  void UpdateHeroCooldowns(const GameState& state);
  void SetGameStarted();

 private:
  void OnCreated() override;

  AUTHORED(CanvasGroup, _timerGroup);
  AUTHORED(Text, _timerText);
  AUTHORED(CustomProgressBar, _suppliesBar);
  AUTHORED(Text, _suppliesTotalText);
  AUTHORED(Text, _suppliesCapText);  // despite its name, the speed of production
  AUTHORED(Text, _defendersReadyText);
  AUTHORED(Text, _defendersCooldownText);
  AUTHORED(Text, _towersText);
  AUTHORED(GUIAnimationSetter, _gameStartAnimation);
  AUTHORED(SceneObject, _prepareGroup);
  AUTHORED(ButtonProxy, _startButton);

  int32_t _lastTime = 0, _towersCount = 0;
  float _productionSpeed = -1;
};

// Opens and closes the window of the battle, and updates the numbers that it shows.
class TowerDefenceHubPresenter final : public Presenter {
 public:
  void ShowMenu(TownDefenceGame& game);
  void Show(const GameState& state);
  void UpdateSupplies(int32_t count, int32_t maxSupplies, float productionSpeed);
  void SetGameStarted();
  void Dispose();

 private:
  Ref<TowerDefenceGuiWindow> _window;
};

}  // namespace towndefence_gui
