#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

// Finds what is on the screen by the names of its objects, as scripts and markers do. Any object may be none.
namespace goals_gui {

// The name of a window's, popup's or bubble's template on this kind of screen.
std::string TemplateName(std::string_view id);
bool IsCurrentWindow(std::string_view id);

// The window, popup or bubble in this layer, if it is shown.
Ref<SceneObject> FindTemplateCopy(const Ref<SceneObject>& layer, std::string_view id);
// The first of this name that is active, depth first; the root counts.
Ref<SceneObject> FindActive(const Ref<SceneObject>& root, std::string_view name);
// Whether the object is active, and in no window that is hidden or closing: some of those stay active.
bool IsShown(const Ref<SceneObject>& object);

}  // namespace goals_gui
