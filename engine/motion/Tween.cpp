/*
 * Advances playing tweens once per frame and implements the handles that control them.
 * detail::Start puts a motion into a shared list, which Step walks in the tweens phase. Tidy then
 * removes motions that have ended, became steps of a sequence or can no longer be reached. Handles
 * and list share the Motion, so Pause and Kill just set a flag that Step and Tidy act on, while
 * Complete moves the motion before it returns.
 */
#include "engine/motion/Tween.h"

#include <algorithm>
#include <vector>

#include "engine/motion/Motion.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

using detail::Motion;

namespace {

// All tweens, except the steps of sequences.
class Tweens : public Tracked {
 public:
  Tweens() { TheFrameLoop().at(FramePhase::tweens).Add(this, &Tweens::Step); }
  ~Tweens() {
    for (const std::shared_ptr<Motion>& motion : _motions) motion->Release();
  }

  void Add(std::shared_ptr<Motion> motion) { _motions.push_back(std::move(motion)); }

  void Kill(const AliveFlag& thing) {
    for (const std::shared_ptr<Motion>& motion : _motions) {
      // Marks the motion without erasing it, so a callback that kills tweens leaves the list
      // intact while Step walks it.
      if (motion->target == thing || motion->owner == thing) motion->dead = true;
      motion->KillStepsOf(thing);
    }
  }

 private:
  void Step() {
    const Clock& clock = TheClock();
    size_t count = _motions.size();  // tweens that are made during this loop wait for the next frame
    for (size_t i = 0; i < count; ++i) {
      // A callback may add tweens and make the vector reallocate, so the loop uses indices and
      // refers to the Motion, which stays in place.
      Motion& motion = *_motions[i];
      if (!motion.playing || motion.isStep || motion.isGone()) continue;
      // A tween started or played earlier in this frame advances by 0, because the frame's time
      // passed before that. If it is played after this phase, the next frame counts in full.
      bool justPlayed = motion.playedIn == clock.frame();
      motion.Advance(justPlayed ? 0 : motion.unscaled ? clock.unscaledDeltaTime() : clock.deltaTime());
    }
    Tidy();
  }

  void Tidy() {
    // Destroyed after the loop, because their destructors may start new tweens.
    std::vector<std::shared_ptr<Motion>> ended;
    std::erase_if(_motions, [&](const std::shared_ptr<Motion>& motion) {
      // A count of 1 means that just this list holds the motion. Paused with no handle left, it
      // could never be played again.
      bool unreachable = !motion->playing && motion.use_count() == 1;
      if (!motion->isStep && !motion->isGone() && !unreachable) return false;
      ended.push_back(motion);
      return true;
    });
    // Steps are still in use by their sequence, so they leave the list unreleased.
    for (const std::shared_ptr<Motion>& motion : ended)
      if (!motion->isStep) motion->Release();
  }

  std::vector<std::shared_ptr<Motion>> _motions;
};

}  // namespace

void detail::Start(std::shared_ptr<Motion> motion) {
  motion->playedIn = TheClock().frame();
  ResettableSingleton<Tweens>().Add(std::move(motion));
}

void KillTweensOf(const AliveFlag& thing) {
  if (thing) ResettableSingleton<Tweens>().Kill(thing);
}

// ---- state

Motion* Tween::Own() const {
  return _motion && !_motion->isStep && !_motion->isGone() ? _motion.get() : nullptr;
}

bool Tween::isActive() const { return _motion && !_motion->isGone(); }
bool Tween::isPlaying() const { return isActive() && _motion->playing; }
bool Tween::isComplete() const { return isActive() && _motion->complete; }
float Tween::duration() const { return _motion ? float(_motion->end() - _motion->delay) : 0; }

// ---- control

void Tween::Play() {
  Motion* motion = Own();
  if (!motion || motion->playing || motion->complete) return;
  motion->playing = true;
  motion->playedIn = TheClock().frame();
}

void Tween::Pause() {
  if (Motion* motion = Own()) motion->playing = false;
}

void Tween::PlayForward() { Head(false); }
void Tween::PlayBackward() { Head(true); }

void Tween::Head(bool backward) {
  Motion* motion = Own();
  if (!motion) return;
  if (motion->backward != backward) {
    ++motion->revision;
    motion->backward = backward;
    motion->Turn();
  }
  // Play refuses a complete tween, so the flag must go before a finished one can run back. Forward
  // it stays set, and PlayForward at the end does nothing.
  if (backward) motion->complete = false;
  Play();
}

void Tween::Restart(bool withDelay) {
  Motion* motion = Own();
  if (!motion) return;
  ++motion->revision;
  motion->backward = false;
  motion->Rewind();
  // Time counts from the start of the delay: with a delay of 0.5, starting at 0.5 skips the wait.
  motion->time = withDelay ? 0 : motion->delay;
  motion->playing = false;
  Play();
}

void Tween::Complete(bool withCallbacksInside) {
  std::shared_ptr<Motion> motion = _motion;  // a copy, because a callback may destroy this Tween
  if (!Own() || motion->complete || motion->loops == Endless) return;
  ++motion->revision;
  motion->backward = false;
  motion->MoveTo(motion->end(), {*motion, motion->revision, true, withCallbacksInside});
}

void Tween::Kill() {
  if (Motion* motion = Own()) motion->dead = true;
}

// ---- settings

Tween& Tween::SetEase(Easing easing) {
  if (_motion) _motion->easing = std::move(easing);
  return *this;
}

Tween& Tween::SetDelay(float seconds) {
  if (_motion) _motion->delay = std::max(0.0f, seconds);
  return *this;
}

Tween& Tween::SetLoops(int count, LoopType type) {
  if (!_motion) return *this;
  // Any negative count is endless, and 0 plays once like 1.
  _motion->loops = count < 0 ? Endless : std::max(count, 1);
  _motion->loopType = type;
  return *this;
}

Tween& Tween::SetUnscaled() {
  if (_motion) _motion->unscaled = true;
  return *this;
}

Tween& Tween::SetKept() {
  if (_motion) _motion->kept = true;
  return *this;
}

Tween& Tween::EndWith(const Tracked* owner) {
  if (_motion) _motion->owner = owner ? owner->life() : AliveFlag();
  return *this;
}

Tween& Tween::SetCallback(Moment moment, Delegate<> callback) {
  if (!_motion) return *this;
  Delegate<>& place = moment == Moment::start    ? _motion->onStart
                      : moment == Moment::update ? _motion->onUpdate
                                                 : _motion->onComplete;
  place = std::move(callback);
  return *this;
}

}  // namespace engine
