/*
 * Looks up windows and scene objects by name, where a template's name first goes through the
 * screen mode manager to get the variant in use. A template's copy must also pass IsShown, which
 * rejects objects in windows that are not shown or are closing.
 */
#include "gui/goals/ScriptNames.h"

#include "core/container/LazyInjection.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/canvas/IUIScreenModeManager.h"

namespace goals_gui {

std::string TemplateName(std::string_view id) {
  return LazyInjection<IUIScreenModeManager>()->GetTemplateName(id);
}

bool IsCurrentWindow(std::string_view id) {
  Ref<IGUIDialog> window = LazyInjection<IGUIManager>()->currentWindow();
  return window && window->name() == TemplateName(id);
}

Ref<SceneObject> FindTemplateCopy(const Ref<SceneObject>& layer, std::string_view id) {
  if (!layer) return {};
  std::string name = TemplateName(id);
  // Only direct children are compared, and a hidden copy is passed over in favour of a later
  // visible one.
  for (SceneObject* child : layer->childList())
    if (child->name() == name && IsShown(child)) return child;
  return {};
}

Ref<SceneObject> FindActive(const Ref<SceneObject>& root, std::string_view name) {
  if (!root || !root->isActiveInHierarchy()) return {};
  if (root->name() == name) return root;
  // The search goes depth first, so a match deep inside the first child wins over the second child
  // itself.
  for (SceneObject* child : root->childList())
    if (Ref<SceneObject> found = FindActive(child, name)) return found;
  return {};
}

bool IsShown(const Ref<SceneObject>& object) {
  if (!object || !object->isActiveInHierarchy()) return false;
  Ref<GUIDialog> window = object->GetInParents<GUIDialog>();
  return !window || (window->isShowed() && !window->isClosing());
}

}  // namespace goals_gui
