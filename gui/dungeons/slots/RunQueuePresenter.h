#pragma once

#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

class RunQueueWidget;
class RunSlotWidget;

// Updates the tile of one run. A tap opens the replay or, while the run lasts, a window to skip the wait.
class RunSlotPresenter final : public Tracked {
 public:
  // `timer` is null if the run has ended.
  RunSlotPresenter(std::shared_ptr<RKDungeonRun> run, std::shared_ptr<Timer> timer,
                   Ref<RunSlotWidget> widget);

  void OnReady();

 private:
  void OnProgress(float);
  void OnClick();

  const std::shared_ptr<RKDungeonRun> _run;
  std::shared_ptr<Timer> _timer;
  const Ref<RunSlotWidget> _widget;
};

// Shows a tile for each of the player's dungeon runs, until the anchor given to Init is destroyed.
//
//   NewPresenter<RunQueuePresenter>()->Init(window->runQueueAnchor);
class RunQueuePresenter final : public Presenter {
 public:
  RunQueuePresenter(IGUILoader& loader, IServerTimeModel& time, ISchedulerService& scheduler,
                    IDungeonManager& dungeons, IRKCommandDispatcher& dispatcher)
      : _loader(loader), _time(time), _scheduler(scheduler), _dungeons(dungeons), _dispatcher(dispatcher) {}

  void Init(const Ref<SceneObject>& queueAnchor);

 private:
  using Run = std::shared_ptr<RKDungeonRun>;

  void Clear();
  void Show(const Run& run);
  void OnRunReady(const Run& run);
  void OnRunFinished(const Run& run);

  IGUILoader& _loader;
  IServerTimeModel& _time;
  ISchedulerService& _scheduler;
  IDungeonManager& _dungeons;
  IRKCommandDispatcher& _dispatcher;

  Ref<RunQueueWidget> _queueWidget;
  std::map<uint32_t, RunSlotPresenter> _presenters;
};

}  // namespace dungeons_gui
