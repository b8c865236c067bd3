#pragma once

#include <functional>
#include <memory>

#include "engine/Math.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace craft {
class CraftSlotModel;
}

namespace craft_gui {

class CraftSlotWidget;

// Shows a tile for one craft slot, as long as the slot holds a blueprint.
class CraftSlotPresenter final : public Tracked {
 public:
  using GetWidget = std::function<Ref<CraftSlotWidget>(int32_t slotId)>;
  explicit CraftSlotPresenter(std::shared_ptr<CraftSlotModel> slot);

  // The argument is the slot's id.
  Event<int32_t> onClaimRequest, onSkipRequest, onClearView;

  void Bind(GetWidget getWidgetCommand);
  const std::shared_ptr<CraftSlotModel>& slot() const { return _slot; }
  int32_t SlotId() const;
  // The position of the slot's tile, or of its last tile if the slot is empty. Rewards fly from here.
  Vector3 position() const;

 private:
  void UpdateSlot(CraftSlotModel& slot);
  void UpdateStatus(CraftSlotModel& slot, float progress = 0);
  void OnQuickCraft(CraftSlotModel& slot);
  void OnClick();

  std::shared_ptr<CraftSlotModel> _slot;
  Ref<CraftSlotWidget> _view;
  Vector3 _lastPosition;
  GetWidget _getWidgetCommand;
};

}  // namespace craft_gui
