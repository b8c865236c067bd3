#pragma once

#include <memory>

#include "engine/motion/Ease.h"
#include "libs/base/Delegate.h"

namespace engine {

namespace detail {
class Motion;
class SequenceMotion;
}  // namespace detail

// How a tween repeats: from its start again, backwards, or onwards from where it ended.
ENUM(LoopType, uint8_t, restart, yoyo, incremental)

inline constexpr int Endless = -1;

// A movement over time: a fade, a flight, a whole sequence of them. Tweens.h makes them:
//
//   TweenScale(_card, 1.2f, 0.3f).SetEase(Ease::outBack).OnComplete(this, &CardView::Open);
//
// A tween starts by itself in the next tween step, so there is time to set it up or to pause it. When the
// object that it moves is destroyed, the tween ends without callbacks.
//
// Tween is a reference: copies refer to the same movement, and do nothing after its end. Callbacks may pause
// or kill the tween, or destroy what it moves.
class Tween {
 public:
  Tween() = default;  // refers to no tween
  explicit operator bool() const { return isActive(); }
  bool operator==(const Tween&) const = default;

  // ---- state
  bool isActive() const;  // whether the tween runs, waits or pauses, or was kept
  bool isPlaying() const;
  bool isComplete() const;  // whether a kept tween (SetKept) has reached its end
  // Seconds from start to end, with all loops but without the delay. Infinite for an endless tween.
  float duration() const;

  // ---- control. These do nothing for a step of a sequence.
  void Play();  // continues where it paused
  void Pause();
  // For kept tweens: PlayForward plays towards the end, PlayBackward back to the start. At the start the
  // tween pauses without calling OnComplete.
  void PlayForward();
  void PlayBackward();
  // Plays the tween from its start, and shows the first values at once. `withDelay` says whether the tween
  // waits for its delay again.
  void Restart(bool withDelay = true);
  // Jumps to the end and calls OnComplete before this returns. Callbacks inside a sequence are called only if
  // `withCallbacksInside` is true. An endless tween simply runs on.
  void Complete(bool withCallbacksInside = false);
  // Stops the tween where it is, without callbacks.
  void Kill();

  // ---- settings; set them before the tween starts
  Tween& SetEase(Easing easing);   // by default outQuad, for sequences linear
  Tween& SetDelay(float seconds);  // once, before the first loop
  Tween& SetLoops(int count, LoopType type = LoopType::restart);
  Tween& SetUnscaled();  // runs on real frame time, whatever the time scale
  Tween& SetKept();      // can be played again after its end, as long as a Tween refers to it
  // Ends the tween together with this object, without callbacks. Use it for lambdas that need the object.
  Tween& EndWith(const Tracked* owner);

  // ---- callbacks, one of each kind: a new one replaces the old. Takes a lambda, or an object and its member
  // function.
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
  // Null when the tween is empty, has ended or is a step of a sequence.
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

// Tweens, pauses and callbacks in a fixed order. The sequence belongs to the object that builds it, and ends
// with that object.
//
//   _show = Sequence(this)
//               .Append(TweenAlpha(_group, 1, 0.2f).From(0))
//               .Join(TweenScale(_card, 1, 0.2f).From(0.5f))       // together with the step before
//               .AppendInterval(0.5f)
//               .Append([this] { _button->SetActive(true); });
//
// Even in a long frame everything happens in order. A step whose target is destroyed is skipped.
class Sequence : public TweenKind<Sequence> {
 public:
  Sequence() = default;  // refers to no sequence
  explicit Sequence(const Tracked* owner);

  // Adds the step after everything so far.
  Sequence& Append(const Tween& step);
  Sequence& Append(Delegate<> callback);
  Sequence& AppendInterval(float seconds);
  // Starts the step together with the one added last.
  Sequence& Join(const Tween& step);
  // Starts the step at a time of the sequence.
  Sequence& Insert(float seconds, const Tween& step);
  Sequence& Insert(float seconds, Delegate<> callback);
  // Adds a pause before everything so far. A step that is joined next starts together with this pause.
  Sequence& PrependInterval(float seconds);

 private:
  detail::SequenceMotion& steps() const;
  Sequence& Add(double start, const Tween& step);
};

// Ends every tween that moves this object (a transform, a picture) or belongs to it, without callbacks.
// Sequences go on without such steps.
void KillTweensOf(const AliveFlag& thing);
template <class Pointer>
void KillTweensOf(const Pointer& thing) {
  if (thing) KillTweensOf(thing->life());
}

}  // namespace engine
