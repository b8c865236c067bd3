#include "libs/base/MainThread.h"

#include <atomic>

#include "libs/base/CatchAndLog.h"
#include "libs/base/ResettableSingleton.h"

namespace base {
namespace {

// The thread that runs the frames. Before the first frame, this variable names the thread that has loaded the
// program. On a phone, these may be two different threads.
std::atomic<std::thread::id> mainThread = std::this_thread::get_id();

// Never destroyed: other threads may still post work while the program ends.
WorkQueue& PostedToMain() {
  static WorkQueue& queue = *new WorkQueue;
  return queue;
}

// ResetRun destroys this object, and so drops all posted work.
struct PostedInThisRun {
  ~PostedInThisRun() { PostedToMain().Clear(); }
};

}  // namespace

void WorkQueue::Post(std::function<void()> work) {
  std::lock_guard guard(_lock);
  _waiting.push_back(std::move(work));
}

void WorkQueue::Run(const char* what) {
  std::vector<std::function<void()>> due;
  {
    std::lock_guard guard(_lock);
    due.swap(_waiting);
  }
  for (std::function<void()>& work : due) {
    CatchAndLog(what, work);
    work = nullptr;  // frees the work's captures before the next work runs
  }
}

void WorkQueue::Clear() {
  std::vector<std::function<void()>> dropped;
  std::lock_guard guard(_lock);
  dropped.swap(_waiting);
}

bool WorkQueue::empty() const {
  std::lock_guard guard(_lock);
  return _waiting.empty();
}

void MainThread::Post(std::function<void()> work) {
  PostedToMain().Post(std::move(work));
  ResettableSingleton<PostedInThisRun>();
}
bool MainThread::IsCurrent() { return std::this_thread::get_id() == mainThread; }
void MainThread::RunPosted() {
  mainThread = std::this_thread::get_id();
  PostedToMain().Run("posted work");
}

}  // namespace base
