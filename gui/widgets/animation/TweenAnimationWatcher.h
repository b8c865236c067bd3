#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Collects the tweens of one owner, so that they can be stopped together.
class TweenAnimationWatcher : public Tracked {
 public:
  // Creates a sequence that is stopped when this watcher is destroyed.
  Sequence NewSequence() { return RegisterTween(Sequence(this)); }
  // Creates a sequence that is stopped when `owner` is destroyed. If `watcher` isn't null, its KillAll also
  // stops the sequence.
  static Sequence Watched(const Tracked* owner, const Ref<TweenAnimationWatcher>& watcher) {
    return watcher ? watcher->RegisterTween(Sequence(owner)) : Sequence(owner);
  }
  template <std::derived_from<Tween> Kind>
  Kind RegisterTween(Kind tween) {
    std::erase_if(_tweens, [](const Tween& known) { return !known.isActive(); });
    _tweens.push_back(tween);
    return tween;
  }
  // Stops all tweens where they are, without any callbacks.
  void KillAll() {
    for (Tween& tween : std::exchange(_tweens, {})) tween.Kill();
  }

 private:
  std::vector<Tween> _tweens;
};

}  // namespace gui
