#include "core/input/ClickObjectSystem.h"

#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"

namespace core {

bool ClickObjectSystem::IsPointerOverSceneObject() const {
  const std::vector<Touch>& touches = TheInput().touches();
  return !touches.empty() && EventSystem::current()->IsPointerOver(touches[0].fingerId);
}

}  // namespace core
