#pragma once

#include <memory>

#include "engine/motion/Ease.h"
#include "libs/base/Delegate.h"

namespace engine {

namespace detail {
class Motion;
class SequenceMotion;
}  // namespace detail

// How a tween repeats: with `restart`, each loop begins at the start value. With `yoyo`, every second loop
// plays backward. With `incremental`, each loop begins at the value where the previous one ended.
ENUM(LoopType, uint8_t, restart, yoyo, incremental)

inline constexpr int Endless = -1;

// A change over time, for example of a position or a colour, or a whole sequence of changes. The functions in
// Tweens.h make tweens:
//
//   TweenScale(_card, 1.2f, 0.3f).SetEase(Ease::outBack).OnComplete(this, &CardView::Open);
//
// A tween starts by itself in the next FramePhase::tweens, so there is time to set it up or to pause it. When
// the object that the tween changes is destroyed, the tween ends without callbacks.
//
// This class is only a handle: all copies of a handle control the same tween. After the tween's end, the
// functions below do nothing, unless SetKept was called. Callbacks may pause or kill the tween, or destroy
// the object that it changes.
class Tween {
 public:
  Tween() = default;  // refers to no tween
  explicit operator bool() const { return isActive(); }
  bool operator==(const Tween&) const = default;

  // ---- state
  bool isActive() const;  // false after the tween's end, unless SetKept was called
  bool isPlaying() const;
  bool isComplete() const;  // whether the tween has reached its end; always false if SetKept wasn't called
  // Seconds from start to end, with all loops but without the delay. Infinite for an endless tween.
  float duration() const;

  // ---- control. These functions do nothing if the tween is a step of a sequence.
  void Play();  // continues after Pause
  void Pause();
  void PlayForward();
  // Plays back to the start, and pauses there without calling OnComplete. After the tween's end, this only
  // works if SetKept was called.
  void PlayBackward();
  // Plays the tween from its start, and shows the first values at once. If `withDelay` is false, the tween
  // doesn't wait for its delay (SetDelay) again.
  void Restart(bool withDelay = true);
  // Moves the tween to its end at once, and calls the OnComplete callback before this function returns. The
  // callbacks among the steps of a sequence are only called if `withCallbacksInside` is true. Does nothing if
  // the tween is endless.
  void Complete(bool withCallbacksInside = false);
  // Stops the tween where it is, without callbacks.
  void Kill();

  // ---- settings; set them before the tween starts
  Tween& SetEase(Easing easing);   // the default is outQuad, but linear for sequences
  Tween& SetDelay(float seconds);  // the tween waits before its first loop, not between loops
  Tween& SetLoops(int count, LoopType type = LoopType::restart);
  Tween& SetUnscaled();  // the tween ignores Clock::timeScale
  Tween& SetKept();      // the tween can be played again after its end, as long as a handle to it exists
  // When `owner` is destroyed, the tween ends without callbacks. Call this if a callback is a lambda that
  // uses `owner`.
  Tween& EndWith(const Tracked* owner);

  // ---- callbacks. Each function takes a lambda, or an object and its member function. A tween has only one
  // callback of each kind: a second OnStart replaces the first.
  template <class... Callback>
  Tween& OnStart(Callback... callback) {
    return SetCallback(Moment::start, Delegate<>(std::move(callback)...));
  }
  template <class... Callback>
  Tween& OnUpdate(Callback... callback) {
    return SetCallback(Moment::update, Delegate<>(std::move(callback)...));
  }
  template <class... Callback>
  Tween& OnComplete(Callback... callback) {
    return SetCallback(Moment::complete, Delegate<>(std::move(callback)...));
  }

 protected:
  friend class Sequence;
  enum class Moment : uint8_t { start, update, complete };

  explicit Tween(std::shared_ptr<detail::Motion> motion) : _motion(std::move(motion)) {}
  Tween& SetCallback(Moment moment, Delegate<> callback);
  // Returns the tween that this handle controls. Null if the tween no longer exists, or if it is a step of a
  // sequence: only the sequence controls its steps.
  detail::Motion* Own() const;
  void Head(bool backward);

  std::shared_ptr<detail::Motion> _motion;
};

// Makes the setters of derived tweens return their own type.
template <class Self>
class TweenKind : public Tween {
 public:
  Self& SetEase(Easing easing) { return As(Tween::SetEase(std::move(easing))); }
  Self& SetDelay(float seconds) { return As(Tween::SetDelay(seconds)); }
  Self& SetLoops(int count, LoopType type = LoopType::restart) { return As(Tween::SetLoops(count, type)); }
  Self& SetUnscaled() { return As(Tween::SetUnscaled()); }
  Self& SetKept() { return As(Tween::SetKept()); }
  Self& EndWith(const Tracked* owner) { return As(Tween::EndWith(owner)); }
  template <class... Callback>
  Self& OnStart(Callback... callback) {
    return As(Tween::OnStart(std::move(callback)...));
  }
  template <class... Callback>
  Self& OnUpdate(Callback... callback) {
    return As(Tween::OnUpdate(std::move(callback)...));
  }
  template <class... Callback>
  Self& OnComplete(Callback... callback) {
    return As(Tween::OnComplete(std::move(callback)...));
  }

 protected:
  using Tween::Tween;

 private:
  Self& As(Tween&) { return static_cast<Self&>(*this); }
};

// Plays tweens, pauses and callbacks in a fixed order. When the sequence's owner is destroyed, the sequence
// ends without callbacks.
//
//   _show = Sequence(this)
//               .Append(TweenAlpha(_group, 1, 0.2f).From(0))
//               .Join(TweenScale(_card, 1, 0.2f).From(0.5f))       // together with the step before
//               .AppendInterval(0.5f)
//               .Append([this] { _button->SetActive(true); });
//
// If several steps are due in one long frame, they still happen in the right order. If the object that a step
// changes is destroyed, the sequence skips this step.
class Sequence : public TweenKind<Sequence> {
 public:
  Sequence() = default;  // refers to no sequence
  explicit Sequence(const Tracked* owner);

  // Adds a step that starts when all steps so far have ended.
  Sequence& Append(const Tween& step);
  Sequence& Append(Delegate<> callback);
  Sequence& AppendInterval(float seconds);
  // Starts the step together with the step that was added last.
  Sequence& Join(const Tween& step);
  // Starts the step this number of seconds after the start of the sequence.
  Sequence& Insert(float seconds, const Tween& step);
  Sequence& Insert(float seconds, Delegate<> callback);
  // Adds a pause at the start of the sequence, so that all steps so far start later. If Join is called next,
  // its step starts together with the pause.
  Sequence& PrependInterval(float seconds);

 private:
  detail::SequenceMotion& steps() const;
  Sequence& Add(double start, const Tween& step);
};

// Ends all tweens that change `thing`, for example a transform or a picture, and all tweens whose owner is
// `thing` (Tween::EndWith). Their callbacks aren't called. If such a tween is a step of a sequence, the
// sequence continues without this step.
void KillTweensOf(const AliveFlag& thing);
template <class Pointer>
void KillTweensOf(const Pointer& thing) {
  if (thing) KillTweensOf(thing->life());
}

}  // namespace engine
