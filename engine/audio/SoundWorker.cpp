/*
 * Runs queued functions in order on one thread, which the first Do starts.
 */
#include "engine/audio/SoundWorker.h"

#include <utility>

namespace engine {

void SoundWorker::Do(Work work) {
  std::lock_guard guard(_lock);
  _works.push_back(std::move(work));
  if (!_thread.joinable()) _thread = std::jthread([this](std::stop_token stop) { Run(stop); });
  _wake.notify_one();
}

void SoundWorker::Run(std::stop_token stop) {
  std::unique_lock lock(_lock);
  while (_wake.wait(lock, stop, [this] { return !_works.empty(); }) && !stop.stop_requested()) {
    Work work = std::move(_works.front());
    _works.pop_front();
    // Without the lock held, Do can queue more work while this one runs.
    lock.unlock();
    work(stop);
    lock.lock();
  }
}

}  // namespace engine
