/*
 * Turns the stored result of a siege into an outcome for the window, opens it, and cleans up after
 * it closes. Real and sample results take the same way through Show, so both end in OnClosed. The
 * presenter keeps no result of its own: it hands the outcome over to the window.
 */
#include "gui/towndefence/result/TownDefenceEndWindowPresenter.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "game/town/ITownBuildingsService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceMetaDataWrapper.h"
#include "gui/common/settings/IPushPermissionPopupService.h"

namespace towndefence_gui {

// Shows the window even if there is no result, because the player leaves the battlefield by closing it.
void TownDefenceEndWindowPresenter::ShowWindow() {
  const TownDefenceMetaDataWrapper* siege = _metaManager.metaData();
  // A missing siege and a siege without a result both give a default result.
  const DefenceMetaResult result =
      siege ? siege->defenceResult.value_or(DefenceMetaResult()) : DefenceMetaResult();
  TownDefenceEndWindow::Outcome outcome{.isVictory = result.victory == 1,
                                        .tradingBuffTime = _metaManager.GetPriceAmountEffect()};
  for (const DefenceResultNode& node : result.nodes) {
    Ref<town::ITownBuilding> building = _buildings.TryGetBuilding(node.key);
    // Nodes without a matching building are left out, so they don't count in the window's totals
    // either.
    if (!building) continue;
    const bool isWin = node.result == BuffResult::win;
    // These are references into the outcome. Each side has a single time, so the last node on that
    // side sets it.
    auto& [list, time] = isWin ? outcome.held : outcome.lost;
    list.push_back({building, isWin});
    time = node.duration;
  }
  Show(std::move(outcome));
}

void TownDefenceEndWindowPresenter::Show(TownDefenceEndWindow::Outcome outcome) {
  Ref<TownDefenceEndWindow> window = LoadWindow<TownDefenceEndWindow>();
  // Init must precede Show, which plans its steps from the outcome.
  window->Init(std::move(outcome));
  window->onClosed.Add(this, &TownDefenceEndWindowPresenter::OnClosed);
  window->Show();
}

void TownDefenceEndWindowPresenter::OnClosed() {
  // The scene changes only if the battlefield is active, so a window opened elsewhere leaves the
  // player where he is.
  if (_scenes.ActiveScene() == SceneType::towerDefenceScene) _scenes.ChangeScene(SceneType::shopScene);
  _dispatcher.DispatchCommand(ShowPushPermissionTrigger());
}

// The first `lost` buildings count as lost, the next `held` ones as defended, and the rest are
// left out. With 5 buildings, 1 and 0 give a list with one lost building.
void TownDefenceEndWindowPresenter::ShowSample(TownDefenceEndWindow::Outcome outcome, int32_t lost,
                                               int32_t held) {
  outcome.held.effectTime = outcome.lost.effectTime = 3600;
  for (const Ref<town::ITownBuilding>& building : _buildings.GetBuildings())
    if (lost-- > 0)
      outcome.lost.list.push_back({building, false});
    else if (held-- > 0)
      outcome.held.list.push_back({building, true});
  Show(std::move(outcome));
}

void TownDefenceEndWindowPresenter::TestNeutral() {
  // With 10 buildings, 8 are lost and 2 held. With fewer than 3, the first number isn't positive,
  // so none is lost.
  ShowSample({}, int32_t(_buildings.GetBuildings().size()) - 2, 2);
}

// ---- SiegeResultOpener

void SiegeResultOpener::BindHandlers(Handlers& on) { on(&SiegeResultOpener::Open, CreateInstance); }
void SiegeResultOpener::Open(const ShowSiegeResultCommand&) {
  NewPresenter<TownDefenceEndWindowPresenter>()->ShowWindow();
}

}  // namespace towndefence_gui
