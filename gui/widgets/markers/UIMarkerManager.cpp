/*
 * Creates a marker under the marker root of the right window and attaches it to its anchor.
 * AddMarker chooses the window, Load creates the object and finds the requested component, and
 * Init then places it. A failure on the way is logged and gives null.
 */
#include "gui/widgets/markers/UIMarkerManager.h"

#include "gui/core/IGUIManager.h"
#include "gui/widgets/markers/UIMarker.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {

Ref<Component> UIMarkerManager::AddMarker(ViewClass marker, const Ref<RectTransform>& anchor) {
  // The marker belongs to the anchor's window, which may be a popup instead of the current window.
  Ref<IGUIDialog> window = anchor->object().GetInParents<IGUIDialog>();
  // An anchor outside of a dialog falls back to the current window.
  if (!window) window = _guiManager.currentWindow();
  if (!window || !window->uiMarkersRoot()) {
    CustomLog::LogError("Marker root is null in window " + (window ? window->name() : ""));
    return {};
  }
  Ref<Component> loaded = Load(marker, window->uiMarkersRoot());
  // The requested class must derive from UIMarker, because Init is called through that type.
  if (loaded)
    loaded.As<UIMarker>()->Init(anchor);
  else
    CustomLog::LogError(Format("Can't load tutorial marker with type {0}", marker.name));
  return loaded;
}

Ref<Component> UIMarkerManager::Load(ViewClass marker, const Ref<SceneObject>& root) {
  Ref<SceneObject> object = _guiLoader.Load(marker.name, LoadPath, root);
  Ref<Component> found = object ? marker.find(*object) : nullptr;
  if (!found)
    CustomLog::LogError(
        Format(object ? "Can not get component: {0} for: {0}" : "Can not load ui marker {0}", marker.name));
  return found;
}

}  // namespace gui
