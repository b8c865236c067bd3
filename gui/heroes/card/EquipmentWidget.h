/*
 * Shows a hero's gear on his card and lets the player change it. The view draws and raises events,
 * while the presenter holds the hero, decides what a tap does and sends changes to the character
 * manager. The presenter subscribes to the view in its constructor, so the view must exist by
 * then.
 */
#pragma once

#include "gui/heroes/card/EquipController.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"

namespace heroes {
class EquipmentOptimisationHelper;
}
namespace inventory {
class IInventoryManager;
}
namespace inventory_gui {
class CustomInventoryPresenter;
struct RefreshCustomInventoryCommand;
}  // namespace inventory_gui
namespace commands {
class IRKCommandDispatcher;
}

namespace heroes_gui {

// A hero's gear on his card, and the button that equips him with the best gear.
class EquipmentWidgetView final : public UIElement {
 public:
  Event<> onOptimize;
  // Hands out the controller's own event, so a tap on a slot isn't raised a second time here.
  Event<EquipWidget&>& onEquipClick() { return _equipController->OnClickWidget; }

  void RefreshEquip(const std::vector<GearContianer>& gears, const Gear& inventory, const Gear& better);
  void SetInteractable(bool isInteractable);
  void SetTierText(std::string title, std::string value);
  EquipController::Elements GetTutorialElements() const { return _equipController->GetElements(); }

 private:
  void Created() override;

  AUTHORED(Text, _tierTitle);
  AUTHORED(Text, _tierValue);
  AUTHORED(EquipController, _equipController);
  AUTHORED(ButtonProxy, _optimizeButton);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(SceneObject, _betterMarker);
};

// Show must be called first, because the handlers use _hero without checking it for null.
class EquipmentWidgetPresenter final : public ICharacterWidgetPresenter {
 public:
  EquipmentWidgetPresenter(ICharacterManager& characterManager,
                           inventory::IInventoryManager& inventoryManager,
                           EquipmentOptimisationHelper& optimiser, IRKCommandDispatcher& dispatcher,
                           Ref<EquipmentWidgetView> view);

  // Raised after a change of gear made through this widget, be it one slot or the optimal set.
  Event<> onHeroChanged;
  void Show(const CharacterPtr& character) override;

 private:
  void RefreshSlots();
  void OnEquipClick(EquipWidget& widget);
  void OpenPicker();
  void OnRefreshPicker(const inventory_gui::RefreshCustomInventoryCommand&);
  void OnSelected(const ItemPtr& item);
  void OnRemoved();
  void Optimize();
  void AskToUnlock(uint32_t slot, const ItemPtr& item);
  void Equip(uint32_t heroUid, uint32_t slot, const ItemPtr& item);

  ICharacterManager& _characterManager;
  inventory::IInventoryManager& _inventoryManager;
  EquipmentOptimisationHelper& _optimiser;
  IRKCommandDispatcher& _dispatcher;
  Ref<EquipmentWidgetView> _view;

  std::shared_ptr<Hero> _hero;
  uint32_t _slot = 0;  // the slot that was tapped last
  // Still set after the picker has been closed, so OnRefreshPicker also checks isOpen.
  Ref<inventory_gui::CustomInventoryPresenter> _picker;
};

}  // namespace heroes_gui
