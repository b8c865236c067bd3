#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

// Finds objects on the screen by name, for the tutorial's scripts. All Refs, given or returned, may be empty.
namespace goals_gui {

// The name of the variant of template `id` for this screen's size, or else `id`.
std::string TemplateName(std::string_view id);
bool IsCurrentWindow(std::string_view id);

// Finds the visible window, popup or bubble in `layer` that was made from template `id`.
Ref<SceneObject> FindTemplateCopy(const Ref<SceneObject>& layer, std::string_view id);
// Finds the first active object with this name: `root` or an object below it.
Ref<SceneObject> FindActive(const Ref<SceneObject>& root, std::string_view name);
// Whether the object is active. False if the window that contains it is hidden or closing.
bool IsShown(const Ref<SceneObject>& object);

}  // namespace goals_gui
