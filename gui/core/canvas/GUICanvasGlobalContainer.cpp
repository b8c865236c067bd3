/*
 * Keeps one window canvas across scenes and finds its layers by tag. Install copies the template,
 * Created records the copy as the root, and Layer then searches for a tag when it is first needed
 * and remembers the object. The component getters build on these lookups and pass an empty Ref
 * through.
 */
#include "gui/core/canvas/GUICanvasGlobalContainer.h"

#include <map>

#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "gui/core/canvas/UIBlocker.h"
#include "libs/base/ResettableSingleton.h"

namespace gui {
namespace {

struct KnownLayers {
  Ref<SceneObject> root;
  std::map<std::string_view, Ref<SceneObject>> byTag;
};

template <class T>
Ref<T> On(const Ref<SceneObject>& object) {
  return object ? object->Get<T>() : Ref<T>();
}

}  // namespace

void GUICanvasGlobalContainer::Install() {
  if (!root()) TheTemplates().Copy<GUICanvasGlobalContainer>("GUI/UICanvas")->object().KeepAcrossScenes();
}

void GUICanvasGlobalContainer::Created() { ResettableSingleton<KnownLayers>().root = &object(); }

Ref<SceneObject> GUICanvasGlobalContainer::root() { return ResettableSingleton<KnownLayers>().root; }

Ref<SceneObject> GUICanvasGlobalContainer::Layer(std::string_view tag) {
  // A reference into the map, so the assignment below fills the cache. After a failed search the
  // entry stays empty and the next call searches again.
  Ref<SceneObject>& known = ResettableSingleton<KnownLayers>().byTag[tag];
  if (!known && root()) known = SceneObject::FindByTag(tag);
  return known;
}

Ref<UIBlocker> GUICanvasGlobalContainer::uiBlocker() { return On<UIBlocker>(root()); }
Ref<Canvas> GUICanvasGlobalContainer::canvas() { return On<Canvas>(dynamicCanvas()); }
Ref<Canvas> GUICanvasGlobalContainer::canvasOverWindows() { return On<Canvas>(dynamicCanvasOverWindows()); }

}  // namespace gui
