/*
 * Keeps a carousel card in step with one character: SetModel binds him, and clicks or change
 * events then redraw the card through Refresh, which calls the subclass's ShowState. Refresh also
 * compares his level with the last one seen and asks for the level-up window when it has risen.
 * OnDispose drops the character, after which Refresh does nothing until the next SetModel.
 */
#include "gui/heroes/consumables/UseMiscCarouselViews.h"

#include "engine/ui/Text.h"
#include "game/heroes/roster/CharacterLevelUpManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/heroes/cells/CharacterStateWidgets.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/Grayscaler.h"

namespace heroes_gui {

void UseMiscCarouselView::OnCreated() {
  _button->AddClickListener(this, [this] {
    // The listeners act first, so the redraw already shows what they changed on the character.
    onClick.Raise();
    Refresh();
  });
}

void UseMiscCarouselView::SetModel(const CharacterPtr& character) {
  _character = character;
  // The level at binding is the baseline; without it, a reused card would announce the difference
  // between two characters.
  _lastLevel = character->level();
  LazyInjection<ICharacterManager>()->onCharacterChanged.AddListener(
      this, &UseMiscCarouselView::OnCharacterChanged);
  _face->Init(*character);
  ShowState(character);
}

void UseMiscCarouselView::OnCharacterChanged(const CharacterPtr& changed) {
  if (changed == _character) Refresh();
}

void UseMiscCarouselView::Refresh() {
  const CharacterPtr character = _character;
  if (!character) return;
  _face->Refresh(*character);
  ShowState(character);
  // The exchange stores the new level before the comparison. From 4 to 6, `before` is 4 and the
  // window opens; the next Refresh compares 6 with 6 and stays quiet.
  if (const int32_t before = std::exchange(_lastLevel, character->level()); _lastLevel > before)
    LazyInjection<CharacterLevelUpManager>()->ShowLevelUpWindow(*character, before);
}

void UseMiscCarouselView::OnDispose() {
  _character.reset();
  BaseScrollElement::OnDispose();
  _face->Dispose();
}

// ---- CharacterUseExpMiscCarouselView

void CharacterUseExpMiscCarouselView::ShowState(const CharacterPtr& character) {
  const CharacterState state = character->status().state;
  _experienceSleepGrayscale->SetGrayscaleMode(state == CharacterState::Resting);
  _bubbleRoot->SetActive(state == CharacterState::Resting || state == CharacterState::InRunnerGame);
  _energyIcon->SetActive(state == CharacterState::Resting);
  _runIcon->SetActive(state == CharacterState::InRunnerGame);

  const bool blocked = character->cantTakeExp();
  _disabledMask->SetActive(blocked);
  SetShown(_characterExperience, !character->isMaxLevel());
  if (character->isMaxLevel()) return;
  _characterExperience->blocked = blocked;
  _characterExperience->SetProgress(character->experience(), character->expToNextLevel());
  // While he can't take experience, this requirement takes the place of the progress numbers and
  // the icon.
  if (blocked) _levelCapText->SetText(LocalizationUtils::GetNextBootCampReq());
  SetShown(_levelCapText, blocked);
  SetShown(_characterExperience->progressText(), !blocked);
  _expIcon->SetActive(!blocked);
}

// ---- CharacterUseHealMiscCarouselView

void CharacterUseHealMiscCarouselView::OnCreated() {
  UseMiscCarouselView::OnCreated();
  _state->onEnd.Add(this, [this] { RefreshWindow.Raise(); });
}

void CharacterUseHealMiscCarouselView::ShowState(const CharacterPtr& character) { _state->Init(character); }

void CharacterUseHealMiscCarouselView::OnDispose() {
  UseMiscCarouselView::OnDispose();
  _state->Dispose();
}

}  // namespace heroes_gui
