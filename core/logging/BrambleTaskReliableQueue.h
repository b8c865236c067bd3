#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "libs/base/Ref.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// A queue of tasks that are repeated if they fail.
class BrambleTaskReliableQueue : public Tracked {
 public:
  BrambleTaskReliableQueue(int32_t maxTries, size_t queueLimit, int32_t sessionLimit)
      : _maxTries(maxTries), _queueLimit(queueLimit), _sessionLimit(sessionLimit) {}

  // Call this before Add. Returns false if the queue is full, or if the session's limit is reached: a
  // `sessionLimit` of 15 allows 14 tasks.
  bool TakePlace();
  // Each call of `createTask` makes one attempt. `eventData` describes the task in the log.
  void Add(std::function<IBrambleTask<>()> createTask, std::string eventData);
  // Starts all waiting tasks, and those that have failed.
  void Update();
  void ResetSessionLimit(int32_t sessionLimit) { _sessionLimit = sessionLimit; }

 private:
  enum class TaskStatus { NotCreated, InProgress, Completed, Failed, Canceled };
  struct TaskBinding {
    std::function<IBrambleTask<>()> createTask;
    std::string eventData;
    int32_t triesLeft = 0;
    int32_t id = 0;
    TaskStatus status = TaskStatus::NotCreated;
    bool hasEnded() const { return status == TaskStatus::Completed || status == TaskStatus::Canceled; }
  };
  using BindingPtr = std::shared_ptr<TaskBinding>;

  static void Try(const BindingPtr& binding);
  static void OnFailed(TaskBinding& binding, const Error& error);

  std::vector<BindingPtr> _tasks;
  int32_t _maxTries;
  size_t _queueLimit;
  int32_t _sessionLimit;
  int32_t _lastId = 0;
};

}  // namespace core
