#pragma once

#include <coroutine>

#include "libs/tasks/IBrambleTask.h"

namespace tasks {

// The body of a coroutine that returns a task. Each `co_await` suspends it until the awaited task has
// settled; the call that settles that task resumes it. If it is a member function of a Tracked object that is
// gone, it is destroyed instead, and its task is cancelled.
class AsyncBodyBase {
 public:
  AsyncBodyBase(const AsyncBodyBase&) = delete;
  AsyncBodyBase& operator=(const AsyncBodyBase&) = delete;

  std::suspend_never initial_suspend() const noexcept { return {}; }
  // Settles the task of a coroutine that was never suspended. For others, GoOn does so.
  auto final_suspend() noexcept {
    struct Final {
      bool await_ready() const noexcept { return false; }
      void await_suspend(std::coroutine_handle<>) const noexcept {
        if (!body->_place) body->End();
      }
      void await_resume() const noexcept {}
      AsyncBodyBase* body;
    };
    return Final{this};
  }
  void unhandled_exception() { _error = ErrorPtr::Current(); }

  // Called at a `co_await`. Returns false if the coroutine can go on at once, true if it has to wait, or is
  // cancelled because its object is gone.
  bool Await(TaskState& task, TaskWaiter& waiter);
  // Called when the awaited task has settled. Returns the coroutine's own task if the coroutine has ended,
  // otherwise null.
  TaskStatePtr GoOn();
  // Destroys a suspended coroutine. Its task stays pending.
  void Abandon() { _frame.destroy(); }

 protected:
  AsyncBodyBase(TaskStatePtr task, std::coroutine_handle<> frame) : _task(std::move(task)), _frame(frame) {}
  ~AsyncBodyBase();

  const TaskStatePtr& task() const { return _task; }
  void SetOwner(const Tracked& owner) { _owner = owner.life(); }

 private:
  bool isOrphan() const { return _owner && !_owner.alive(); }
  void Stop();
  // Destroys the frame, then settles the task.
  TaskStatePtr End();

  TaskStatePtr _task;
  ErrorPtr _error;
  std::coroutine_handle<> _frame;
  AliveFlag _owner;
  // The list of all suspended coroutines: the next one, and the pointer to this one.
  AsyncBodyBase* _next = nullptr;
  AsyncBodyBase** _place = nullptr;
};

template <class T>
class AsyncBodyOf : public AsyncBodyBase {
 public:
  template <class Value = T>
  void return_value(Value&& value) {
    ValueOf<T>(*task()).emplace(std::forward<Value>(value));
  }

 protected:
  using AsyncBodyBase::AsyncBodyBase;
};
template <>
class AsyncBodyOf<void> : public AsyncBodyBase {
 public:
  void return_void() const {}

 protected:
  using AsyncBodyBase::AsyncBodyBase;
};

// The compiler makes an AsyncBody for each call of a coroutine that returns a task.
template <class T>
class AsyncBody final : public AsyncBodyOf<T> {
 public:
  AsyncBody()
      : AsyncBodyOf<T>(std::make_shared<TaskStateOf<T>>(),
                       std::coroutine_handle<AsyncBody>::from_promise(*this)) {}
  // The compiler calls this for member functions of a Tracked object, and if the first parameter is such an
  // object. The coroutine isn't resumed once this object is gone.
  template <std::derived_from<Tracked> Owner, class... Args>
  explicit AsyncBody(const Owner& owner, const Args&...) : AsyncBody() {
    this->SetOwner(owner);
  }
  IBrambleTask<T> get_return_object() const { return IBrambleTask<T>(this->task()); }
};

// Lets a coroutine wait for a task.
template <class T>
class TaskAwaiter final : public TaskWaiter {
 public:
  explicit TaskAwaiter(IBrambleTask<T> task) : _task(std::move(task)) {}

  // Always false, so that Await is called and checks whether the coroutine's object still exists.
  bool await_ready() const {
    if (!_task) TaskState::ThrowMissing();
    return false;
  }
  template <std::derived_from<AsyncBodyBase> Body>
  bool await_suspend(std::coroutine_handle<Body> body) {
    _body = &body.promise();
    return _body->Await(*_task.state(), *this);
  }
  T await_resume() const {
    if constexpr (std::is_void_v<T>)
      _task.ThrowIfError();
    else
      return _task.Result();
  }

  TaskStatePtr OnSettled(const TaskStatePtr&) override { return _body->GoOn(); }
  void OnDropped() override {}

 private:
  IBrambleTask<T> _task;
  AsyncBodyBase* _body = nullptr;
};

template <class T>
TaskAwaiter<T> IBrambleTask<T>::operator co_await() const {
  return TaskAwaiter<T>(*this);
}

}  // namespace tasks
