#pragma once

#include "gui/core/Presenter.h"
#include "gui/dungeons/map/DungeonMapPresenter.h"
#include "gui/dungeons/replay/DungeonLogicPresenter.h"
namespace inventory {
class IRepairItemManager;
}

namespace dungeons_gui {

class DungeonRunWalkthroughWindow;

// Replays a finished run, at normal speed or faster, and then shows its results. If items broke in the run,
// the window for repairing them comes first.
class DungeonRunWalkthroughPresenter final : public Presenter {
 public:
  DungeonRunWalkthroughPresenter(IDungeonManager& dungeons, heroes::ICharacterManager& characters,
                                 inventory::IRepairItemManager& repairs, IHomeThreadHelper& homeThread,
                                 IRKCommandDispatcher& dispatcher)
      : _dungeons(dungeons),
        _characters(characters),
        _repairs(repairs),
        _homeThread(homeThread),
        _dispatcher(dispatcher) {}

  void ShowDungeonRun(uint32_t runId);

 private:
  void ShowSkills();
  void OnMapLoaded();
  void StartFastForward();
  void StopFastForward();
  void OnSkipInternal();
  void Stop();

  IDungeonManager& _dungeons;
  heroes::ICharacterManager& _characters;
  inventory::IRepairItemManager& _repairs;
  IHomeThreadHelper& _homeThread;
  IRKCommandDispatcher& _dispatcher;

  std::shared_ptr<RKDungeonRun> _run;
  std::string _group;
  Ref<DungeonRunWalkthroughWindow> _window;  // empty as soon as the window begins to close
  DungeonMapPresenter _dungeonMapPresenter;
  std::optional<DungeonLogicPresenter> _dungeonLogic;
  Tween _fastForwardTween;
};

}  // namespace dungeons_gui
