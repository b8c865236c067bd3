#pragma once

#include <optional>

#include "core/container/LazyInjection.h"
#include "gui/customisation/PlayerCustomizationWindow.h"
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
namespace player {
class IFeatureManager;
}

namespace customisation_gui {

// The wardrobe, where the player tries on items for the avatar. He buys and saves them in other windows.
class PlayerCustomizationWindowPresenter final : public Tracked {
 public:
  explicit PlayerCustomizationWindowPresenter(PlayerPreviewCustomizationService& tryOn);

  void Show(CustomisationCategory state);

 private:
  using Item = CustomisationItemPtr;
  using SubTypes = PlayerCustomizationWindow::SubTypes;

  Item ChosenIn(CustomisationSlot slot) const;  // null if nothing is chosen
  Item Listed(std::string_view ident) const;    // null if there is no such item
  CustomisationItems ListedFor(CustomisationSlot slot) const;
  CustomisationItems Available(CustomisationItems items) const;

  void OnSelectTab(CustomisationSlot slot);
  void OnSelectSubTab(SubTypes type);
  void Fill(PlayerCustomizationItemView& cell, const Item& item);
  void OnCellSelected(const Item& item);
  void ShowChoice(std::string_view ident, bool changeLastUse);
  void ChooseColor(const Item& color);
  void ShowColorOf(const CustomisationItem& item);
  void TakeOff(CustomisationSlot slot);
  void RotateHead(bool isLeft);
  void SelectGender(bool isMale);

  PlayerPreviewCustomizationService& _tryOn;
  LazyInjection<IGUIManager> _guiManager;
  LazyInjection<ICustomisationManager> _customisationManager;
  LazyInjection<IRKCommandDispatcher> _dispatcher;
  LazyInjection<player::IFeatureManager> _featureManager;

  Ref<PlayerCustomizationWindow> _window;
  std::optional<Carousel<Item, PlayerCustomizationItemView>> _cells;
  // All items that the avatar can wear, each in the colour last chosen for it, and those of the selected tab.
  CustomisationItems _avatarCustomizationsList, _selectedCustomizationsList;
  CustomisationSlot _selectedTab = CustomisationSlot::None;
  SubTypes _selectedSubType = SubTypes::Model;
  size_t _selectedHeadIndex = 0;
};

}  // namespace customisation_gui
