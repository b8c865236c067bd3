#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <string>

#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace engine {
class Animator;
}

namespace scene {

// One wait in the queue. It lasts until a state of the animator has begun and ended. If `stateHashName` is 0,
// it ends as soon as it is the first.
class AnimatorWaiter {
 public:
  explicit AnimatorWaiter(int32_t stateHashName = 0) : stateHashName(stateHashName) {}

  AnimatorWaiter& OnStartWait(Delegate<> action);  // when this wait is the first in the queue
  AnimatorWaiter& OnStateStarted(Delegate<> action);
  AnimatorWaiter& OnFinishWait(Delegate<> action);

  bool isEmpty() const { return stateHashName == 0; }
  bool started() const { return _started; }
  bool stateStarted() const { return _stateStarted; }
  void Start();
  void SetStateStarted(bool stateStarted);
  void Finish();

  const int32_t stateHashName;

 private:
  Delegate<> _onStartWait, _onStateStarted, _onFinishWait;
  bool _started = false, _stateStarted = false;
};

// Lets game logic wait for a figure's animations, one after the other. At most one wait ends in each tick.
// Callbacks may add waits, clear the queue or destroy the queue.
//
//   _queue.Wait(Animator::Hash("inspect_state")).OnStartWait({this, &Buyer::Look}).OnFinishWait({this,
//   &Buyer::GoOn});
class AnimatorWaiterQueue : public Tracked {
 public:
  explicit AnimatorWaiterQueue(Ref<Animator> animator) : _animator(std::move(animator)) {}

  AnimatorWaiter& Wait(int32_t stateHashName);
  AnimatorWaiter& EmptyWait() { return Wait(0); }
  // The owner must call this once a frame.
  void TickTack();
  // Removes all waits. Waits that are added later never start.
  void Clear();

  friend std::string TextOf(const AnimatorWaiterQueue& queue) {
    return std::to_string(queue._waiters.size());
  }

 private:
  std::deque<std::shared_ptr<AnimatorWaiter>> _waiters;
  Ref<Animator> _animator;
  bool _cleared = false;
};

}  // namespace scene
