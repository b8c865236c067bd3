#pragma once

#include <memory>

#include "engine/motion/ValueTween.h"

// The inner parts of tweens. Code that makes or holds a tween needs only Tweens.h.
namespace engine::detail {

// The movement behind a tween: a stretch of time, first its delay, then its loops, and a place on it.
class Motion {
 public:
  // One step along that stretch, taken by a frame or by Complete. Callbacks on the way may send the tween
  // elsewhere, or pause it.
  struct Run {
    const Motion& root;
    uint32_t revision;
    bool completing, callbacksInside;

    bool isOvertaken() const { return root.isGone() || root.revision != revision; }
    bool isPaused() const { return !completing && !root.playing; }
  };

  virtual ~Motion() = default;

  double end() const;
  // Whether it was killed, or what it moves or belongs to is gone.
  bool isGone() const { return dead || (target && !target.alive()) || (owner && !owner.alive()); }

  // Moves to another time. False when a callback on the way has prevented that.
  bool MoveTo(double newTime, const Run& run);
  // Moves on by the time of one frame.
  void Advance(double seconds);
  // Goes back to the start and shows the first values, without calling anybody.
  void Rewind();

  // ---- overridden by its kinds
  virtual void Begin() {}
  // Shows `part` of a loop, from 0 to 1. False when a callback has prevented that.
  virtual bool Show(int64_t loop, double part, const Run& run) = 0;
  virtual void ShowStart() = 0;
  // Called when it begins to go the other way.
  virtual void Turn() {}
  // Called when it starts again from where it ended.
  virtual void MoveOn(double loops) {}
  virtual void KillStepsOf(const AliveFlag& thing) {}
  // Drops its functions with all that they hold.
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
  bool isStep = false;  // of a sequence, which runs it
  bool playing = true, backward = false;
  bool begun = false, complete = false, dead = false;
  uint32_t revision = 0;  // counts the commands that change its way
  int64_t playedIn = 0;   // the frame: what went before doesn't count
};

// Calls it guarded. The callback may replace itself.
void Call(const Delegate<>& callback);

// Leads a property from one value to another.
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
