#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Collects the many short movements of one owner, so that they can be ended together.
class TweenAnimationWatcher : public Tracked {
 public:
  // The sequence also ends with the watcher.
  Sequence NewSequence() { return RegisterTween(Sequence(this)); }
  // A sequence that ends with its owner, and is watched if there is a watcher.
  static Sequence Watched(const Tracked* owner, const Ref<TweenAnimationWatcher>& watcher) {
    return watcher ? watcher->RegisterTween(Sequence(owner)) : Sequence(owner);
  }
  template <std::derived_from<Tween> Kind>
  Kind RegisterTween(Kind tween) {
    std::erase_if(_tweens, [](const Tween& known) { return !known.isActive(); });
    _tweens.push_back(tween);
    return tween;
  }
  // The tweens stop where they are, and call nothing.
  void KillAll() {
    for (Tween& tween : std::exchange(_tweens, {})) tween.Kill();
  }

 private:
  std::vector<Tween> _tweens;
};

}  // namespace gui
