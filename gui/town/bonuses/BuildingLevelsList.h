/*
 * Declares the list of a building's levels: a presenter that turns a view model into row models,
 * the row that displays one of them, and small widgets that show a bonus inside a row. The widgets
 * share a value and a description, and each adds the picture that its kind of building needs. Bind
 * connects the presenter to its view and has to come before Show.
 */
#pragma once

#include "gui/town/TownForward.h"
#include "gui/town/bonuses/BuildingLevelInfo.h"
#include "gui/widgets/lists/Carousel.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Sprite;
}

namespace town_gui {

// ---- widgets for the bonuses of one level

class BaseBonusHistoryWidget : public UIElement {
 protected:
  AUTHORED(Text, _value);
  AUTHORED(Text, _description);
};

// Used once for each factory in a row, so a row can hold several of these.
class FactoryBonusHistoryWidget final : public BaseBonusHistoryWidget {
 public:
  void Init(const ITownBuilding& building, const IndustryFactory& factory, int32_t level);

 private:
  AUTHORED(Image, _mainIcon);
  AUTHORED(SceneObject, _subIcon);
};

// Hides itself when the building has no worker.
class MasterBonusHistoryWidget final : public BaseBonusHistoryWidget {
 public:
  void Init(const ITownBuilding& building, int32_t level);

 private:
  AUTHORED(RawImage, _masterIcon);
};

class BootCampBonusHistoryWidget final : public BaseBonusHistoryWidget {
 public:
  void Init(const ITownBuilding& building, int32_t level);

 private:
  AUTHORED(Image, _mainIcon);
};

class ClanBonusHistoryWidget final : public BaseBonusHistoryWidget {
 public:
  void Init(const ITownBuilding& building, int32_t level);

 private:
  AUTHORED(Image, _mainIcon);
};

// ---- the list

struct BuildingLevelViewModel {
  // Shared, so the building stays alive as long as a row model refers to it.
  std::shared_ptr<const ITownBuilding> building;
  int32_t level = 0;
  std::vector<std::string> factories;  // the factories that are unlocked at this level
};

// Shows one of the building's levels and its bonuses. Levels above the next one are dimmed.
class BuildingBonusHistoryViewItem final : public BaseScrollElement {
 public:
  void SetModel(const BuildingLevelViewModel& model);

 private:
  void ShowBonuses(const BuildingLevelViewModel& model);
  // Defined in the .cpp file, so it can be used only there.
  template <class Widget>
  Widget& GetWidget(size_t slot);

  AUTHORED(Image, _background);
  AUTHORED(CanvasGroup, _contentCanvasGroup);
  SETTING(Ref<Sprite>, _currentLevelSprite);
  SETTING(Ref<Sprite>, _futureLevelSprite);
  SETTING(Ref<Sprite>, _pastLevelSprite);
  SETTING(float, _futureLevelAlpha, 0.6f);
  AUTHORED(SceneObject, _check);
  AUTHORED(SceneObject, _levelGroup);
  AUTHORED(Text, _levelText);
  // Each slot holds at most one bonus widget, as its first child.
  AUTHORED_LIST(SceneObject, _slots, 2);
};

// Lists all levels of a building, beginning with the lowest.
class BuildingUpgradesListWidgetPresenter {
 public:
  void Bind(const Ref<ScrollRectCarouselView>& view) { _rows.Init(view); }
  void Show(const TownBuildingViewModel& viewModel);

 private:
  static std::vector<BuildingLevelViewModel> LevelsOf(const TownBuildingViewModel& viewModel);
  Carousel<BuildingLevelViewModel, BuildingBonusHistoryViewItem> _rows;
};

}  // namespace town_gui
