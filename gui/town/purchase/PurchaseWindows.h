#pragma once

#include "game/data/DealType.h"
#include "gui/core/GUIDialog.h"
#include "gui/town/TownForward.h"

namespace town_gui {

class BuyBuildingWidget;

// Shows the master of a building with what he says, above a description of the building.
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

// The window over a new building while it is presented.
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

// The master thanks the player for the purchase, and invites him in.
class CompleteBuyBuildingWindow final : public BuildingMasterWindow {
 public:
  Event<> onOpenBuilding;
  void Init(const ITownBuilding& building);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _openWindow);
};

}  // namespace town_gui
