#include "game/pathfinder/SearchQueue.h"

#include <algorithm>

#include "libs/base/CatchAndLog.h"

namespace pathfinder {

void SearchQueue::Add(Action work, Action deliver) {
  auto task = std::make_shared<Task>(std::move(work));
  _outcomes.push_back({task, std::move(deliver), _drain});
  if (!_worker.joinable()) _worker = std::jthread([this](std::stop_token stop) { Work(stop); });
  {
    std::lock_guard hold(_lock);
    _waiting.push_back(task);
  }
  _wake.notify_one();
}

void SearchQueue::Post(Action deliver) { _outcomes.push_back({nullptr, std::move(deliver)}); }

void SearchQueue::Drain() {
  ++_drain;
  // Searches that are added during this Drain have to wait for the next Drain. Otherwise a caller that
  // repeats a search after each failure would keep this loop running for ever.
  auto isDue = [this](const Outcome& outcome) { return outcome.askedInDrain != _drain; };
  for (;;) {
    auto due = std::ranges::find_if(_outcomes, isDue);
    if (due == _outcomes.end()) return;
    Outcome outcome = std::move(*due);
    _outcomes.erase(due);
    if (outcome.task) outcome.task->Finish();
    CatchAndLog("the outcome of a search", outcome.deliver);
  }
}

void SearchQueue::Work(std::stop_token stop) {
  std::unique_lock hold(_lock);
  while (_wake.wait(hold, stop, [this] { return !_waiting.empty(); }) && !stop.stop_requested()) {
    std::shared_ptr<Task> task = _waiting.front().lock();
    _waiting.pop_front();
    hold.unlock();
    if (task) task->Finish();
    hold.lock();
  }
}

}  // namespace pathfinder
