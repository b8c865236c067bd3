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

// Counts down the remaining time of a character's rest, or of his run in a dungeon.
class Countdown final : public Tracked {
 public:
  Countdown() = default;
  Countdown(const Countdown&) = delete;
  ~Countdown() { Stop(); }

  // onTick is raised every second while time is left, onEnd once when the time is over.
  Event<> onTick, onEnd;

  // Starts or restarts the countdown. The times are Unix times in seconds.
  void Start(double startTime, double endTime);
  // Counts down the character's rest or dungeon run on `bar`.
  void Start(const Character& character, const Ref<CustomProgressBar>& bar);
  void Start(double startTime, double endTime, const Ref<CustomProgressBar>& bar);
  void Stop();

  // The remaining time as a text. Empty if the countdown isn't running.
  std::string text() const;

 private:
  void Tick(float);
  void End(const std::string&);

  LazyInjection<ISchedulerService> _scheduler;
  std::shared_ptr<Timer> _timer;
  Ref<CustomProgressBar> _bar;
};

// The colour of a character's countdown. Injured characters have a special one.
Color CountdownColor(const Character& character);
bool IsRestingInjured(const Character& character);
// Returns whether the character's rest or run in a dungeon has time left. If not, don't start a countdown.
// The result is also false until the server confirms the run, because its duration isn't known yet.
bool HasTimeLeft(const Character& character);

// The stage of a character's dungeon run. `sentOut`: not yet confirmed by the server, so the duration isn't
// known. `over`: the run has ended, or its time is up.
enum class RunStage { none, sentOut, underWay, over };
RunStage RunStageOf(const Character& character);

}  // namespace heroes_gui
