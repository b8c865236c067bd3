/*
 * Fills the widgets that describe hero classes: class buttons, gear icons and stat stars. Choosing
 * an archetype rebuilds the buttons and selects its first class; SelectClass then marks the button
 * and raises OnSelectClass with the template. Ids are positions in the class list, and the
 * positions after its end belong to locked placeholder buttons. Buttons and gear icons that aren't
 * needed are hidden.
 */
#include "gui/heroes/recruit/ClassWidgets.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/avatars/FakeData.h"
#include "gui/heroes/widgets/ClassBackColor.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

// ---- SelectClassButton

void SelectClassButton::Init(int id, const HeroClassTemplate& heroClass) {
  // Buttons are reused between archetypes, so this one may still carry the lock of a placeholder.
  button()->ClearLocks();
  Show(id, heroClass.client.class_icon, LazyInjection<ICharacterManager>()->IsPremHero(heroClass),
       ClassBackColor::GetColorByClass(heroClass.class_));
}

void SelectClassButton::Init(int id, const std::string& icon) { Show(id, icon, false, Color::White()); }

void SelectClassButton::Show(int id, const std::string& icon, bool isPrem, const Color& back) {
  Id = id;
  GUIConstants::LoadClassIcon(_icon, icon, isPrem);
  SetShown(_premHalo, isPrem);
  _iconBack->SetColor(back);
}

void SelectClassButton::SelectImplementation(int selectedIndex, int order, int) {
  const bool selected = selectedIndex == order;
  _iconRoot->SetAnchoredPosition({_iconRoot->anchoredPosition().x, selected ? -6.0f : 0.0f});
  _iconRootGroup->SetAlpha(selected ? _selectedColorAlpha : _deselectedColorAlpha);
  _rootImage->SetAlpha(selected ? _selectedColorAlpha : _deselectedRootAlpha);
}

// ---- SelectClassWidget

void SelectClassWidget::SelectArchetype(int archetype, Classes classes) {
  // The stored index starts at -1, so the first archetype goes through. A repeated one returns
  // here and keeps the selected class.
  if (std::exchange(_currentArchetype, archetype) == archetype) return;
  _classes = std::move(classes);
  InitButtons();
  SelectClass(0);
}

void SelectClassWidget::InitButtons() {
  std::vector<FakeData> fakes;
  if (auto data = object().Get<AddFakeVisualData>())
    fakes = data->GetFakeClassOnArchetype(_currentArchetype).value_or(fakes);
  MakeAsMany(_buttons, _classes.size());
  for (const auto& button : _buttons) button->OnSelectButton.Add(this, &SelectClassWidget::SelectClass);
  if (_classes.size() + fakes.size() > _buttons.size()) CustomLog::LogWarning("haven't enough buttons");
  // With 3 classes, 2 fakes and 6 buttons, buttons 0 to 2 show classes, 3 and 4 show fakes 0 and 1
  // with a lock, and 5 is hidden.
  for (size_t i = 0; i < _buttons.size(); ++i) {
    SetShown(_buttons[i], i < _classes.size() + fakes.size());
    if (i < _classes.size()) {
      _buttons[i]->Init(int(i), *_classes[i]);
    } else if (i - _classes.size() < fakes.size()) {
      _buttons[i]->Init(int(i), fakes[i - _classes.size()].icon);
      _buttons[i]->Lock(ButtonLockReasons::class_locked_tab);
    }
  }
}

void SelectClassWidget::SelectClass(int id) {
  // Rejects the ids of placeholders, and also 0 when the archetype has no classes.
  if (id < 0 || id >= int(_classes.size())) return;
  _selectedClassIndex = id;
  for (size_t i = 0; i < std::min(_classes.size(), _buttons.size()); ++i)
    _buttons[i]->Select(id, int(i), int(_buttons.size()));
  OnSelectClass.Raise(*_classes[size_t(id)]);
}

void SelectClassWidget::Step(int by) {
  // Adding count keeps the dividend from going negative: a step of -1 from class 0 of 3 gives 2 %
  // 3 = 2. An empty list would mean a division by zero and is skipped.
  if (const int count = int(_classes.size())) SelectClass((_selectedClassIndex + by + count) % count);
}

// ---- gear and stats of a class

void CharacterGearsWidget::Init(const HeroClassTemplate& heroClass) {
  // A kind that occurs in several slots gets one icon, in the order of first appearance.
  std::vector<std::string> kinds;
  for (const GearContianer& slot : heroClass.gear)
    for (const auto& [key, values] : slot.filter)
      for (const std::string& kind : values)
        if (!std::ranges::count(kinds, kind)) kinds.push_back(kind);
  MakeAsMany(_gears, kinds.size());
  for (size_t i = 0; i < _gears.size(); ++i) {
    SetShown(_gears[i], i < kinds.size());
    if (i < kinds.size()) GUIConstants::LoadFilterIcon(_gears[i], kinds[i]);
  }
}

void StatWidget::Created() { GUIConstants::LoadStatIcon(_statIcon, _stat); }

void StatWidget::SetStar(int32_t starCount) {
  // A count of 2 lights stars 0 and 1 and makes star 2 transparent.
  for (size_t i = 0; i < _stars.size(); ++i) _stars[i]->SetAlpha(int32_t(i) < starCount ? 1 : 0);
}

void StatWidgetController::Init(const OrderedMap<std::string, int32_t>& stars) {
  for (const auto& widget : _statWidgets) {
    // A stat missing from the map is logged and keeps the stars it had.
    if (const int32_t* count = stars.Find(widget->StatIdent()))
      widget->SetStar(*count);
    else
      CustomLog::LogError("No stars in dict for stat " + widget->StatIdent());
  }
}

}  // namespace heroes_gui
