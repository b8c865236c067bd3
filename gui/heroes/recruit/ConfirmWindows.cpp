/*
 * Lets the player name a hero and pay for him, or confirm his dismissal. The validator created in
 * OnCreated wraps the name field: it supplies the name for both purchase events, and its state
 * locks or unlocks both buttons. OnCreated must run before Init, since Init writes a random name
 * through the validator. ShowPrices decides which buy buttons and which currencies in the top bar
 * are visible.
 */
#include "gui/heroes/recruit/ConfirmWindows.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/InputField.h"
#include "game/heroes/Character.h"
#include "game/heroes/RandomizeNameGenerator.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterMiniWidget.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/prices/LevelRequirement.h"

namespace heroes_gui {

void ConfirmBuyingCharacterWindow::OnCreated() {
  _inputFieldValidator.emplace(_characterName, CharacterNameValidator);
  _inputFieldValidator->SetStateListener({this, &ConfirmBuyingCharacterWindow::OnInputStateChanged});
  _generateRandomName->AddClickListener(this, &ConfirmBuyingCharacterWindow::GenerateRandomName);
  _buyForSoft->onBuy.Add(
      this, [this](const PriceContainer&) { BuyForSoft.Raise(_inputFieldValidator->GetText()); });
  _buyForHard->onBuy.Add(
      this, [this](const PriceContainer&) { BuyForHard.Raise(_inputFieldValidator->GetText()); });
}

void ConfirmBuyingCharacterWindow::Init(bool isFemale) {
  // Set before the name is generated, because the generator is asked for a name by sex.
  _isFemale = isFemale;
  GenerateRandomName();
}

void ConfirmBuyingCharacterWindow::ShowPrices(const HeroClassTemplate& selectedHeroTemplate,
                                              const Requirement* unmet, int32_t heroIndex) {
  // The soft price depends on how many heroes of the class the player has, the hard price doesn't.
  // Either pointer may be null.
  const PriceContainer *soft = selectedHeroTemplate.GetPriceContainer(heroIndex),
                       *hard = selectedHeroTemplate.firstHardPrice();
  const bool hasSoft = soft && soft->count > 0, hasHard = hard && hard->count > 0;
  _topBarMode = ConstructTopBar(hasSoft, hasHard);
  SetShown(_buyForHard, hasHard);
  if (hasHard) _buyForHard->SetPrice(*hard, BuyActionType::RecruitHero);
  // One button must remain to hire with: if neither price is above zero, the soft one is shown.
  SetShown(_buyForSoft, hasSoft || !hasHard);
  SetSoftPrice(*_buyForSoft, soft, BuyActionType::RecruitHero, !unmet, unmet);
}

TopBarMode ConfirmBuyingCharacterWindow::ConstructTopBar(bool hasSoftPrice, bool hasHardPrice) {
  TopBarMode mode = TopBarMode::playerLevel;
  if (hasSoftPrice) mode = mode | TopBarMode::soft;
  if (hasHardPrice) mode = mode | TopBarMode::hard;
  return mode;
}

void ConfirmBuyingCharacterWindow::GenerateRandomName() {
  _inputFieldValidator->SetText(
      LazyInjection<RandomizeNameGenerator>()->GetHeroRandomName(_isFemale, _inputFieldValidator->GetText()));
}

void ConfirmBuyingCharacterWindow::OnInputStateChanged(ValidationState state) {
  // Both ways to pay are blocked while the name isn't valid.
  for (const auto& button : {_buyForSoft, _buyForHard})
    button->SetLock(ButtonLockReasons::none, state != ValidationState::IsValid);
}

// ---- ConfirmRemoveCharacterWindow

void ConfirmRemoveCharacterWindow::OnCreated() {
  _cancel->AddClickListener(this, [this] { Close(); });
  _remove->AddClickListener(this, [this] {
    onRemove.Raise();
    Close();
  });
}

void ConfirmRemoveCharacterWindow::Init(const CharacterPtr& character) {
  _characterMiniWidget->Init(character);
  _characterName->SetText(character->name());
}

}  // namespace heroes_gui
