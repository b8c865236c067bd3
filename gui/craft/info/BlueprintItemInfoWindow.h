#pragma once

#include "gui/controls/previews/ItemPreviews.h"
#include "gui/core/GUIDialog.h"

namespace craft {
class BlueprintItem;
}
namespace engine {
class CanvasGroup;
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ArchetypeWidget;
class BuyButton;
}  // namespace gui
namespace inventory {
class InventoryItem;
}
namespace inventory_gui {
class CheckBoxPopupWidget;
}

namespace craft_gui {

class BlueprintResourceContainer;
class CraftMaterialsView;
class MilestonePanelController;
class RequirementContainer;
class TalentsPanel;

// Shows a blueprint: a 3D model of the product, and pages about the craft, the levels and the talents.
class BlueprintItemInfoWindow final : public GUIDialog {
 public:
  Event<> onCraft, onUpgrade, onChangeFavorite, onScrollBack, onScrollForward;

  AUTHORED(CraftMaterialsView, materials);

  // `item` is the product in common rarity, or null for a reagent. Call Init each time that the window is
  // shown, because Hide removes the 3D model.
  void Init(const BlueprintItem& blueprint, std::shared_ptr<inventory::InventoryItem> item,
            bool canBeUpgraded);
  void SetHasFreeSlots(bool hasFreeSlots);
  void SetScrollButtonVisibility(bool visible);

 private:
  void OnCreated() override;
  void OnDestroyed() override { Hide3DPreview(); }
  void InitUpgrade(const BlueprintItem& blueprint, bool canBeUpgraded);
  void ShowTab(int index);
  void ShowTooltip();
  void Setup3DPreview();
  void Hide3DPreview() { _previewPresenter.HidePreviewScene(); }

  AUTHORED(ButtonProxy, _scrollForward);
  AUTHORED(ButtonProxy, _scrollBack);
  AUTHORED(SceneObject, _view);
  AUTHORED(Image, _reagentIcon);  // shown for a reagent, which has no 3D model
  AUTHORED(Text, _title);
  AUTHORED(Text, _shortDescription);
  AUTHORED(Text, _tier);
  AUTHORED(Image, _tierBackground);
  SETTING(Ref<Sprite>, _upgradableTierBack);
  SETTING(Ref<Sprite>, _normalTierBack);
  AUTHORED(Image, _subtypeIcon);
  AUTHORED(Text, _cost);
  AUTHORED(ButtonProxy, _showPopupWidget);
  AUTHORED(inventory_gui::CheckBoxPopupWidget, _toggle);
  AUTHORED(ArchetypeWidget, _tabsWidget);
  AUTHORED_LIST(CanvasGroup, _tabs, 3);
  AUTHORED(Text, _itemDescription);
  AUTHORED(Text, _craftTime);
  AUTHORED(BlueprintResourceContainer, _resourceContainer);
  AUTHORED(RequirementContainer, _requirementContainer);
  AUTHORED(MilestonePanelController, _milestonePanelController);
  AUTHORED(TalentsPanel, _talentsPanel);
  AUTHORED(BuyButton, _upgradeButton);
  AUTHORED(SceneObject, _upgradeNotif);
  AUTHORED(ButtonProxy, _craftButton);

  std::shared_ptr<inventory::InventoryItem> _item;
  PreviewBlueprintPresenter _previewPresenter{PreviewSceneName::Blueprint};
};

}  // namespace craft_gui
