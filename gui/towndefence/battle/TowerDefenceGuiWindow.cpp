/*
 * Writes the numbers of a running battle into the window's texts and bars, and opens and closes
 * that window. TowerDefenceHubPresenter::Show is the regular path: it takes the game state and
 * passes it on piece by piece. Since this happens on every update, the window remembers some of
 * the last values and rewrites those texts only on a change. The hub's other methods do nothing
 * until ShowMenu has loaded the window.
 */
#include "gui/towndefence/battle/TowerDefenceGuiWindow.h"

#include <algorithm>

#include "core/commands/time/TimeUtils.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/towndefence/Ratio.h"
#include "game/towndefence/battle/TownDefenceGame.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Numbers.h"

namespace towndefence_gui {

void TowerDefenceGuiWindow::OnCreated() {
  // The timer stays dimmed during preparation; SetGameStarted restores full opacity.
  _timerGroup->SetAlpha(0.3f);
  _startButton->AddClickListener(this, onGameStartClicked);
}

void TowerDefenceGuiWindow::ShowTimeLeft(int32_t seconds) {
  if (std::exchange(_lastTime, seconds) != seconds) _timerText->SetText(TimeUtils::ToShortTimer(seconds));
}

void TowerDefenceGuiWindow::UpdateSupplies(int32_t count, int32_t maxCount, float productionSpeed) {
  _suppliesBar->SetProgress(Ratio(count, maxCount));
  _suppliesTotalText->SetText(std::to_string(count));
  // The remembered speed starts at -1, so the first real speed, even 0, differs from it and is
  // written.
  if (std::exchange(_productionSpeed, productionSpeed) != productionSpeed)
    _suppliesCapText->SetText(
        Localized("gui/window/tower_defence/production_speed", Format("{0:0.##}", productionSpeed)));
}

void TowerDefenceGuiWindow::UpdateTowers(const GameState& state) {
  auto standing = int32_t(std::ranges::count_if(state.towers, &TownDefenceTower::stands));
  // Only a change in the number of standing towers gets past this line, for instance from 3 to 2.
  if (std::exchange(_towersCount, standing) == standing) return;
  const ResourceIcons& colors = GUIConstants::settings().resourceIcons;
  _towersText->SetColor(standing < 1 ? colors.NoEnoughColor : colors.NormalColor);
  _towersText->SetText(
      Format("{0} <color=#E2CBC4><size=27>/{1}</size></color>", standing, state.towers.size()));
}

void TowerDefenceGuiWindow::UpdateHeroCooldowns(const GameState& state) {
  // Each hero counts as either cooling down or ready, so the two texts add up to the number of
  // heroes: 7 heroes with 3 cooling down give 3 and 4.
  auto cooling = std::ranges::count_if(
      state.heroes, [&](const auto& hero) { return hero->IsCoolingDown(state.currentTime); });
  _defendersCooldownText->SetText(std::to_string(cooling));
  _defendersReadyText->SetText(std::to_string(std::ssize(state.heroes) - cooling));
}

void TowerDefenceGuiWindow::SetGameStarted() {
  _timerGroup->SetAlpha(1);
  _prepareGroup->SetActive(false);
  _gameStartAnimation->Init();
}

// ---- TowerDefenceHubPresenter

void TowerDefenceHubPresenter::ShowMenu(TownDefenceGame& game) {
  _window = LoadWindow<TowerDefenceGuiWindow>();
  // The button starts the game and leaves the window as it is. The window changes its look later,
  // when the start command reaches SetGameStarted.
  _window->onGameStartClicked.Add(&game, &TownDefenceGame::Start);
  _window->Show();
}

void TowerDefenceHubPresenter::Show(const GameState& state) {
  if (!_window) return;
  // Rounding up keeps 1 on the timer while 0.2 seconds remain, so 0 appears only when the time is
  // over. A negative rest is shown as 0.
  _window->ShowTimeLeft(std::max(0, ToInt32(std::ceil(state.defenceTimeLeft))));
  UpdateSupplies(ToInt32(state.supplies), ToInt32(state.maxSupplies), state.productionSpeed);
  _window->UpdateHeroCooldowns(state);
  _window->UpdateTowers(state);
}

void TowerDefenceHubPresenter::UpdateSupplies(int32_t count, int32_t maxSupplies, float productionSpeed) {
  if (_window) _window->UpdateSupplies(count, maxSupplies, productionSpeed);
}

void TowerDefenceHubPresenter::SetGameStarted() {
  if (_window) _window->SetGameStarted();
}

void TowerDefenceHubPresenter::Dispose() {
  if (_window) _window->CloseWith({.withAnimation = false});
}

}  // namespace towndefence_gui
