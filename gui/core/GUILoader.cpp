/*
 * Loads UI templates by name and returns copies of them under a parent. LoadUI goes through both
 * Load methods, which turn the type into a path and copy the asset, and then looks for the view's
 * component in the copy. Failures are logged and give an empty Ref, so callers have to check the
 * result.
 */
#include "gui/core/GUILoader.h"

#include "engine/assets/Assets.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace gui {
namespace {

constexpr std::string_view LogTag = "GUILoader";

}  // namespace

Ref<Component> GUILoader::LoadUI(ViewClass view, std::string_view uiName, Ref<SceneObject> parent,
                                 UIType type) {
  if (uiName.empty()) uiName = view.name;
  if (type == UIType::Dialog && !parent) parent = GUICanvasGlobalContainer::windowsContainer();
  Ref<SceneObject> loaded = Load(uiName, type, parent);
  if (!loaded) {
    CustomLog::log().LogErrorFormat(LogTag, "Can not load {0}", uiName);
    return {};
  }
  Ref<Component> component = view.find(*loaded);
  if (!component)
    CustomLog::log().LogErrorFormat(LogTag, "Can not get component: {0} for: {1}", view.name, uiName);
  return component;
}

Ref<SceneObject> GUILoader::Load(std::string_view uiName, UIType type, const Ref<SceneObject>& parent) {
  Ref<SceneObject> loaded = Load(uiName, PathForType(type), parent);
  // Widgets are left active. Other types are switched off, so a dialog can get its listeners
  // before it is shown.
  if (loaded && type != UIType::Widget) loaded->SetActive(false);
  return loaded;
}

Ref<SceneObject> GUILoader::Load(std::string_view uiName, std::string_view path,
                                 const Ref<SceneObject>& parent) {
  bool hasSeparator = path.ends_with('/') || path.ends_with('\\');
  // The path "GUI/Craft" and the name "Tab" give "GUI/Craft/Tab", with or without a slash after
  // "Craft".
  std::string fullPath = Format("{0}{1}{2}", path, hasSeparator ? "" : "/", uiName);
  Ref<SceneObject> original = FindAsset<SceneObject>(fullPath);
  if (!original) {
    CustomLog::log().LogErrorFormat(LogTag, "resource at path '{0}' is missing!", fullPath);
    return {};
  }
  Ref<SceneObject> copy = original->Copy(parent);
  if (copy) copy->SetName(std::string(uiName));
  return copy;
}

}  // namespace gui
