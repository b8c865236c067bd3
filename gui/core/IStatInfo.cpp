#include "gui/core/IStatInfo.h"

#include "engine/scene/SceneObject.h"

namespace gui {

UIStatInfo FullStatInfo(const SceneObject& control, UIStatInfo own) {
  if (own.statName.empty()) own.statName = control.name();
  if (!own.rootName.empty()) return own;
  own.rootName = control.root()->name();
  for (Ref<SceneObject> above = control.parent(); above; above = above->parent())
    for (Component* component : above->componentList())
      // Buttons, tabs and lists are IStatInfos, too. The window contains them, so the loop finds it last.
      if (auto* window = dynamic_cast<IStatInfo*>(component))
        own.rootName = window->statInfo().statName.empty() ? window->itemName() : window->statInfo().statName;
  return own;
}

}  // namespace gui
