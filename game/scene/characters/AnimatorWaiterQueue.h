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

// One wait in the queue. With a state of the animator, it lasts until that state has begun and ended. Without
// one, it ends as soon as its turn comes.
class AnimatorWaiter {
 public:
  explicit AnimatorWaiter(int32_t stateHashName = 0) : stateHashName(stateHashName) {}

  AnimatorWaiter& OnStartWait(Delegate<> action);  // when its turn has come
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

// Lets game logic wait for a figure's movements, one after the other; at most one wait ends in a tick.
// Callbacks may add waits, clear the queue or destroy it.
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
  // Ends the queue for good: it does nothing afterwards.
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
