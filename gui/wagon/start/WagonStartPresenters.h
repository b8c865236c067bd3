#pragma once

#include <string>

#include "gui/core/Presenter.h"
#include "libs/base/Delegate.h"
#include "libs/base/Ref.h"
#include "libs/base/Subscription.h"

namespace commands {
class IRKCommandDispatcher;
class ISchedulerService;
class Timer;
}  // namespace commands
namespace wagon {
class IWagonGameFacade;
}

namespace wagon_gui {

class WagonGameStartWindow;
class WagonPreviewWindow;
class WagonTutorialWindow;

// Requests a round from the server, shows the start window, and takes the player to the wagon.
class WagonGameStartWindowPresenter final : public Presenter {
 public:
  WagonGameStartWindowPresenter(IWagonGameFacade& wagonGameFacade, IRKCommandDispatcher& dispatcher);

  void RequestGameDataAndShowWindow();

 private:
  void ShowStartWindow();
  void StopWaiting();
  void OnStart();
  void CloseWindow();

  IWagonGameFacade& _wagonGameFacade;
  Ref<WagonGameStartWindow> _window;
  Subscription _waiting;  // waits for the server's answer, and keeps this presenter alive
};

class WagonTutorialPresenter final : public Presenter {
 public:
  void ShowWindow(Delegate<> onWindowClosed);

 private:
  void OnShown();
  void OnClosed() { _onWindowClosed(); }

  Ref<WagonTutorialWindow> _window;
  Delegate<> _onWindowClosed;
};

// Counts down 3, 2, 1 before a round.
class WagonPreviewPresenter final : public Presenter {
 public:
  static constexpr const char* WagonStartGameTimer = "WagonStartGameTimer";
  static constexpr double TimeSeconds = 3;

  explicit WagonPreviewPresenter(ISchedulerService& scheduler) : _scheduler(scheduler) {}

  void ShowWindow(Delegate<> onWindowClosed);

 private:
  void OnShown();
  void SetTimerText(float, Timer& timer);
  void OnEndTimer(const std::string&);
  void OnClosed() { _onWindowClosed(); }

  ISchedulerService& _scheduler;
  Ref<WagonPreviewWindow> _window;
  Delegate<> _onWindowClosed;
};

}  // namespace wagon_gui
