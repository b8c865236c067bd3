#pragma once

#include "gui/controls/previews/PreviewItemPresenter.h"

namespace data {
struct InventoryItemTemplate;
}

namespace inventory_gui {

class RepairWorkbenchView;

// Shows an item on the repair bench.
class PreviewRepairInventoryItemPresenter final : public PreviewItemPresenter {
 public:
  PreviewRepairInventoryItemPresenter() : PreviewItemPresenter(PreviewSceneName::Repair) {}

  void Show(const InventoryItemTemplate& template_, Rarity rarity);
  // Call StartRepairs and FinishRepairs only after Show.
  void StartRepairs(bool forHard, int32_t freeRepairCount = 0);
  void FinishRepairs(bool isSuccess);

 private:
  Ref<RepairWorkbenchView> _workbenchView;
};

}  // namespace inventory_gui
