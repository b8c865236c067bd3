/*
 * Works out what a character gains between his present level and a higher one, and shows it in a
 * dialog. Create builds the view model by comparing level data and raw stats at both levels. Init
 * then fills the level texts, backgrounds, perk slot and tier line; the stat differences and the
 * name belong to public widgets that the caller fills. Celebrate starts the animation separately.
 */
#include "gui/heroes/levelup/CharacterLevelUpWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/economy/values/StatsHelper.h"
#include "game/heroes/Character.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/heroes/widgets/CharacterLevelUpAnimation.h"
#include "gui/heroes/widgets/PerkSlotView.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {

constexpr std::string_view NewTierDescription = "gui/window/character_levelup/gear_tier_up";

CharacterLevelUpWindowViewModel CharacterLevelUpWindowViewModel::Create(CharacterPtr character,
                                                                        int32_t levelDiff) {
  // The character still has the old level: 7 with a `levelDiff` of 2 gives 9.
  CharacterLevelUpWindowViewModel model{.character = character,
                                        .characterName = DisplayName(*character),
                                        .level = character->level() + levelDiff};
  const CharacterLevel *before = character->GetByLevel(character->level()),
                       *now = character->GetByLevel(model.level);
  // If the data of one of the two levels is absent, the model has a name and level but reports no
  // gains.
  if (!before || !now) return model;
  if (character->characterType() == CharacterType::hero) {
    if (now->tier != before->tier) model.newTier = now->tier;
    // Only the end points count: two perks gained over several levels still set this one flag.
    model.isNewPerk = now->perks_count > before->perks_count;
  }
  // A difference of 0 fails the condition and gets no entry: 120 to 135 stores 15, 120 to 120
  // nothing.
  for (Stats stat : economy::StatsHelper::GetAllStats())
    if (int32_t delta =
            character->GetRawStat(stat, model.level) - character->GetRawStat(stat, character->level()))
      model.mainStatsDelta[stat] = delta;
  return model;
}

// ---- EquipTierUpgradeView and StatsUpgradeWidget

void EquipTierUpgradeView::Init(int32_t tier) {
  _tier->SetText(std::to_string(tier));
  _description->SetText(Localized(NewTierDescription));
}

void StatsUpgradeWidget::RawInit(const std::string& iconFullPath, std::string value) {
  GOUtils::LoadAddressableIcon(_icon, iconFullPath);
  _value->SetText(std::move(value));
}

void StatsUpgradeWidget::InitAsStatDelta(Stats stat, int32_t delta) {
  RawInit(GUIConstants::LoadStatIcon.Address(stat), Format("+{0}", delta));
}

void StatsUpgradeWidget::InitAsPowerDelta(int32_t delta) { RawInit(_powerSpriteRef, Format("+{0}", delta)); }

void StatsUpgradeWidget::InitAsNewTier(int32_t tier) {
  _tierValue->SetText(Localized(NewTierDescription));
  _tierText->SetText(std::to_string(tier));
}

// ---- CharacterLevelUpWindow

void CharacterLevelUpWindow::OnCreated() { _commitButton->AddClickListener(this, onCommit); }

void CharacterLevelUpWindow::Init(const CharacterLevelUpWindowViewModel& viewModel) {
  // Read from the character himself, so Init must run while he still has the old level.
  _levelFrom->SetText(std::to_string(viewModel.character->level()));
  _levelTo->SetText(std::to_string(viewModel.level));
  const bool isChampion = viewModel.character->characterType() == CharacterType::champion;
  for (const Ref<Image>& back : _levelBacks) back->SetSprite(isChampion ? _champLevelBack : _heroLevelBack);
  SetShown(_newPerkSlotView, viewModel.isNewPerk);
  SetShown(_tierUpgradeWidget, viewModel.newTier.has_value());
  if (viewModel.newTier) _tierUpgradeWidget->Init(*viewModel.newTier);
}

void CharacterLevelUpWindow::Celebrate() {
  _characterLevelUpAnimation->PlayAnimation(ModFunction::action_change_stats);
}

}  // namespace heroes_gui
