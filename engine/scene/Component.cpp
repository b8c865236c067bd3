/*
 * Forwards a component's requests to its object or to the scheduler.
 */
#include "engine/scene/Component.h"

#include "engine/scene/ComponentScheduler.h"
#include "engine/scene/SceneObject.h"

namespace engine {

Transform& Component::transform() const { return _object->transform(); }

void Component::SetEnabled(bool enabled) {
  if (_enabled == enabled) return;
  _enabled = enabled;
  // Refresh works out the new state from the flag, so the flag must be set first.
  TheComponentScheduler().Refresh(*this);
}

void Component::Remove() { TheComponentScheduler().DestroyLater(*this); }
void Component::RemoveNow() { TheComponentScheduler().DestroyNow(*this); }

}  // namespace engine
