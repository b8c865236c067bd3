#pragma once

#include "engine/ui/UIElement.h"
#include "gui/town/TownForward.h"

// Widgets that describe to a player what a building is good for, before he buys it.
namespace town_gui {

class SubtypeWidget;

// A resource that a building can produce, with the required level if the building hasn't reached it.
class ResourceSlotItem final : public UIElement {
 public:
  void Init(const player::IResourceFactory& factory);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(SceneObject, _lockIcon);
  AUTHORED(Text, _multiDescription);
};

class FactoryDescriptionWidget final : public UIElement {
 public:
  void Init(const ITownBuilding& building);

 private:
  AUTHORED(Text, _workerProf);
  AUTHORED_LIST(ResourceSlotItem, _resourcesSlotViews, 2);
};

class WorkerDescriptionWidget final : public UIElement {
 public:
  void Init(const ITownBuilding& building);

 private:
  AUTHORED(Text, _workerProf);
  AUTHORED_LIST(SubtypeWidget, _subtypeWidgets, 6);
  AUTHORED(Text, _blueprintItemName);
  AUTHORED(Image, _blueprintItemIcon);
};

class SpecialDescriptionWidget final : public UIElement {
 public:
  void Init(const ITownBuilding& building);

 private:
  AUTHORED(Text, _workerProf);
  AUTHORED(Image, _icon1Image);
  AUTHORED(Image, _icon2Image);
  AUTHORED(Text, _description);
};

// Contains a widget for each type of building, and shows the one that fits.
class BuyBuildingWidget final : public UIElement {
 public:
  void Init(const ITownBuilding& building);

 private:
  AUTHORED(WorkerDescriptionWidget, _workerDescriptionWidget);
  AUTHORED(FactoryDescriptionWidget, _factoryDescriptionWidget);
  AUTHORED(SpecialDescriptionWidget, _specialDescriptionWidget);
};

}  // namespace town_gui
