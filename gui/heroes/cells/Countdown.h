#pragma once

#include <memory>
#include <string>

#include "core/container/LazyInjection.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace commands {
class ISchedulerService;
class Timer;
}  // namespace commands

namespace heroes_gui {

// The remaining time of a rest or a run, as a member of the object that shows it. Each countdown has a timer
// of its own.
class Countdown final : public Tracked {
 public:
  Countdown() = default;
  Countdown(const Countdown&) = delete;
  ~Countdown() { Stop(); }

  // onTick is raised every second while time is left, onEnd once when the time is over.
  Event<> onTick, onEnd;

  // Replaces a running countdown. The times are those of the server.
  void Start(double startTime, double endTime);
  // Counts down until the character's state ends: the bar fills, and its text shows the time.
  void Start(const Character& character, const Ref<CustomProgressBar>& bar);
  void Start(double startTime, double endTime, const Ref<CustomProgressBar>& bar);
  void Stop();

  // The remaining time: never zero while time is left, and never more than the whole time. Empty if no
  // countdown is running.
  std::string text() const;

 private:
  void Tick(float);
  void End(const std::string&);

  LazyInjection<ISchedulerService> _scheduler;
  std::shared_ptr<Timer> _timer;
  Ref<CustomProgressBar> _bar;
};

// The colour of a character's countdown. It differs for injuries and normal rests.
Color CountdownColor(const Character& character);
bool IsRestingInjured(const Character& character);
// Whether the character's rest or run has time left. Start a countdown only if this is true: otherwise it
// would end and begin again every second. Ask again when a countdown ends, because a rest lasts until the end
// of its last second. The result is false until the server has confirmed that the character was sent out.
bool HasTimeLeft(const Character& character);

// The state of the run that a character was sent on. `sentOut`: the server hasn't answered yet, so the
// duration isn't known. `over`: the run has ended, or its time is up.
enum class RunStage { none, sentOut, underWay, over };
RunStage RunStageOf(const Character& character);

}  // namespace heroes_gui
