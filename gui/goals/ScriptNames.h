#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

// Scripts and markers know what is on the screen by the names of its objects. Any object may be none.
namespace goals_gui {

// That of a window, a popup or a bubble, on this kind of screen.
std::string TemplateName(std::string_view id);
bool IsCurrentWindow(std::string_view id);

// The window, popup or bubble in this layer, if it is shown.
Ref<SceneObject> FindTemplateCopy(const Ref<SceneObject>& layer, std::string_view id);
// The first of this name that is active, depth first; the root counts.
Ref<SceneObject> FindActive(const Ref<SceneObject>& root, std::string_view name);
// It is active, and lies in no window that is hidden or closing: some of those stay active.
bool IsShown(const Ref<SceneObject>& object);

}  // namespace goals_gui
