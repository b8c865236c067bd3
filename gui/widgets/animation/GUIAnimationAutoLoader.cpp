/*
 * Whenever `_delayInit` seconds of session ticks have gone by, starts the GUIAnimationSetter of
 * each direct child again, one slightly after another.
 */
#include "gui/widgets/animation/GUIAnimationAutoLoader.h"

#include "core/container/LazyInjection.h"
#include "core/loop/IHomeThreadHelper.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Clock.h"

namespace gui {

void GUIAnimationAutoLoader::Enabled() {
  _ticks = LazyInjection<IHomeThreadHelper>()->OnSessionTick.Add([this] { OnSessionTick(); });
}

void GUIAnimationAutoLoader::OnSessionTick() {
  _waitTime += TheClock().deltaTime();
  if (_waitTime < _delayInit) return;
  _waitTime = 0;
  int played = 0;
  for (const Ref<SceneObject>& child : object().children()) {
    Ref<GUIAnimationSetter> setter = child ? child->Get<GUIAnimationSetter>() : nullptr;
    if (!setter) continue;
    // Counts only the children that have a setter, so the others leave no gap: by default the
    // delays are 0, 0.2, 0.4 seconds.
    setter->extraDelay = _delayPlay * float(played++);
    setter->Init();
  }
}

}  // namespace gui
