/*
 * Turns a perk template into the texts, icon names and count that the perk windows show, and fills
 * the hazard panel from the result.
 */
#include "gui/heroes/perks/PerkViewModel.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/dungeons/IHazardLibrary.h"
#include "game/data/heroes/PerkTemplate.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {

// Builds a snapshot: perkCount doesn't follow later changes to the heroes.
PerkViewModel PerkViewModel::Of(const PerkTemplate& perk) {
  PerkViewModel model{
      .perkId = perk.name, .perkIcon = perk.iconName(), .perkName = Localized(perk.client.title)};
  // Goes through every slot of every hero, and each match adds 1: a perk held by two heroes in one
  // slot each gives 2.
  for (const HeroPtr& hero : LazyInjection<ICharacterManager>()->heroes())
    for (const PerkSlot& slot : hero->perks()) model.perkCount += slot.perk && slot.perk->name == perk.name;
  const auto& hazards = perk.args.hazards;
  // Only the first hazard counts. With no list or an empty first name, the model goes out without
  // a hazard.
  if (hazards.empty() || hazards.front().empty()) return model;
  // A hazard without an icon of its own uses its name as the icon's name.
  if (const HazardTemplate* hazard = LazyInjection<IHazardLibrary>()->GetEntryByName(hazards.front()))
    model.hazard = {hazard->client.icon.empty() ? hazard->name : hazard->client.icon,
                    Localized(hazard->client.title)};
  return model;
}

std::string PerkViewModel::countText() const {
  return Localized("gui/window/reroll_perk/heroes_with_perk", perkCount);
}

void HazardPanel::SetHazardData(const std::optional<HazardViewModel>& hazard) {
  // Without a hazard the whole panel is hidden, so its old icon and text needn't be cleared.
  object().SetActive(hazard.has_value());
  if (!hazard) return;
  GUIConstants::LoadHazardIcon(_hazardIcon, hazard->hazardIcon);
  _hazardName->SetText(hazard->hazardName);
}

}  // namespace heroes_gui
