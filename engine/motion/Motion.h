#pragma once

#include <memory>

#include "engine/motion/ValueTween.h"

// The internals of tweens. Code that only uses tweens includes Tweens.h instead.
namespace engine::detail {

// The tween that a Tween handle refers to. Its timeline is the delay, then the loops.
class Motion {
 public:
  // One move along the timeline, in a new frame or by Tween::Complete. A callback may interrupt it by pausing
  // the tween (isPaused), or by killing it or moving it elsewhere (isOvertaken).
  struct Run {
    const Motion& root;
    uint32_t revision;
    bool completing, callbacksInside;  // see Tween::Complete

    bool isOvertaken() const { return root.isGone() || root.revision != revision; }
    bool isPaused() const { return !completing && !root.playing; }
  };

  virtual ~Motion() = default;

  double end() const;
  // Whether the tween was killed, or its target or owner is destroyed.
  bool isGone() const { return dead || (target && !target.alive()) || (owner && !owner.alive()); }

  // Moves to another time. Returns false when a callback has interrupted the move, for example by pausing the
  // tween.
  bool MoveTo(double newTime, const Run& run);
  // Moves by the duration of one frame, in the tween's direction.
  void Advance(double seconds);
  // Goes back to the start and shows the first values, without callbacks.
  void Rewind();

  // ---- functions that derived classes override
  virtual void Begin() {}
  // Shows the values at `part` of this loop, from 0 to 1. Returns false if a callback interrupts it.
  virtual bool Show(int64_t loop, double part, const Run& run) = 0;
  virtual void ShowStart() = 0;
  // Called when the direction changes, and for a sequence and its steps also when a new loop begins.
  virtual void Turn() {}
  // Adds `loops` times the difference between the end value and the start value to both. Sequences need this
  // for LoopType::incremental.
  virtual void MoveOn(double loops) {}
  virtual void KillStepsOf(const AliveFlag& thing) {}
  // Ends the tween and destroys its callbacks.
  virtual void Release();

  Easing easing;
  double length = 0;  // seconds of one loop
  double delay = 0;
  int loops = 1;
  LoopType loopType = LoopType::restart;
  bool unscaled = false, kept = false;
  AliveFlag target, owner;
  Delegate<> onStart, onUpdate, onComplete;

  double time = 0;
  bool isStep = false;  // whether a sequence runs this motion as one of its steps
  bool playing = true, backward = false;
  bool begun = false, complete = false, dead = false;
  uint32_t revision = 0;  // counts the commands that change the time or direction
  int64_t playedIn = 0;   // the frame of the start; the tween advances only in later ones
};

// Calls the callback and logs its errors. The callback may replace itself meanwhile.
void Call(const Delegate<>& callback);

// Changes a property over time from one value to another.
class ValueMotion : public Motion {
 public:
  ValueMotion(Property property, const Numbers& to, float seconds, int part);
  void StartFrom(const Numbers& value);

  void Begin() override;
  bool Show(int64_t loop, double part, const Run& run) override;
  void ShowStart() override { Set(At(0)); }
  void MoveOn(double loops) override;
  void Release() override;

 protected:
  virtual Numbers At(double progress) const;
  Numbers Spread(const Numbers& value) const;
  void Set(Numbers value);

  Property _property;
  int _part;
  bool _fromGiven = false;
  Numbers _from{}, _to;
};

// The motion starts in the next FramePhase::tweens.
void Start(std::shared_ptr<Motion> motion);

}  // namespace engine::detail
