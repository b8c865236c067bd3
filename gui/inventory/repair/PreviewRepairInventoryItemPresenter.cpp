/*
 * Puts an item's 3D model on the repair bench and forwards repair animations to the bench's view.
 * Show builds the model, applies a placement if the item has one, and looks up the view, which
 * StartRepairs and FinishRepairs then use without a check.
 */
#include "gui/inventory/repair/PreviewRepairInventoryItemPresenter.h"

#include "game/inventory/goods/InventoryItem.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/inventory/repair/RepairItemsSettings.h"
#include "gui/inventory/repair/RepairWorkbenchView.h"
#include "libs/logging/CustomLog.h"

namespace inventory_gui {
namespace {

// Moves the model's first child and leaves the model's own transform as it is. A model without
// children is logged and keeps its pose.
void Place(SceneObject& model, const RepairItemSettings& placement) {
  if (model.childCount() == 0) return CustomLog::LogError("No child found for preview : " + model.name());
  Transform& shape = model.children().front()->transform();
  shape.SetLocalPosition(placement.localPosition);
  shape.SetLocalRotation(Quaternion::FromEuler(placement.localRotation));
  shape.SetLocalScale(placement.localScale);
}

}  // namespace

void PreviewRepairInventoryItemPresenter::Show(const InventoryItemTemplate& template_, Rarity rarity) {
  ShowScene();
  HideSelf();
  Ref<SceneObject> model =
      Setup3DPreview(template_.client.preview_template, rarity, InstantiateObjectType::ItemView,
                     template_.client.preview_scale_factor);
  // An item without a setting keeps the pose that Setup3DPreview gave it.
  if (const RepairItemSettings* placement = RepairItemsConstants::GetSettingForItem(template_.ident))
    if (model) Place(*model, *placement);

  // The view is looked up on the first Show and then kept.
  if (!_workbenchView)
    _workbenchView = scene::CameraManager::instance()
                         ->uIPreview()
                         ->GetSceneRoot(PreviewSceneName::Repair)
                         ->Get<RepairWorkbenchView>();
  _workbenchView->SetNewItem();
}

void PreviewRepairInventoryItemPresenter::StartRepairs(bool forHard, int32_t freeRepairCount) {
  if (forHard)
    _workbenchView->StartHardRepairAnimation();
  else
    _workbenchView->StartFreeRepairAnimation(freeRepairCount);
}

void PreviewRepairInventoryItemPresenter::FinishRepairs(bool isSuccess) {
  _workbenchView->FinishRepair(isSuccess);
}

}  // namespace inventory_gui
