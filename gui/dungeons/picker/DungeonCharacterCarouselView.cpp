/*
 * Switches a list cell between a character's card, the offer to heal all and the card that empties
 * the slot, and passes the character card's events on as its own. Init binds no character, which
 * is left to its caller.
 */
#include "gui/dungeons/picker/DungeonCharacterCarouselView.h"

#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/dungeons/picker/BaseDungeonCharacterCard.h"
#include "gui/heroes/cells/HealAllWidget.h"

namespace dungeons_gui {

void DungeonCharacterCarouselView::OnCreated() {
  _button->AddClickListener(this, onClick);
  _characterCard->onCharacterChanged.Add(this, [this] { onCharacterChanged.Raise(); });
  _characterCard->onCharacterInfoClicked.Add(this, [this] { onCharacterInfoClicked.Raise(); });
}

void DungeonCharacterCarouselView::Init(const CharacterCarouselWrapperBase& wrapper) {
  _isInit = true;
  // The cell may still hold the character of its previous use, whose events would go on redrawing
  // the card.
  _characterCard->Dispose();
  const bool isHealAll = wrapper.state == DungeonCarouselState::HealAllButton;
  SetShown(_characterCard, wrapper.character != nullptr);
  SetShown(_healAllWidget, isHealAll);
  _removeHeroCard->SetActive(wrapper.state == DungeonCarouselState::RemoveHero);
  if (isHealAll) _healAllWidget->InitForDungeonCharacterList(wrapper.hardPrice, wrapper.possibleConsumables);
}

Transform& DungeonCharacterCarouselView::Button() const { return _button->transform(); }

void DungeonCharacterCarouselView::OnDispose() {
  _isInit = false;
  // The card may already be gone at this point, so it is checked first.
  if (_characterCard) _characterCard->Dispose();
  BaseScrollElement::OnDispose();
}

}  // namespace dungeons_gui
