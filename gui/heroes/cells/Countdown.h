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

// The time until a rest or a run is over, as a member of whatever shows it. Each has a timer of its own,
// which ends with it.
class Countdown final : public Tracked {
 public:
  Countdown() = default;
  Countdown(const Countdown&) = delete;
  ~Countdown() { Stop(); }

  Event<> onTick, onEnd;  // each second while time is left; once it is over

  // Replaces the countdown that runs. Times are the server's.
  void Start(double startTime, double endTime);
  // Counts down until the character's state ends: the bar fills, and its text shows the time.
  void Start(const Character& character, const Ref<CustomProgressBar>& bar);
  void Start(double startTime, double endTime, const Ref<CustomProgressBar>& bar);
  void Stop();

  // Never zero while time is left, nor more than the whole. Empty when nothing runs.
  std::string text() const;

 private:
  void Tick(float);
  void End(const std::string&);

  LazyInjection<ISchedulerService> _scheduler;
  std::shared_ptr<Timer> _timer;
  Ref<CustomProgressBar> _bar;
};

// The colour of a character's countdown, which tells an injury from a rest.
Color CountdownColor(const Character& character);
bool IsRestingInjured(const Character& character);
// Whether there is time to count down. A rest lasts through the second in which its timer runs out, so this
// may still be true when a timer has just ended: then start another one. Never start one while this is false:
// it would end and begin again every second. False for a character who was only just sent out.
bool HasTimeLeft(const Character& character);

// How far the run is that a character was sent on. `sentOut`: the server hasn't answered, so nobody knows how
// long it takes. `over`: it has ended, or its time is up.
enum class RunStage { none, sentOut, underWay, over };
RunStage RunStageOf(const Character& character);

}  // namespace heroes_gui
