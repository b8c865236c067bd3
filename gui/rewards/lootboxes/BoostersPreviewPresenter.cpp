/*
 * Keeps one loot box on the stage and replaces it when the selection changes. ShowScene comes
 * first, because it provides the task id and the camera controller that the other methods use.
 * Both ways of opening go through BeginOpening, which marks the box as used, so the next
 * SetBooster call replaces it even if the ident is the same.
 */
#include "gui/rewards/lootboxes/BoostersPreviewPresenter.h"

#include "engine/scene/SceneObject.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/BoosterCameraController.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/rewards/lootboxes/BoosterView.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {
namespace {

constexpr PreviewSceneName Stage = PreviewSceneName::LootBox;

}  // namespace

void BoostersPreviewPresenter::ShowScene() {
  _taskId = scene::ThePreviewCamera().ShowScene(_taskId, Stage);
  if (Ref<SceneObject> root = scene::ThePreviewCamera().GetSceneRoot(Stage))
    _boosterCameraController = root->GetInChildren<scene::BoosterCameraController>(Inactive::included);
}

void BoostersPreviewPresenter::HideScene() {
  StopCameraControl();
  if (scene::CameraManager::instance()) scene::ThePreviewCamera().Hide(_taskId);
}

void BoostersPreviewPresenter::StopCameraControl() {
  if (_boosterCameraController) _boosterCameraController->StopCameraControl();
}

void BoostersPreviewPresenter::SetBooster(const std::string& ident) {
  // The camera goes back before the early return below, so this happens even when the same box
  // stays.
  if (_boosterCameraController) {
    _boosterCameraController->Init(scene::ThePreviewCamera().camera());
    _boosterCameraController->Return();
  }
  if (ident == _currentBoosterIdent && !_isOpened) return;

  if (std::exchange(_isOpened, false) && _boosterView) {
    // An opened box is detached from its presenter and then removes itself, since its closing clip
    // may still be playing after _previewPresenter is reset below.
    _previewPresenter->DetachFromIcon();
    _boosterView->Hide();
  } else if (ident.empty() && _previewPresenter) {
    _previewPresenter->HideSelf();
  }
  _currentBoosterIdent = ident;
  _boosterView = nullptr;
  _previewPresenter.reset();
  if (ident.empty()) return;

  _previewPresenter.emplace(Stage, _taskId);
  if (Ref<SceneObject> model = _previewPresenter->Setup3DPreview(
          ident, Rarity::common, PreviewItemPresenter::InstantiateObjectType::LootBox))
    _boosterView = model->Get<BoosterView>();
  if (_boosterView) _boosterView->Show();
}

bool BoostersPreviewPresenter::Open(const std::string& ident, Delegate<> onOpen) {
  if (!_boosterCameraController) {
    CustomLog::LogError("_boosterCameraController is null!");
    return false;
  }
  // The camera starts to move even if the box then can't be opened.
  _boosterCameraController->Open();
  if (!BeginOpening(ident)) return false;
  _boosterView->Open(std::move(onOpen));
  return true;
}

bool BoostersPreviewPresenter::OpenWithMegaReward(const std::string& ident, Delegate<> onGrandOpened) {
  if (!BeginOpening(ident)) return false;
  _boosterView->OpenWithMegaReward(std::move(onGrandOpened));
  return true;
}

// Returns false if the box can't play its animation, for example because another preview uses the camera.
bool BoostersPreviewPresenter::BeginOpening(const std::string& ident) {
  if (ident != _currentBoosterIdent) return false;
  if (!_boosterView) {
    CustomLog::LogError("Trying to open unspawned lootView");
    return false;
  }
  // Set before the check for activity, so a box that can't play its animation still counts as
  // opened and is replaced next time.
  _isOpened = true;
  return _boosterView->object().isActiveInHierarchy();
}

// Without a box it logs an error and returns the origin of the scene.
Vector3 BoostersPreviewPresenter::GetBoosterViewPosition() const {
  if (_boosterView) return _boosterView->rewardSpawnPoint->position();
  CustomLog::LogError("Booster despawned, cant get its position");
  return {};
}

}  // namespace rewards_gui
