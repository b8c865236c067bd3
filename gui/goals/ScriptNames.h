#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

// With these functions, the tutorial's scripts find objects on the screen by name. All functions accept empty
// Refs. The Find functions return an empty Ref if there is no such object.
namespace goals_gui {

// Returns the name of the variant of template `id` that is made for the size of this screen. If there is
// none, returns `id`.
std::string TemplateName(std::string_view id);
bool IsCurrentWindow(std::string_view id);

// Finds the window, popup or bubble in `layer` that was made from template `id`. Hidden ones are ignored.
Ref<SceneObject> FindTemplateCopy(const Ref<SceneObject>& layer, std::string_view id);
// Finds the first active object with this name: `root` itself, or an object below it at any depth.
Ref<SceneObject> FindActive(const Ref<SceneObject>& root, std::string_view name);
// Whether the object is active. False if the window that contains it is hidden or closing.
bool IsShown(const Ref<SceneObject>& object);

}  // namespace goals_gui
