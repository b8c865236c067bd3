/*
 * Fills the window for one skill check and fades its hazards in and out. Init stores the check
 * that SetSelectedCharacter later passes to the character view, so it has to run first. SetHazards
 * fills the row, ChangeHazardStateForPreview dims part of it, and UnselectHazards makes it bright
 * again. These three share _selectHazardSequence and kill the old one before they go on, so that
 * two fades don't work on the same widgets.
 */
#include "gui/dungeons/picker/DungeonSelectCharacterWindow.h"

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/dungeons/HazardTemplate.h"
#include "game/dungeons/DungeonRoom.h"
#include "game/dungeons/DungeonUtils.h"
#include "game/heroes/Character.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/dungeons/map/CheckView.h"
#include "gui/localisation/Texts.h"

namespace dungeons_gui {

void DungeonSelectCharacterWindow::OnCreated() {
  _slideLeftButton->AddClickListener(this, slideLeftButtonClicked);
  _slideRightButton->AddClickListener(this, slideRightButtonClicked);
  // A click on the hazards ends a preview at once, without delay or fade.
  _hazards->onClick.Add(this, [this] { UnselectHazards(true); });
}

void DungeonSelectCharacterWindow::Init(const DungeonRoom& roomData, const RKDungeonRunCheck& selectedStat,
                                        int32_t selectedStatIndex) {
  _selectedStat = selectedStat;
  _selectedStatIndex = selectedStatIndex;
  GUIConstants::LoadStatIcon(_statIcon, selectedStat.stat);
  _statValue->SetText(TextValueFormatter::FormatNumerical(selectedStat.difficulty));
  _statCheckName->SetText(Localized(LocalizationUtils::GetCheckNameKey(roomData.group(), selectedStatIndex)));
  _minLvlText->SetText(std::to_string(roomData.template_().min_char_level));
}

void DungeonSelectCharacterWindow::SetCheckIcon(const Rect& uvRect, const Ref<Texture>& texture) {
  _statCheckIcon->SetTexture(texture);
  _statCheckIcon->SetUvRect(uvRect);
}

void DungeonSelectCharacterWindow::SetSelectedCharacter(const heroes::Character* character) {
  if (!character) return _selectedCharacterView->Hide();
  // The view gets the check from the last Init before it is shown. The difficulty is calculated
  // anew for this character.
  _selectedCharacterView->SetCheckData(_selectedStat, _selectedStatIndex);
  _selectedCharacterView->Show(*character,
                               DungeonUtils::CalculateCheckDifficultyFor(*character, _selectedStat));
}

void DungeonSelectCharacterWindow::SetHazards(const PendingRun& run, const heroes::Character* character,
                                              const HazardCount& getCompatibleHeroCount) {
  _selectHazardSequence.Kill();
  std::vector<const HazardTemplate*> hazards;
  for (const PendingRun::Hazard& hazard : run.hazards()) hazards.push_back(hazard.template_);
  // Without a character, the second test is false for each hazard. Both lambdas refer to this
  // call's parameters, so they mustn't be used after it returns.
  _hazards->Show(
      hazards, [&](const HazardTemplate& hazard) { return run.IsHazardActive(hazard); },
      [&](const HazardTemplate& hazard) { return character && character->CanAffectHazard(hazard); },
      getCompatibleHeroCount, true);
}

void DungeonSelectCharacterWindow::ChangeHazardStateForPreview(const HazardTest& hazardCoveredByHero,
                                                               const HazardTest& hazardCoveredByChamp,
                                                               int32_t previewClosedHazardsCount) {
  // Comes before the early return, so that the rewards follow the preview even when no hazard is
  // covered.
  _hazards->UpdateHazardRewards(previewClosedHazardsCount);
  if (std::ranges::none_of(_hazards->widgets(), [&](const auto& widget) {
        return hazardCoveredByHero(widget->template_()) || hazardCoveredByChamp(widget->template_());
      }))
    return UnselectHazards(false);

  _selectHazardSequence.Kill();
  _selectHazardSequence = Sequence(this);
  bool heroHasCovered = false;
  for (const Ref<DungeonHazardWidget>& widget : _hazards->widgets()) {
    if (!widget->isVisible()) continue;
    const bool byHero = hazardCoveredByHero(widget->template_());
    heroHasCovered |= byHero;
    const bool isCovered = byHero || (!heroHasCovered && hazardCoveredByChamp(widget->template_()));
    // With the default options, a covered hazard goes to opacity 1 and another to 0.4, in 0.3 s.
    // One sequence holds all the tweens, so a single Kill stops them together.
    _selectHazardSequence.Join(widget->GetOpacityTween(
        isCovered ? 1 : _selectHazardOptions.selectOpacityMinValue, _selectHazardOptions.selectAnimDuration));
  }
}

void DungeonSelectCharacterWindow::UnselectHazards(bool instantly) {
  // The instant reset needs this too: a fade that still runs would overwrite the opacity.
  _selectHazardSequence.Kill();
  if (instantly) {
    for (const Ref<DungeonHazardWidget>& widget : _hazards->widgets()) widget->ResetOpacity();
    return;
  }
  // With the default options, the return to full opacity waits 0.32 s and then takes 0.3 s. Hidden
  // widgets are included, though the preview skips them.
  _selectHazardSequence = Sequence(this).SetDelay(_selectHazardOptions.unselectDelay);
  for (const Ref<DungeonHazardWidget>& widget : _hazards->widgets())
    _selectHazardSequence.Join(widget->GetOpacityTween(1, _selectHazardOptions.selectAnimDuration));
}

}  // namespace dungeons_gui
