#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/towndefence/ShowSiegeResultCommand.h"
#include "gui/core/Presenter.h"
#include "gui/towndefence/result/TownDefenceEndWindow.h"

namespace towndefence_gui {

// Shows the result of the siege that the player has fought, and then takes him back from the battlefield.
class TownDefenceEndWindowPresenter final : public Presenter {
 public:
  TownDefenceEndWindowPresenter(town::ITownBuildingsService& buildings, ITownDefenceMetaManager& metaManager,
                                ISceneController& scenes, IRKCommandDispatcher& dispatcher)
      : _buildings(buildings), _metaManager(metaManager), _scenes(scenes), _dispatcher(dispatcher) {}

  void ShowWindow();

  // Show sample results with all buildings of the town, as a help for developers.
  void TestVictory() { ShowSample({.isVictory = true, .tradingBuffTime = 3600}, 0, INT32_MAX); }
  void TestLose(int32_t looseBuildingsCount) { ShowSample({}, std::max(looseBuildingsCount, 1), 0); }
  void TestNeutral();

 private:
  void ShowSample(TownDefenceEndWindow::Outcome outcome, int32_t lost, int32_t held);
  void Show(TownDefenceEndWindow::Outcome outcome);
  void OnClosed();

  town::ITownBuildingsService& _buildings;
  ITownDefenceMetaManager& _metaManager;
  ISceneController& _scenes;
  IRKCommandDispatcher& _dispatcher;
};

class SiegeResultOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

 private:
  void Open(const ShowSiegeResultCommand&);
};

}  // namespace towndefence_gui
