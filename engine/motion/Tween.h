#pragma once

#include <memory>

#include "engine/motion/Ease.h"
#include "libs/base/Delegate.h"

namespace engine {

namespace detail {
class Motion;
class SequenceMotion;
}  // namespace detail

// `restart` begins each loop at the start value, `yoyo` plays every second one backward, and `incremental`
// begins each where the previous one ended.
ENUM(LoopType, uint8_t, restart, yoyo, incremental)

inline constexpr int Endless = -1;

// A change over time, for example of a position, or a sequence of changes. Tweens.h makes them:
//
//   TweenScale(_card, 1.2f, 0.3f).SetEase(Ease::outBack).OnComplete(this, &CardView::Open);
//
// A tween starts by itself in the next FramePhase::tweens, so there is time to set it up or to pause it. When
// the object that the tween changes is destroyed, the tween ends without callbacks.
//
// This class is a handle: all copies control the same tween. After its end they do nothing, unless SetKept
// was called. Callbacks may pause or kill the tween, or destroy the object that it changes.
class Tween {
 public:
  Tween() = default;  // refers to no tween
  explicit operator bool() const { return isActive(); }
  bool operator==(const Tween&) const = default;

  // ---- state
  bool isActive() const;  // false after the tween's end, unless SetKept was called
  bool isPlaying() const;
  bool isComplete() const;  // whether it has reached its end; false without SetKept
  // Seconds from start to end, with all loops but without the delay. Infinite for an endless tween.
  float duration() const;

  // ---- control. These do nothing for a step of a sequence.
  void Play();  // continues after Pause
  void Pause();
  void PlayForward();
  // Plays back to the start, and pauses there without calling OnComplete.
  void PlayBackward();
  // Plays the tween from its start, and shows the first values at once. `withDelay` says whether it waits for
  // its delay again.
  void Restart(bool withDelay = true);
  // Moves the tween to its end and calls OnComplete before this returns. The callbacks among a sequence's
  // steps are only called if `withCallbacksInside` is true. Does nothing if the tween is endless.
  void Complete(bool withCallbacksInside = false);
  // Stops the tween where it is, without callbacks.
  void Kill();

  // ---- settings; set them before the tween starts
  Tween& SetEase(Easing easing);   // the default is outQuad, but linear for sequences
  Tween& SetDelay(float seconds);  // waits only before the first loop
  Tween& SetLoops(int count, LoopType type = LoopType::restart);
  Tween& SetUnscaled();  // the tween ignores Clock::timeScale
  Tween& SetKept();      // the tween can be played again after its end, as long as a handle to it exists
  // When `owner` is destroyed, the tween ends without callbacks. Call this if a callback is a lambda that
  // uses `owner`.
  Tween& EndWith(const Tracked* owner);

  // ---- callbacks. Each function takes a lambda, or an object and its member function. A second OnStart
  // replaces the first, and likewise for the other callbacks.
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
  // Null if the tween no longer exists, or is a step of a sequence.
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
// Even in a long frame, the steps happen in the right order. A step whose object is destroyed is skipped.
class Sequence : public TweenKind<Sequence> {
 public:
  Sequence() = default;  // refers to no sequence
  explicit Sequence(const Tracked* owner);

  // Adds the step after all steps so far.
  Sequence& Append(const Tween& step);
  Sequence& Append(Delegate<> callback);
  Sequence& AppendInterval(float seconds);
  // Starts the step together with the step that was added last.
  Sequence& Join(const Tween& step);
  // Starts the step `seconds` after the start of the sequence.
  Sequence& Insert(float seconds, const Tween& step);
  Sequence& Insert(float seconds, Delegate<> callback);
  // Adds a pause before all steps so far. If Join is called next, its step starts together with the pause.
  Sequence& PrependInterval(float seconds);

 private:
  detail::SequenceMotion& steps() const;
  Sequence& Add(double start, const Tween& step);
};

// Ends all tweens that change `thing` (a transform, a picture) or belong to it (Tween::EndWith), without
// callbacks. Sequences continue without such steps.
void KillTweensOf(const AliveFlag& thing);
template <class Pointer>
void KillTweensOf(const Pointer& thing) {
  if (thing) KillTweensOf(thing->life());
}

}  // namespace engine
