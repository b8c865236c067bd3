#pragma once

#include <optional>

#include "gui/customisation/PlayerCustomizationShoppingListWindow.h"
#include "gui/widgets/lists/Carousel.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace customisation {
class ICustomisationManager;
class PlayerPreviewCustomizationService;
}  // namespace customisation
namespace gui {
class IGUIManager;
}

namespace customisation_gui {

// The checkout of the avatar's editor. Lists the items that the player has tried on but doesn't own. He can
// remove some, or buy them all at once.
class PlayerCustomizationShoppingListPresenter final : public Tracked {
 public:
  explicit PlayerCustomizationShoppingListPresenter(PlayerPreviewCustomizationService& tryOn)
      : _tryOn(tryOn) {}

  Event<> onBought;  // the player owns everything that was chosen, and the window is closing
  void Show();

 private:
  PriceContainer CalculateTotalPrice(ResourceType currency) const;
  void ShowTotals();
  void Refresh();
  void PutBack(const CustomisationItemPtr& entry);
  void Commit();

  PlayerPreviewCustomizationService& _tryOn;
  LazyInjection<IGUIManager> _guiManager;
  LazyInjection<IRKCommandDispatcher> _dispatcher;
  LazyInjection<ICustomisationManager> _customisationManager;
  LazyInjection<economy::IPriceService> _priceService;

  Ref<PlayerCustomizationShoppingListWindow> _window;
  std::optional<Carousel<CustomisationItemPtr, PlayerCustomizationShoppingListItemView>> _rows;
  Subscription _resourceChanges;
};

}  // namespace customisation_gui
