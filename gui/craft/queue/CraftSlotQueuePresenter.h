#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "gui/common/locks/UnlockableFeatureAgent.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace craft {
class ICraftManager;
}
namespace data {
struct Reward;
}
namespace gui {
class IGUILoader;
}

namespace craft_gui {

class CraftQueueView;
class CraftSlotPresenter;
class CraftSlotQueueWidget;

// Shows the running crafts on the shop's screen. Opens the windows where the player starts crafts and buys
// slots.
class CraftSlotQueuePresenter final : public Tracked {
 public:
  CraftSlotQueuePresenter(IGUILoader& loader, ICraftManager& craftManager);
  ~CraftSlotQueuePresenter();

  void Init(const Ref<CraftQueueView>& view);
  void UpdateCraftSlots();

 private:
  void AddSlot(int32_t slotId);
  CraftSlotPresenter* PresenterOf(int32_t slotId) const;
  void UpdateButtons();
  void OnFeatureStatusChanged(bool) { UpdateButtons(); }
  void OnBlueprintButtonClick();
  void OnBuySlotsClick();
  void OnClaimRequest(int32_t slotId);
  void OnSkipRequest(int32_t slotId);
  void OnClearView(int32_t slotId);
  void OnSlotRewardClamped(int32_t slotId, const std::optional<Reward>& reward);

  IGUILoader& _loader;
  ICraftManager& _craftManager;
  UnlockableFeatureAgent _featureUnlockable;  // whether the player may buy slots
  Ref<CraftQueueView> _view;
  Ref<CraftSlotQueueWidget> _slotQueueWidget;
  std::vector<std::unique_ptr<CraftSlotPresenter>> _slots;
};

}  // namespace craft_gui
