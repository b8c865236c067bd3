#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "libs/base/Ref.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {

// Tasks that are tried again when they fail.
class BrambleTaskReliableQueue : public Tracked {
 public:
  BrambleTaskReliableQueue(int32_t maxTries, size_t queueLimit, int32_t sessionLimit)
      : _maxTries(maxTries), _queueLimit(queueLimit), _sessionLimit(sessionLimit) {}

  // False when the queue is full, or has used up the budget of its session. The budget counts down before it
  // is checked: 15 admits 14 tasks.
  bool TakePlace();
  // `createTask` makes one try at each call; `eventData` tells the log what it is about.
  void Add(std::function<IBrambleTask<>()> createTask, std::string eventData);
  // Tries all that wait, for the first time or again.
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
