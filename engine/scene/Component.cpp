#include "engine/scene/Component.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace engine {

Transform& Component::transform() const { return _object->transform(); }

void Component::SetEnabled(bool enabled) {
  if (_enabled == enabled) return;
  _enabled = enabled;
  TheWorld().Refresh(*this);
}

void Component::Remove() { TheWorld().DestroyLater(*this); }
void Component::RemoveNow() { TheWorld().DestroyNow(*this); }

}  // namespace engine
