/*
 * Makes the scene's parts known to the rest of the program in three separate steps. Services are
 * bound to interfaces in the container, so that users depend on the interface alone; the
 * subscriber and the components go into lists that the caller passes in. A new service or
 * component of this kind has to be added here as well as written.
 */
#include "game/scene/SceneServices.h"

#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "external/DIVEVDeviceRating.h"
#include "game/customisation/IAvatarUploader.h"
#include "game/customisation/PhotoCacheVersionHandlerService.h"
#include "game/scene/camera/CameraControll.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/camera/CameraMover.h"
#include "game/scene/characters/CharacterComponents.h"
#include "game/scene/photo/PhotoCamera.h"
#include "game/scene/photo/PhotoService.h"
#include "game/scene/preview/BoosterCameraController.h"
#include "game/scene/preview/CameraPreviewRotateProxy.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "game/scene/render/DynamicMaterialSettings.h"
#include "game/scene/render/RenderConstants.h"
#include "game/scene/render/effects/ImageEffects.h"
#include "game/scene/render/lights/LightMasks.h"
#include "game/scene/render/lights/LightVolumes.h"
#include "game/scene/render/lights/VolumeLightableObject.h"
#include "game/scene/render/quality/QualityManager.h"
#include "game/scene/render/scenery/RainController.h"
#include "game/scene/render/scenery/Reflections.h"
#include "game/scene/render/scenery/SmallEffects.h"

namespace scene {

void SceneServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IRenderSettings, RenderSettingsService>();
  ioc.Register<IDynamicMaterialSettingsManager, DynamicMaterialSettingsManager>();
  ioc.Register<IQualityManager, QualityManager>();
  ioc.Register<external::IDeviceRating, external::DIVEVDeviceRating>();
  ioc.Register<IPhotoService, PhotoService>();
  ioc.Register<customisation::IPhotoCacheVersionHandlerService,
               customisation::PhotoCacheVersionHandlerService>();
}

// The same class is also registered above as the service IDynamicMaterialSettingsManager, so a
// change to it affects both its callers and the commands it receives.
void RegisterSceneSubscribers(SubscriberList& list) { list.OnDemand<DynamicMaterialSettingsManager>(); }

// The components are grouped by purpose: cameras, previews, image effects, light volumes, light
// masks and scenery.
void RegisterSceneComponents(ComponentList& list) {
  list.Add<CameraManager, CameraControll, CameraMover, ScreenModePoint, PhotoCamera>();
  list.Add<UIPreviewCamera, PreviewIn3DScene, ExternalPreviewScene, CameraPreviewRotateProxy,
           BoosterCameraController>();
  list.Add<ImageEffects, DynamicMaterialRenderingSettingsHolder>();
  list.Add<LightVolume, LightVolumeSector, VolumeLightableObject, VolumeLightableObjectAutoInit>();
  list.Add<LightMask, LightFlare, LightMaskAnimator, LightMaskSystem, LightCamera>();
  list.Add<RainController, WetReflection, MirrorView, CharacterShadow, ParticleSystemVelocityPass>();
  // Characters keep their own list of components, so a new one for figures belongs there and not
  // in the calls above.
  RegisterCharacterComponents(list);
}

}  // namespace scene
