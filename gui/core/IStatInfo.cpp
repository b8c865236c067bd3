#include "gui/core/IStatInfo.h"

#include "engine/scene/SceneObject.h"

namespace gui {

UIStatInfo FullStatInfo(const SceneObject& control, UIStatInfo own) {
  std::string way = control.name();
  for (Ref<SceneObject> above = control.parent(); above && own.rootName.empty(); above = above->parent()) {
    for (Component* component : above->componentList())
      if (auto* window = dynamic_cast<IStatInfo*>(component); window && window->statInfo().statSend) {
        own.statSend = true;
        own.rootName = window->statInfo().statName.empty() ? window->itemName() : window->statInfo().statName;
      }
    if (own.rootName.empty()) way = above->name() + "/" + way;
  }
  if (own.statName.empty()) own.statName = way;
  own.statSend &= !own.rootName.empty();
  return own;
}

}  // namespace gui
