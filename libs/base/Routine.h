#pragma once

#include <concepts>
#include <coroutine>
#include <cstdint>
#include <exception>
#include <type_traits>
#include <utility>

#include "libs/base/Namespaces.h"

namespace base {

// How long a routine waits before its next step.
struct RoutineWait {
  enum class Kind : uint8_t {
    nextFrame,
    endOfFrame,   // until this frame has been drawn
    instruction,  // until `ready` of an object returns true
    engineWait,   // until `keepWaiting` of an object returns false
    routine       // until another routine has ended: see Routine::TakeChild
  };

  Kind kind = Kind::nextFrame;
  // Whether the wait for `object` is over. Raises the errors of `object`.
  bool over() const { return !isOver || isOver(object); }

  void* object = nullptr;
  bool (*isOver)(void* object) = nullptr;
};

// A routine yields NextFrame to continue in the next frame, and EndOfFrame to continue after this frame has
// been drawn.
inline constexpr struct NextFrameMark {
} NextFrame;
inline constexpr struct EndOfFrameMark {
} EndOfFrame;

template <class T>
concept RoutineInstruction = requires(T& wait) {
  { wait.ready() } -> std::convertible_to<bool>;
};
template <class T>
concept EngineWait = requires(T& wait) {
  { wait.keepWaiting() } -> std::convertible_to<bool>;
};

namespace detail {
template <RoutineInstruction T>
bool IsOver(T& wait) {
  return wait.ready();
}
template <EngineWait T>
  requires(!RoutineInstruction<T>)
bool IsOver(T& wait) {
  return !wait.keepWaiting();
}

template <class T>
concept Waitable = RoutineInstruction<T> || EngineWait<T>;
template <class T>
concept PointsAtWaitable = requires(const T& pointer) { bool(pointer), IsOver(*pointer); };
template <class T>
constexpr auto KindOfWait =
    RoutineInstruction<T> ? RoutineWait::Kind::instruction : RoutineWait::Kind::engineWait;
}  // namespace detail

// A function that runs in steps, over many frames, and says after each step what it waits for:
//
//   Routine SplashScreen::ShowCancel() {
//     co_yield GameSeconds(3);              // any object with `ready` or `keepWaiting`, or a pointer to one
//     while (!_loaded) co_yield NextFrame;
//     co_yield FadeIn(_cancel);             // another routine, to its end
//   }
//
// The body runs only inside Step. It outlives the call that made it, so parameters are taken by value, and a
// capturing lambda can't be a routine. A yielded variable must exist until the routine goes on, unless it is
// a shared pointer or a Ref.
class [[nodiscard]] Routine {
 public:
  struct promise_type;

  Routine() = default;  // an empty routine, which has ended
  Routine(Routine&& other) noexcept : _frame(std::exchange(other._frame, nullptr)) {}
  Routine& operator=(Routine other) noexcept {
    std::swap(_frame, other._frame);
    return *this;
  }
  // Ends the body where it waits. If the body itself destroys this object, the body still runs to its next
  // yield.
  ~Routine();

  // Runs the body to its next yield, even if the current wait isn't over. Returns false if the body has
  // ended. An error ends the body, and is raised here. The body may destroy this Routine.
  bool Step();
  bool ended() const;
  // What the routine has been waiting for since the last step.
  const RoutineWait& wait() const;
  // Hands over the routine that the body has yielded. The caller has to run it.
  Routine TakeChild();

 private:
  using Frame = std::coroutine_handle<promise_type>;
  explicit Routine(Frame frame) : _frame(frame) {}

  Frame _frame;
};

struct Routine::promise_type {
  RoutineWait wait;
  Routine child;
  std::exception_ptr error;
  bool running = false, dropped = false;

  Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  std::suspend_always final_suspend() noexcept { return {}; }
  void return_void() {}
  void unhandled_exception() { error = std::current_exception(); }
  // A routine can't use co_await; only tasks can.
  template <class T>
  void await_transform(T&&) = delete;

  std::suspend_always yield_value(NextFrameMark) { return WaitFor({}); }
  std::suspend_always yield_value(EndOfFrameMark) { return WaitFor({RoutineWait::Kind::endOfFrame}); }
  std::suspend_always yield_value(Routine routine) {
    child = std::move(routine);
    return WaitFor({RoutineWait::Kind::routine});
  }
  // `object` may be a temporary: it exists until the body continues.
  template <detail::Waitable T>
  std::suspend_always yield_value(T&& object) {
    return WaitFor({detail::KindOfWait<T>, (void*)&object, [](void* object) {
                      return detail::IsOver(*static_cast<std::remove_reference_t<T>*>(object));
                    }});
  }
  // Waits for the object, and keeps the pointer until then. With a null pointer, the wait is over at once.
  template <detail::PointsAtWaitable Pointer>
  auto yield_value(Pointer pointer) {
    struct Keeping : std::suspend_always {
      explicit Keeping(Pointer pointer) : pointer(std::move(pointer)) {}
      void await_suspend(Frame frame) noexcept {
        frame.promise().WaitFor({detail::KindOfWait<decltype(*pointer)>, &pointer, [](void* kept) {
                                   const Pointer& pointer = *static_cast<Pointer*>(kept);
                                   return !pointer || detail::IsOver(*pointer);
                                 }});
      }
      Pointer pointer;
    };
    return Keeping(std::move(pointer));
  }

 private:
  std::suspend_always WaitFor(RoutineWait next) {
    wait = next;
    return {};
  }
};

}  // namespace base
