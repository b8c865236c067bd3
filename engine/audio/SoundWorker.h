#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace engine {

// Calls functions one after the other on its own thread. The destructor drops those that haven't begun.
class SoundWorker {
 public:
  using Work = std::function<void(std::stop_token stop)>;
  void Do(Work work);

 private:
  void Run(std::stop_token stop);

  std::mutex _lock;
  std::condition_variable_any _wake;
  std::deque<Work> _works;
  std::jthread _thread;
};

}  // namespace engine
