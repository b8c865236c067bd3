#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

// Finds objects on the screen by their names, for scripts and markers. All Refs, given or returned, may be
// empty.
namespace goals_gui {

// Returns the name of the template's variant for the present screen or, without one, `id`.
std::string TemplateName(std::string_view id);
bool IsCurrentWindow(std::string_view id);

// The window, popup or bubble in this layer, if it is shown.
Ref<SceneObject> FindTemplateCopy(const Ref<SceneObject>& layer, std::string_view id);
// The first active object of this name, searched depth first. The root is included.
Ref<SceneObject> FindActive(const Ref<SceneObject>& root, std::string_view name);
// Whether the object is active, and in no window that is hidden or closing: some of those stay active.
bool IsShown(const Ref<SceneObject>& object);

}  // namespace goals_gui
