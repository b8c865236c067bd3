/*
 * Shows the hero classes by archetype and passes the player's choices on as events. Init stores
 * the archetypes and selects the saved tab; SelectArchetype hands the classes of a tab to the
 * class widget, whose choice is raised as SelectClass. The owner answers by calling
 * FillingClassDescription, so it must subscribe before it calls Init.
 */
#include "gui/heroes/recruit/BuyCharacterWindow.h"

#include "core/container/LazyInjection.h"
#include "core/settings/ILocalUserSettings.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/heroes/CharacterTemplate.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/heroes/recruit/ClassWidgets.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {

void BuyCharacterWindow::OnCreated() {
  _archetypeWidget->OnSelectArchetype.Add(this, &BuyCharacterWindow::SelectArchetype);
  _selectClassWidget->OnSelectClass.Add(
      this, [this](const HeroClassTemplate& chosen) { SelectClass.Raise(chosen); });
  _buyButton->AddClickListener(this, BuyCharacter);
  _randomGenerateButton->AddClickListener(this, RandomGenerateCharacter);
  _editButton->AddClickListener(this, EditCharacter);
  _editButton->SetGrayScale(true);
  _lockView->Lock(ButtonLockReasons::feature_lock);
}

void BuyCharacterWindow::Init(std::vector<Archetype> archetypes) {
  _archetypes = std::move(archetypes);
  std::vector<std::string> titles;
  // The titles keep the order of _archetypes, so one index serves both the tabs and the list.
  for (const Archetype& archetype : _archetypes) titles.push_back(archetype.title);
  _archetypeWidget->Init(titles);
  const int saved = LazyInjection<ILocalUserSettings>()->buyCharacterSaveTab.value();
  // The saved index may come from a longer list: with 3 archetypes, a saved 3 is out of range and
  // tab 0 is selected.
  _archetypeWidget->SelectArchetype(saved >= 0 && saved < int(_archetypes.size()) ? saved : 0);
}

void BuyCharacterWindow::SelectArchetype(int archetypeIndex) {
  if (archetypeIndex >= int(_archetypes.size())) return;
  _selectClassWidget->SelectArchetype(archetypeIndex, _archetypes[size_t(archetypeIndex)].classes);
  auto& setting = LazyInjection<ILocalUserSettings>()->buyCharacterSaveTab;
  setting.SetValue(archetypeIndex);
  setting.Save();
}

void BuyCharacterWindow::FillingClassDescription(const HeroClassTemplate& classData, bool isPrem) {
  _classTitle->SetText(Localized(classData.client.title));
  GUIConstants::LoadClassIcon(_classIcon, classData.client.class_icon, isPrem);
  // A premium icon keeps its own colours; the others are tinted like the title.
  _classIcon->SetColor(isPrem ? Color::White() : _classTitle->color());
  _classDescription->SetText(Localized(classData.client.description));
  _characterGears->Init(classData);
}

}  // namespace heroes_gui
