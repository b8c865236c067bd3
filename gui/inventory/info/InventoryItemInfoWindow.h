/*
 * Declares a view that is filled from outside and reports the player's actions through events.
 * Init supplies the item, while breakdown, counts and stats are set separately, so a caller that
 * changes the item must update those as well. The window shares ownership of the item it shows and
 * owns the presenter of its 3D preview.
 */
#pragma once

#include "game/inventory/ItemStack.h"
#include "gui/controls/previews/ItemPreviews.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class InfoPropertyView;
class ResourcePanel;
}  // namespace gui

namespace inventory_gui {

class CheckBoxPopupWidget;
class StatPanelView;

// Shows a stack of items in detail, with a 3D model.
class InventoryItemInfoWindow final : public GUIDialog {
 public:
  static constexpr std::string_view QuantityTooltipLocKey = "tooltip/Inventory/item/quantity",
                                    ShowcaseQuantityTooltipLocKey =
                                        "tooltip/Inventory/item/showcase_quantity";

  Event<> onScrollForward, onScrollBack, onRemove;
  // Carries the state that the player asks for; the item is still unchanged when this is raised.
  Event<bool> onLockToggle;

  void Init(const InventoryStack& stack, bool lockAvailable);
  void SetBreakdown(int32_t chance);
  void SetCounts(int32_t count, int32_t stockCount);
  // Sets the toggle to the item's real state, for example after a lock request has been handled.
  void SetLock(bool isLocked);

  // Public because the stats are filled in directly by the window's user, not by Init.
  AUTHORED(StatPanelView, statPanelView);

 private:
  void OnCreated() override;
  // Hides the preview scene here too, so that it doesn't depend on onHide having been raised
  // before the window is destroyed.
  void OnDestroyed() override { Hide3DPreview(); }
  void Setup3DPreview();
  void Hide3DPreview() { _previewPresenter.HidePreviewScene(); }
  void OnToggle(bool isLocked) { onLockToggle.Raise(isLocked); }

  AUTHORED(ButtonProxy, _scrollForward);
  AUTHORED(ButtonProxy, _scrollBack);
  AUTHORED(Text, _name);
  AUTHORED(Image, _itemTypeIcon);
  AUTHORED(Text, _tier);
  AUTHORED(Image, _tierBackground);
  SETTING(Ref<Sprite>, _upgradableTierBack);
  SETTING(Ref<Sprite>, _normalTierBack);
  AUTHORED(ResourcePanel, _costProperty);
  AUTHORED(Text, _shortDescription);
  AUTHORED(Text, _description);
  AUTHORED(Text, _quantity);
  AUTHORED(Text, _showcaseQuantity);
  AUTHORED(ButtonProxy, _quantityButton);
  AUTHORED(ButtonProxy, _showcaseQuantityButton);
  AUTHORED(ButtonProxy, _removeItemButton);
  AUTHORED(CheckBoxPopupWidget, _toggle);
  AUTHORED(InfoPropertyView, _breakdownPanel);

  // Null until the first Init; the preview checks for this.
  std::shared_ptr<InventoryItem> _item;
  PreviewInventoryItemPresenter _previewPresenter{PreviewSceneName::Inventory};
};

}  // namespace inventory_gui
