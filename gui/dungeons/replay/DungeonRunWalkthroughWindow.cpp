/*
 * Connects the controls of the replay window to its events and carries out what the replay asks of
 * the window. Rewards go on to the row and hazards to the header, while the consumable's icon also
 * supplies positions in the world. Pooled objects that the replay registers are kept until
 * CloseImpl gives them back.
 */
#include "gui/dungeons/replay/DungeonRunWalkthroughWindow.h"

#include "core/container/LazyInjection.h"
#include "core/pools/PoolObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/dungeons/ShowDifficulty.h"
#include "gui/dungeons/header/DungeonHeaderWidget.h"
#include "gui/dungeons/replay/DungeonRunRewards.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/effects/SmallEffects.h"

namespace dungeons_gui {

void DungeonRunWalkthroughWindow::OnCreated() {
  SetShown(_fastForwardIndicator, false);
  _skipButton->AddClickListener(this, onSkip);
  // Fast forward lasts only as long as the button is held.
  _fastForwardButton->AddHoldListener({this, [this] { SetFastForward(true); }},
                                      {this, [this] { SetFastForward(false); }});
}

void DungeonRunWalkthroughWindow::CloseImpl() {
  // The start event loses its listeners first, so a press during closing can't speed up the clock
  // again. The presenter's handler also reads the window, which the presenter has let go of by
  // then. The end event keeps its listeners and is raised even if the button wasn't held.
  onFastForwardStart.Clear();
  SetFastForward(false);
  // Taking the list out of the member means that a repeated close releases nothing twice.
  for (const Ref<PoolObject>& used : std::exchange(_poolObjects, {}))
    if (used) used->Release();
  _rewards->Clear();
}

void DungeonRunWalkthroughWindow::SetFastForward(bool isOn) {
  (isOn ? onFastForwardStart : onFastForwardEnd).Raise();
  SetShown(_fastForwardIndicator, isOn);
  if (isOn) _fastForwardIndicator->StartBlink();
}

void DungeonRunWalkthroughWindow::RefreshSafeZone(int indentSize) {
  GUIDialog::RefreshSafeZone(indentSize);
  header->RefreshSafeZone(indentSize);
}

void DungeonRunWalkthroughWindow::SetConsumable(const MiscItemTemplate* consumable) {
  const bool isShown = consumable && !consumable->hidden;
  // Only the alpha changes, so the image keeps its place and GetBonusReagentsSpawn still has a
  // position when no consumable is shown. A hidden item counts as none.
  _consumableContainer->SetAlpha(isShown);
  if (!isShown) return;
  _consumableName->SetText(Localized(consumable->client.title));
  GUIConstants::LoadMiscSprite(_consumableImage, consumable->ident);
}

void DungeonRunWalkthroughWindow::SetDifficulty(Difficulty difficulty) {
  ShowDifficulty(_difficultyName, _difficultyImage, difficulty, true);
}

// ---- functions for the replay

void DungeonRunWalkthroughWindow::TakeRewardFromWidget(DungeonRunCheckRewardAnimation& rewardWidget) {
  _rewards->TakeRewardFromWidget(rewardWidget);
}

Ref<SceneObject> DungeonRunWalkthroughWindow::GetRewardRoot() const { return _rewards->rewardRoot(); }

void DungeonRunWalkthroughWindow::SetEffects(std::span<const HazardTemplate* const> hazards,
                                             const HazardTest& hasHazardFunc) {
  auto countHeroes = [](const HazardTemplate& hazard) {
    return LazyInjection<heroes::ICharacterManager>()->GetPossibleHeroCountToAffectHazard(hazard);
  };
  header->SetEffects(hazards, hasHazardFunc, countHeroes, true);
}

void DungeonRunWalkthroughWindow::DisableEffect(const HazardTemplate& hazard) {
  header->DisableEffect(hazard);
}

int32_t DungeonRunWalkthroughWindow::GetActiveHazardCount() const { return header->GetActiveHazardCount(); }

Vector3 DungeonRunWalkthroughWindow::GetBonusReagentsSpawn() const {
  return _consumableImage->transform().position();
}

Vector3 DungeonRunWalkthroughWindow::GetConsumableHazardDeactivatePosition() {
  // Without authored positions, all hazards share the place of the consumable's icon.
  if (_consumableHazardsPosition.empty()) return GetBonusReagentsSpawn();
  // The positions are used in turn: with three of them, the fourth call returns the first again.
  return _consumableHazardsPosition[_index++ % _consumableHazardsPosition.size()]->position();
}

}  // namespace dungeons_gui
