/*
 * Fills the cell of a hero or champion from one CharacterCarouselWrapper. The wrapper's State
 * chooses what HeroWidget shows, while additionalState drives the champions' badges and the look
 * of a champion who isn't hired. Both kinds of champion cell run the base Init first, for the face
 * and the badges.
 */
#include "gui/heroes/roster/CharacterDescriptions.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/heroes/Champion.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/heroes/cells/CharacterDungeonPerksContainerWidgets.h"
#include "gui/heroes/cells/CharacterStateWidgets.h"
#include "gui/heroes/champions/RankWidgets.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/Grayscaler.h"

namespace heroes_gui {

// ---- HeroWidget

void HeroWidget::Created() {
  _state->onEnd.Add(this, [this] { RefreshWindow.Raise(); });
}

void HeroWidget::InitHero(const CharacterCarouselWrapper& wrapper) {
  using enum CharacterViewState;
  // A hero who is back from the dungeon still counts as away here, so he gets the inactive back
  // too. A sleeping hero keeps the active one.
  const bool isAway = wrapper.State == CharacterWalk || wrapper.State == CharacterCompletedState;
  _face->Init(*wrapper.character);
  _back->SetSprite(isAway ? _inactiveBack : _activeBack);
  _heroReady->SetActive(wrapper.State == CharacterNormal);
  _heroInRun->SetActive(wrapper.State == CharacterInRun);
  // In the other states the widget is cleared, as it may still hold the hero that this cell showed
  // before.
  if (isAway || wrapper.State == CharacterSleep)
    _state->Init(wrapper.character);
  else
    _state->Dispose();
}

void HeroWidget::SetLockCard(bool isLock) {
  _lockGrayscaler->SetGrayscaleMode(isLock);
  _perks->SetNewPerkAvailableStatusVisibleState(!isLock);
}

void HeroWidget::Dispose() {
  _face->Dispose();
  _state->Dispose();
}

// ---- ChampionDescription

void ChampionDescription::Init(const CharacterCarouselWrapper& wrapper) {
  _face->Init(*wrapper.character);
  // Alpha hides a badge without switching its object off. At most one of the two is visible:
  // ChampionCanUpgrade gives alpha 0 and 1, None gives 0 for both.
  auto announce = [&](const Ref<Text>& badge, std::string_view key, ChampionAdditionalState state) {
    if (!badge) return;
    badge->SetText(Localized(key));
    badge->SetAlpha(wrapper.additionalState == state ? 1 : 0);
  };
  announce(_newChampionStatus, NewChampion, ChampionAdditionalState::ChampionCanUnlock);
  announce(_newChampionRankStatus, NewRank, ChampionAdditionalState::ChampionCanUpgrade);
}

void ChampionDescription::Dispose() { _face->Dispose(); }

void ChampionDescriptionLock::Init(const CharacterCarouselWrapper& wrapper) {
  ChampionDescription::Init(wrapper);
  const auto& champion = static_cast<const Champion&>(*wrapper.character);
  const int32_t goal = NextRankGoal(champion);
  // None means that he can't be hired yet. With 5 tokens of 20, the card is grey, the text names
  // 20 and the bar gets 5 and 20. With ChampionCanUnlock the upgrade state shows instead, in
  // colour.
  const bool isLocked = wrapper.additionalState == ChampionAdditionalState::None;
  GUIConstants::LoadRankExpIcon(_rankUpIcon, champion.archtype(), IconSize::small, {.isPool = true});
  CanvasGroupExtension::Show(_lockState, isLocked);
  CanvasGroupExtension::Show(_upgradeState, !isLocked);
  _grayscaler->SetGrayscaleMode(isLocked);
  _coinCountDescription->SetText(
      isLocked ? Localized(LockedDescription, Format("<color=#FF9763>{0}</color>", goal))
               : Localized(UpgradeAvailableDescription));
  _progress->SetProgress(champion.rankExp(), goal);
}

void ChampionDescriptionNormal::Init(const CharacterCarouselWrapper& wrapper) {
  ChampionDescription::Init(wrapper);
  // Unlike HeroWidget, this passes on the champion in every state, so the state widget also gets
  // those who are ready.
  _characterStateWidget->Init(wrapper.character);
}

void ChampionDescriptionNormal::Dispose() {
  ChampionDescription::Dispose();
  _characterStateWidget->Dispose();
}

}  // namespace heroes_gui
