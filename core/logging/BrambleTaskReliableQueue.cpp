/*
 * Repeats failed tasks until they succeed or run out of attempts. The caller asks TakePlace, hands
 * over a factory with Add, and nothing runs until Update. Callbacks only change the status in a
 * shared binding, and the next Update acts on it.
 */
#include "core/logging/BrambleTaskReliableQueue.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

bool BrambleTaskReliableQueue::TakePlace() {
  std::erase_if(_tasks, [](const BindingPtr& binding) { return binding->hasEnded(); });
  // A full queue returns before the decrement, so it uses up nothing of the session's limit.
  return _tasks.size() < _queueLimit && --_sessionLimit > 0;
}

void BrambleTaskReliableQueue::Add(std::function<IBrambleTask<>()> createTask, std::string eventData) {
  _tasks.push_back(std::make_shared<TaskBinding>(
      TaskBinding{std::move(createTask), std::move(eventData), _maxTries, ++_lastId}));
}

void BrambleTaskReliableQueue::Update() {
  // A copy, because an attempt may end at once, and its callbacks may add tasks.
  for (const BindingPtr& binding : std::vector(_tasks)) Try(binding);
  std::erase_if(_tasks, [](const BindingPtr& binding) { return binding->hasEnded(); });
}

void BrambleTaskReliableQueue::Try(const BindingPtr& binding) {
  if (binding->status != TaskStatus::NotCreated && binding->status != TaskStatus::Failed) return;
  // The last failure doesn't cancel the task, the next Update does: with `_maxTries` 3, three
  // updates make attempts and the fourth cancels.
  if (binding->triesLeft <= 0) {
    binding->status = TaskStatus::Canceled;
    CustomLog::LogError(
        Format("[BrambleTaskReliableQueue] Task_{0} failed and will be canceled", binding->id));
    return;
  }
  // Must come before the call: a task that ends at once would have its result overwritten.
  binding->status = TaskStatus::InProgress;
  try {
    binding->createTask()
        .Done([binding] { binding->status = TaskStatus::Completed; })
        .Fail([binding](const Error& error) { OnFailed(*binding, error); });
  } catch (const Error& error) {
    OnFailed(*binding, error);
  }
}

void BrambleTaskReliableQueue::OnFailed(TaskBinding& binding, const Error& error) {
  binding.status = TaskStatus::Failed;
  --binding.triesLeft;
  CustomLog::LogError(
      Format("[BrambleTaskReliableQueue] Failed to send Task_{0}, reason : {1}, event data: {2}. Will "
             "try next time",
             binding.id, error.message(), binding.eventData));
}

}  // namespace core
