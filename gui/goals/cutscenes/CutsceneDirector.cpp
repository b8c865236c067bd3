/*
 * Lends the shop's main camera to a cutscene and takes it back afterwards. StartScene saves the
 * camera's pose and lens, LateFrame copies the cutscene camera onto it, and Destroyed puts back
 * the saved values and the hidden furniture. EndScene only announces the end through `ended`; the
 * cleanup waits until the object is destroyed, as by DestroyScene.
 */
#include "gui/goals/cutscenes/CutsceneDirector.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/render/Camera.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/render/lights/VolumeLightableObject.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemsFilter.h"
#include "game/shop/scene/VisualMapItem.h"
#include "gui/shop/hub/ShopHubPresenter.h"

namespace goals_gui {

void CutsceneDirector::StartScene() {
  // A sync ends the cutscene through the same event as a normal end.
  LazyInjection<IRKCommandDispatcher>()->onPreSync.Add(this, &CutsceneDirector::EndScene);
  if (!_cutsceneCameraSource) return;
  _camera = scene::CameraManager::instance()->MainCamera();
  // These must be read before SetClip below changes the clip planes.
  _oldCamera = {_camera->transform().localPosition(), _camera->transform().localRotation(),
                _camera->fieldOfView(), _camera->nearClip(), _camera->farClip()};
  _camera->SetClip(_cutsceneCameraSource->nearClip(), _cutsceneCameraSource->farClip());
  // The source camera is switched off, but LateFrame still reads its transform and field of view.
  _cutsceneCameraSource->SetEnabled(false);
}

void CutsceneDirector::LateFrame() {
  if (!_camera || !_cutsceneCameraSource) return;
  // After LockCamera(2), the main camera is left alone for two frames and follows again in the
  // third.
  if (_lockFramesLeft > 0) {
    --_lockFramesLeft;
    return;
  }
  const Transform& source = _cutsceneCameraSource->transform();
  _camera->transform().SetPose(source.position(), source.rotation());
  _camera->SetFieldOfView(_cutsceneCameraSource->fieldOfView());
}

void CutsceneDirector::HideFurniture(const std::string& ident) {
  if (_hiddenObjects) return;
  // Set even if no furniture is found, which makes a second call return at once.
  _hiddenObjects.emplace();
  Ref<shop_gui::ShopHubPresenter> shop = shop_gui::ShopHubPresenter::instance();
  if (!shop) return;
  shop::MapItemsFilter filter(std::vector{ident});
  for (const shop::MapItemOnGridPtr& item : LazyInjection<shop::IMapItemManager>()->GetMapItems(filter))
    if (Ref<shop::VisualMapItem> piece = shop->GetVisualShopItem(item->id))
      _hiddenObjects->emplace_back(&piece->object())->SetActive(false);
}

void CutsceneDirector::DestroyScene() { object().Destroy(); }

void CutsceneDirector::Destroyed() {
  // A piece may be gone by now, so each Ref is checked before it is shown again.
  if (_hiddenObjects)
    for (const Ref<SceneObject>& piece : *_hiddenObjects)
      if (piece) piece->SetActive(true);
  if (!_camera) return;
  _camera->transform().SetLocalPosition(_oldCamera.position);
  _camera->transform().SetLocalRotation(_oldCamera.rotation);
  _camera->SetFieldOfView(_oldCamera.fieldOfView);
  _camera->SetClip(_oldCamera.nearClip, _oldCamera.farClip);
}

void CutsceneCustomisablePlayer::SpawnAvatar() {
  scene::CustomisableHumanView view(&object(), scene::EquipFlow::ResolveMergeConflicts);
  view.Clear();
  view.ResetCustomisations(LazyInjection<customisation::ICustomisationManager>()->avatarItems());
  scene::VolumeLightableObject::SetupLightForObject(&object(), scene::LightSector::Shop);
}

}  // namespace goals_gui
