#pragma once

#include <memory>

#include "engine/motion/ValueTween.h"

// The internals of tweens. Code that makes or holds a tween needs only Tweens.h.
namespace engine::detail {

// The movement behind a tween: its timeline (the delay, then the loops) and how far it has come.
class Motion {
 public:
  // One step along the timeline, made by a frame or by Complete. Callbacks during the step may pause the
  // tween or move it to another time.
  struct Run {
    const Motion& root;
    uint32_t revision;
    bool completing, callbacksInside;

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
  // Moves on by the time of one frame.
  void Advance(double seconds);
  // Goes back to the start and shows the first values, without callbacks.
  void Rewind();

  // ---- overridden by the kinds of tweens
  virtual void Begin() {}
  // Shows the state at `part` of a loop, from 0 to 1. Returns false when a callback has interrupted the step,
  // for example by pausing the tween.
  virtual bool Show(int64_t loop, double part, const Run& run) = 0;
  virtual void ShowStart() = 0;
  // Called when the direction changes, and for steps of a sequence also when a new loop begins.
  virtual void Turn() {}
  // Called for LoopType::incremental, where each loop starts from the end of the one before.
  virtual void MoveOn(double loops) {}
  virtual void KillStepsOf(const AliveFlag& thing) {}
  // Drops the callbacks and everything that they hold.
  virtual void Release();

  Easing easing;
  double length = 0;  // of one loop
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
  int64_t playedIn = 0;   // the frame in which it was started, whose duration doesn't count
};

// Calls the callback and logs its errors. The callback may replace itself meanwhile.
void Call(const Delegate<>& callback);

// Moves a property from one value to another.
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

// Runs the motion from the next tween step on.
void Start(std::shared_ptr<Motion> motion);

}  // namespace engine::detail
