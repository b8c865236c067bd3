#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/towndefence/ShowSiegeResultCommand.h"
#include "gui/core/Presenter.h"
#include "gui/towndefence/result/TownDefenceEndWindow.h"

namespace towndefence_gui {

// Shows the result of the siege that the player has fought, and takes him home from the battlefield.
class TownDefenceEndWindowPresenter final : public Presenter {
 public:
  TownDefenceEndWindowPresenter(town::ITownBuildingsService& buildings, ITownDefenceMetaManager& metaManager,
                                ISceneController& scenes, IRKCommandDispatcher& dispatcher)
      : _buildings(buildings), _metaManager(metaManager), _scenes(scenes), _dispatcher(dispatcher) {}

  void ShowWindow();

 private:
  void OnClosed();

  town::ITownBuildingsService& _buildings;
  ITownDefenceMetaManager& _metaManager;
  ISceneController& _scenes;
  IRKCommandDispatcher& _dispatcher;
};

// Hears when there is one to show.
class SiegeResultOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

 private:
  void Open(const ShowSiegeResultCommand&);
};

}  // namespace towndefence_gui
