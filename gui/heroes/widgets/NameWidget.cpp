/*
 * Fills in a character's name, class, icon and level. Heroes show their own name, other characters
 * the localized title from their template. Show stores the character, and ShowLevel later reads
 * the level from it.
 */
#include "gui/heroes/widgets/NameWidget.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {

void NameWidgetView::SetName(std::string charName, std::string className) {
  _nameText->SetText(std::move(charName));
  _classText->SetText(std::move(className));
}

void NameWidgetView::SetIcon(const Character& character) {
  bool isPrem = LazyInjection<ICharacterManager>()->IsPremCharacter(character);
  GUIConstants::LoadClassIcon(_classIcon, character.template_().client.class_icon, isPrem);
  // White leaves the icon's own colours as they are; any other icon is tinted to match the class
  // text beside it.
  _classIcon->SetColor(isPrem ? Color::White() : _classText->color());
}

void NameWidgetView::SetLevel(int32_t level) {
  // Nothing in this class hides the level again once it has been shown.
  _levelRoot->SetActive(true);
  _levelText->SetText(std::to_string(level));
}

void CharacterNameWidgetPresenter::Show(const CharacterPtr& character) {
  _character = character;
  if (character->characterType() == CharacterType::hero)
    _view->SetName(character->name(), Localized(LocalizationUtils::GetHeroClassKey(character->heroClass())));
  else
    _view->SetName(Localized(character->template_().client.title),
                   Localized(LocalizationUtils::GetChampionClassKey(character->class_())));
  _view->SetIcon(*character);
}

void CharacterNameWidgetPresenter::ShowLevel() { _view->SetLevel(_character->level()); }

}  // namespace heroes_gui
