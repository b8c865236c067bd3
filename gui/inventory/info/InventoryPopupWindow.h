#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/inventory/info/SupplyLook.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace inventory_gui {

// A popup over another window, with a short description of a consumable, a resource or a reagent.
class InventoryPopupWindow final : public GUIDialog {
 public:
  Event<InventoryPopupWindow&> onUse;

  bool hidePrevious() const override { return false; }

  void InitFromConsumable(const MiscItemTemplate& consumable, int32_t count, bool showUseButton);
  void InitFromResource(const player::Resource& resource);
  void InitFromReagent(const ReagentItem& item, int32_t count) { Fill(SupplyLook::Of(item), count); }

  void SetDescription(std::string_view text);
  void SetCountState(bool isShown);
  void SetButtonState(bool isShown);

 private:
  void OnCreated() override;
  void Fill(const SupplyLook& look, int64_t count);

  AUTHORED(Image, _icon);
  AUTHORED(Text, _title);
  AUTHORED(Text, _description);
  AUTHORED(Text, _count);
  AUTHORED(ButtonProxy, _useButton);
};

}  // namespace inventory_gui
