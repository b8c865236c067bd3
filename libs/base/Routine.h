#pragma once

#include <concepts>
#include <coroutine>
#include <cstdint>
#include <exception>
#include <type_traits>
#include <utility>

#include "libs/base/Namespaces.h"

namespace base {

// What a routine waits for until its next step.
struct RoutineWait {
  enum class Kind : uint8_t {
    nextFrame,
    endOfFrame,   // this frame's end, after it was drawn
    instruction,  // an object with `ready`
    engineWait,   // an object with `keepWaiting`
    routine       // another routine: see Routine::TakeChild
  };

  Kind kind = Kind::nextFrame;
  // Whether the instruction or engine wait is over. Calls foreign code, which may raise an error.
  bool over() const { return !isOver || isOver(object); }

  void* object = nullptr;
  bool (*isOver)(void* object) = nullptr;
};

// What a routine yields to go on in the next frame, or at the end of this one.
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
// The body runs only inside Step, which is called by its component or the home thread, for example. The body
// outlives the call that made it, so parameters are taken by value, and a capturing lambda can't be a
// routine. A yielded variable must exist until the routine goes on, unless it is a shared pointer or a Ref.
class [[nodiscard]] Routine {
 public:
  struct promise_type;

  Routine() = default;  // an empty routine, which has ended
  Routine(Routine&& other) noexcept : _frame(std::exchange(other._frame, nullptr)) {}
  Routine& operator=(Routine other) noexcept {
    std::swap(_frame, other._frame);
    return *this;
  }
  // Ends the body where it waits. If the body itself destroys this object, it still runs to its next yield.
  ~Routine();

  // For code that runs routines. Step runs the body to its next yield, even if its wait isn't over, and
  // returns false if the body has ended instead. An error ends the body, and is raised here. The body may
  // have destroyed this object.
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
  // Routines yield; awaiting belongs to tasks.
  template <class T>
  void await_transform(T&&) = delete;

  std::suspend_always yield_value(NextFrameMark) { return WaitFor({}); }
  std::suspend_always yield_value(EndOfFrameMark) { return WaitFor({RoutineWait::Kind::endOfFrame}); }
  std::suspend_always yield_value(Routine routine) {
    child = std::move(routine);
    return WaitFor({RoutineWait::Kind::routine});
  }
  // A temporary lives in the body's frame until the body goes on.
  template <detail::Waitable T>
  std::suspend_always yield_value(T&& object) {
    return WaitFor({detail::KindOfWait<T>, (void*)&object, [](void* object) {
                      return detail::IsOver(*static_cast<std::remove_reference_t<T>*>(object));
                    }});
  }
  // The pointer is kept until the wait is over. A null pointer waits for nothing.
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
