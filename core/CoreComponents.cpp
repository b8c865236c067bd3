/*
 * Fills the engine's list with component classes, grouped by task, and with single methods that
 * are listed under a name. A class is given by its type alone, while a method needs a string
 * beside its pointer. The compiler doesn't compare the two, so whoever renames a method has to
 * decide about the string as well.
 */
#include "core/CoreComponents.h"

#include "core/application/InitializationHelper.h"
#include "core/assets/GODestroyCatcher.h"
#include "core/assets/LoadedAddressableResourceMetadata.h"
#include "core/audio/AudioAnimationEventPlayer.h"
#include "core/audio/AudioGroupLoader.h"
#include "core/audio/SoundPlayerEntity.h"
#include "core/input/ClickObjectSystem.h"
#include "core/input/RKInputSystem.h"
#include "core/input/RayCastRouter.h"
#include "core/input/RaycastForwarder.h"
#include "core/loop/HomeThreadHelper.h"
#include "core/pools/PoolManager.h"
#include "core/pools/SimplePoolManager.h"
#include "core/scenes/DebugDungeonRoomScene.h"
#include "core/scenes/DefaultSceneChangeController.h"
#include "core/scenes/DungeonSceneController.h"
#include "core/scenes/SceneSettings.h"
#include "core/start/Bootstrap.h"
#include "engine/scene/ComponentList.h"

namespace core {

void RegisterCoreComponents(engine::ComponentList& list) {
  list.Add<HomeThreadHelper, InitializationHelper, Bootstrap>();
  list.Add<GODestroyCatcher, LoadedAddressableResourceMetadata>();
  list.Add<SimplePoolManager, PoolObject, PoolManager, AddressablePoolElement>();
  // The string repeats the method's name, here and for the sounds below. The class that owns the
  // method is in the list as well.
  list.AddMethod("CreateAddressablePoolByKey", &PoolManager::CreateAddressablePoolByKey);
  list.AddMethod("DeleteAddressablePoolByKey", &PoolManager::DeleteAddressablePoolByKey);
  list.Add<SceneSettings, DefaultSceneChangeController, RegisteredSceneChangeObject>();
  list.Add<DungeonSceneController, DebugDungeonRoomScene>();
  list.Add<RKInputSystem, RaycastForwarder, RayCastRouter, ClickObjectSystem>();

  list.Add<AudioGroupLoader, AudioAnimationEventPlayer, SoundPlayerEntity>();
  list.AddMethod("PlaySound", &AudioAnimationEventPlayer::PlaySound);
  // Single sounds and loops each have a method to start and one to stop; add or remove such a pair
  // together.
  list.AddMethod("PlaySingle", &SoundPlayerEntity::PlaySingle);
  list.AddMethod("StopSingleWithStopOnDestroy", &SoundPlayerEntity::StopSingleWithStopOnDestroy);
  list.AddMethod("PlayLoop", &SoundPlayerEntity::PlayLoop);
  list.AddMethod("StopLoop", &SoundPlayerEntity::StopLoop);
}

}  // namespace core
