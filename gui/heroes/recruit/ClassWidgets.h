#pragma once

#include <span>

#include "gui/controls/switches/ArchetypeWidget.h"
#include "gui/heroes/widgets/WidgetForward.h"
#include "libs/base/OrderedMap.h"

// The parts of the recruit window that describe classes of heroes.

namespace data {
struct HeroClassTemplate;
}

namespace heroes_gui {

class SelectClassButton final : public SelectableButton {
 public:
  void Init(int id, const HeroClassTemplate& heroClass);
  void Init(int id, const std::string& icon);  // for a class that the game doesn't have yet

 private:
  void Show(int id, const std::string& icon, bool isPrem, const Color& back);
  void SelectImplementation(int selectedIndex, int order, int maxCount) override;

  AUTHORED(RectTransform, _iconRoot);
  AUTHORED(CanvasGroup, _iconRootGroup);
  AUTHORED(Image, _icon);
  AUTHORED(Image, _iconBack);
  AUTHORED(Image, _premHalo);
  AUTHORED(Image, _rootImage);
  SETTING(float, _selectedColorAlpha, 1);
  SETTING(float, _deselectedColorAlpha, 0.7f);
  SETTING(float, _deselectedRootAlpha, 0.5f);
};

// A button for each class of one archetype. If the template has an AddFakeVisualData component, locked
// buttons for future classes follow.
class SelectClassWidget final : public UIElement {
 public:
  using Classes = std::vector<const HeroClassTemplate*>;
  Event<const HeroClassTemplate&> OnSelectClass;

  // Shows the classes and selects the first, unless this archetype is already shown.
  void SelectArchetype(int archetype, Classes classes);
  void SelectClass(int id);
  void SelectNextClass() { Step(1); }
  void SelectPrevClass() { Step(-1); }

 private:
  void InitButtons();
  void Step(int by);

  AUTHORED_LIST(SelectClassButton, _buttons, 4);
  Classes _classes;
  int _currentArchetype = -1, _selectedClassIndex = 0;
};

// The kinds of gear that a class wears.
class CharacterGearsWidget final : public UIElement {
 public:
  void Init(const HeroClassTemplate& heroClass);

 private:
  AUTHORED_LIST(Image, _gears, 12);
};

// Shows one stat of a class in stars.
class StatWidget final : public UIElement {
 public:
  const std::string& StatIdent() const { return _stat; }
  void SetStar(int32_t starCount);

 private:
  void Created() override;

  SETTING(std::string, _stat);
  AUTHORED(Image, _statIcon);
  AUTHORED_LIST(CanvasGroup, _stars, 3);
};

class StatWidgetController final : public UIElement {
 public:
  void Init(const OrderedMap<std::string, int32_t>& stars);

 private:
  AUTHORED_LIST(StatWidget, _statWidgets, 5);
};

}  // namespace heroes_gui
