#pragma once

#include <string>

namespace engine {
class ComponentList;
}

// The developers' editor for the furniture in the food wagon's levels. It runs in a scene of its own, without
// the game's services and without a server.
namespace debug {

void RegisterWagonEditorComponents(engine::ComponentList& list);

// Loads the editor's scene, with the geometry files of this folder. The editor is ready a few frames later.
void OpenWagonEditor(std::string folder);

}  // namespace debug
