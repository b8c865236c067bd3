/*
 * Holds callbacks in a queue sorted by the time they are due. AnswerLater inserts into it, and
 * Give, which the frame loop runs in its deliveries phase, calls those whose time has come.
 */
#include "engine/device/services/AnswerLater.h"

#include <algorithm>
#include <vector>

#include "engine/scene/FrameLoop.h"
#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

struct Answers : Tracked {
  struct Entry {
    double due;
    std::function<void()> answer;
  };
  std::vector<Entry> waiting;  // sorted by `due`

  Answers() { TheFrameLoop().at(FramePhase::deliveries).Add(this, &Answers::Give); }

  void Give() {
    double now = TheClock().realTime();
    auto end = std::ranges::find_if(waiting, [&](const Entry& entry) { return entry.due > now; });
    // The due entries leave `waiting` before they run, because an answer may itself call
    // AnswerLater and change that vector. Such a new entry waits for the next Give, even with a
    // delay of 0.
    std::vector<Entry> due(std::make_move_iterator(waiting.begin()), std::make_move_iterator(end));
    waiting.erase(waiting.begin(), end);
    for (const Entry& entry : due) CatchAndLog("the answer of a service", entry.answer);
  }
};

}  // namespace

void AnswerLater(std::function<void()> answer, double seconds) {
  std::vector<Answers::Entry>& waiting = ResettableSingleton<Answers>().waiting;
  double due = TheClock().realTime() + seconds;
  // upper_bound puts an entry behind those with the same time, so they are answered in the order
  // of the requests: if 1, 2 and 3 are waiting, a new 2 goes between 2 and 3.
  auto after = std::ranges::upper_bound(waiting, due, {}, &Answers::Entry::due);
  waiting.insert(after, {due, std::move(answer)});
}

}  // namespace engine
