#pragma once

#include "game/data/DealType.h"
#include "gui/core/GUIDialog.h"
#include "gui/town/TownForward.h"

namespace town_gui {

class BuyBuildingWidget;

// Shows a building's master (the character who runs it), what he says, and a description of the building.
class BuildingMasterWindow : public GUIDialog {
 protected:
  void ShowMaster(const ITownBuilding& building, const std::string& wordsKey);

 private:
  AUTHORED(Text, _masterName);
  AUTHORED(Text, _masterBuyDescription);
  AUTHORED(BuyBuildingWidget, _buyBuildingWidget);
};

// The master offers the building, for coins or for gems.
class BuyBuildingWindow final : public BuildingMasterWindow {
 public:
  Event<DealType> onBuy;

  TopBarMode uiTopBarMode() const override;
  void Init(const ITownBuilding& building);

 private:
  void OnCreated() override;

  AUTHORED(Text, _buildingName);
  AUTHORED(Text, _buildingType);
  AUTHORED(Image, _buildingIcon);
  AUTHORED(BuyButton, _softBuyButton);
  AUTHORED(BuyButton, _hardBuyButton);
};

// Shows a new building's name while the camera shows the building.
class UnlockBuildingWindow final : public GUIDialog {
 public:
  Event<> onClick;

  UIMode uiMode() const override { return UIMode::None; }
  void Init(const std::string& name);

 private:
  void OnCreated() override;

  AUTHORED(Text, _buildingName);
  AUTHORED(ButtonProxy, _continueButton);
};

// The master thanks the player for the purchase, and offers to open the building's window.
class CompleteBuyBuildingWindow final : public BuildingMasterWindow {
 public:
  Event<> onOpenBuilding;
  void Init(const ITownBuilding& building);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _openWindow);
};

}  // namespace town_gui
