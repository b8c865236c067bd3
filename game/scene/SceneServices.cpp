#include "game/scene/SceneServices.h"

#include "engine/scene/ComponentList.h"
#include "game/scene/camera/CameraControll.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/camera/CameraMover.h"
#include "game/scene/characters/CharacterComponents.h"

namespace scene {

void ListSceneComponents(ComponentList& list) {
  list.Add<CameraManager, CameraControll, CameraMover, ScreenModePoint>();
  ListCharacterComponents(list);
}

}  // namespace scene
