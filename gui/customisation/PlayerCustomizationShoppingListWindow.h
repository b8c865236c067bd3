/*
 * Declares the view side of the checkout: a row that shows one item, and the dialog around the
 * rows. Neither changes the player's choice. They raise events, and whoever listens changes the
 * list, then shows the rows again and passes in new totals.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "game/customisation/CustomisationItem.h"
#include "game/data/heroes/PatternName.h"
#include "gui/core/GUIDialog.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace economy {
class IPriceService;
}
namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class MeshPatternDecoration;
class PriceText;
class ScrollRectCarouselView;
}  // namespace gui

namespace customisation_gui {

// A row of the shopping list: one item, its price, and a button to remove it.
class PlayerCustomizationShoppingListItemView final : public BaseScrollElement {
 public:
  // Carries no item, so the listener has to know which row raised it.
  Event<> onRemove;
  void SetModel(const CustomisationItemPtr& item);

 private:
  void OnCreated() override;

  AUTHORED(Image, _icon);
  AUTHORED(Text, _itemName);
  AUTHORED(PriceText, _price);
  AUTHORED(Image, _priceIcon);
  AUTHORED(ButtonProxy, _removeButton);
};

// Lists the items that the player has tried on but doesn't own, and their total price.
class PlayerCustomizationShoppingListWindow final : public GUIDialog {
 public:
  // The look of the commit button for one currency. SetTotalPrice looks entries up by
  // resourceType, and the first match wins.
  struct CommitButtonVisualSettings {
    ResourceType resourceType = ResourceType::soft;
    Ref<Sprite> background;
    PatternName patternName = PatternName::none;
    FIELDS(resourceType, background, patternName)
  };

  Event<> onRemoveAll, onCommit;
  AUTHORED(ScrollRectCarouselView, carousel);

  TopBarMode uiTopBarMode() const override { return TopBarMode::hard | TopBarMode::soft; }
  // Call this again when the list or the player's resources change, because the lock on the commit
  // button depends on both.
  void SetTotalPrice(const PriceContainer& soft, const PriceContainer& hard);

 private:
  static constexpr float NormalAlpha = 1, DisabledAlpha = 0.5f;

  void OnCreated() override;

  AUTHORED(ButtonProxy, _removeAllButton);
  AUTHORED(ButtonProxy, _commitButton);
  AUTHORED(Image, _commitButtonBackImage);
  AUTHORED(MeshPatternDecoration, _commitButtonBackDecoration);
  AUTHORED(CanvasGroup, _softGroup);
  AUTHORED(CanvasGroup, _hardGroup);
  AUTHORED(PriceText, _softPriceText);
  AUTHORED(PriceText, _hardPriceText);
  // An entry for soft and one for hard cover both cases that SetTotalPrice looks up.
  SETTING(std::vector<CommitButtonVisualSettings>, _visualSettings);
  LazyInjection<economy::IPriceService> _priceService;
};

}  // namespace customisation_gui
