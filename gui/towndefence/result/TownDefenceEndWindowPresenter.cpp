#include "gui/towndefence/result/TownDefenceEndWindowPresenter.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "game/town/ITownBuildingsService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceMetaDataWrapper.h"
#include "gui/common/settings/IPushPermissionPopupService.h"

namespace towndefence_gui {

namespace {

using Self = TownDefenceEndWindowPresenter;

constexpr double SampleTime = 3600;

}  // namespace

// Without a result it shows all the same: it is the way off the battlefield.
void Self::ShowWindow() {
  const TownDefenceMetaDataWrapper* siege = _metaManager.metaData();
  const DefenceMetaResult result =
      siege ? siege->defenceResult.value_or(DefenceMetaResult()) : DefenceMetaResult();
  TownDefenceEndWindow::Outcome outcome{.isVictory = result.victory == 1,
                                        .tradingBuffTime = _metaManager.GetPriceAmountEffect()};
  for (const DefenceResultNode& node : result.nodes) {
    Ref<town::ITownBuilding> building = _buildings.TryGetBuilding(node.key);
    if (!building) continue;
    const bool isWin = node.result == BuffResult::win;
    auto& [list, time] = isWin ? outcome.held : outcome.lost;
    list.push_back({building, isWin});
    time = node.duration;
  }
  Show(std::move(outcome));
}

void Self::Show(TownDefenceEndWindow::Outcome outcome) {
  Ref<TownDefenceEndWindow> window = LoadWindow<TownDefenceEndWindow>();
  window->Init(std::move(outcome));
  window->onClosed.Add(this, &Self::OnClosed);
  window->Show();
}

void Self::OnClosed() {
  if (_scenes.ActiveScene() == SceneType::towerDefenceScene) _scenes.ChangeScene(SceneType::shopScene);
  _dispatcher.DispatchCommand(ShowPushPermissionTrigger());
}

// ---- samples

TownDefenceEndWindow::Buildings Self::Sample(size_t from, size_t to, bool isWin) const {
  const std::vector<Ref<town::ITownBuilding>> all = _buildings.GetBuildings();
  TownDefenceEndWindow::Buildings sample{.effectTime = SampleTime};
  for (size_t i = from; i < std::min(to, all.size()); ++i) sample.list.push_back({all[i], isWin});
  return sample;
}

void Self::TestVictory() {
  Show({.isVictory = true, .held = Sample(0, SIZE_MAX, true), .tradingBuffTime = SampleTime});
}

void Self::TestLose(int32_t looseBuildingsCount) {
  Show({.lost = Sample(0, size_t(std::max(looseBuildingsCount, 1)), false)});
}

void Self::TestNeutral() {
  const size_t lost = std::max<size_t>(_buildings.GetBuildings().size(), 2) - 2;
  Show({.held = Sample(lost, SIZE_MAX, true), .lost = Sample(0, lost, false)});
}

// ---- SiegeResultOpener

void SiegeResultOpener::BindHandlers(Handlers& on) { on(&SiegeResultOpener::Open, CreateInstance); }
void SiegeResultOpener::Open(const ShowSiegeResultCommand&) { NewPresenter<Self>()->ShowWindow(); }

}  // namespace towndefence_gui
