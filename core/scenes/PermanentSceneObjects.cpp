/*
 * Loads one scene by its fixed name, without waiting for completion.
 */
#include "core/scenes/PermanentSceneObjects.h"

#include "engine/scene/Scenes.h"

namespace core {

void PermanentSceneObjects::init() { engine::TheScenes().Load("PermanentSceneObjects"); }

}  // namespace core
