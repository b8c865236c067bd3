/*
 * Shows one entry of the roster with whatever parts its template has. TemplateOf picks the
 * template from the state, and Init then fills the optional parts that it finds, so the same class
 * serves heroes, champions, workers and the button cells. Taps and ended timers leave through
 * OnClick and RefreshWindow. OnDispose empties the state, which marks the cell as not shown.
 */
#include "gui/heroes/roster/CharacterUniversalCarouselView.h"

#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "game/heroes/Character.h"
#include "game/player/workers/IWorkerService.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterStateWidgets.h"
#include "gui/heroes/cells/HealAllWidget.h"
#include "gui/heroes/roster/CharacterDescriptions.h"
#include "gui/heroes/workers/WorkerDescription.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace heroes_gui {

std::string CharacterUniversalCarouselView::TemplateOf(CharacterViewState state) {
  switch (state) {
    using enum CharacterViewState;
    case RepairAll:
      return "Views/Grid/Cells/RepairAllCarouselView";
    case AddSlotCharacter:
      return "Views/Grid/Cells/AddSlotCharacterCarouselView";
    case BuyCharacter:
      return "Views/Grid/Cells/BuyCharacterCarouselView";
    case WorkerNormal:
      return "Views/Grid/Cells/WorkerCarouselView";
    case ChampionNormal:
    case ChampionSleep:
    case ChampionCompletedState:
    case ChampionWalk:
    case ChampionLock:
      return "Views/Grid/Cells/ChampionCarouselView";
    // Only the states of heroes may end here. The hero template reads the wrapper's character
    // without a check, so a new kind of cell that has no character needs a case of its own.
    default:
      return "Views/Grid/Cells/HeroCarouselView";
  }
}

void CharacterUniversalCarouselView::OnCreated() {
  // The listeners are added here and not in Init, which runs again for new content and would add
  // them a second time.
  _button->AddClickListener(this, OnClick);
  if (_heroWidget) _heroWidget->RefreshWindow.Add(this, [this] { RefreshWindow.Raise(); });
  if (_bubbleRoot) _bubbleRoot->onEnd.Add(this, [this] { RefreshWindow.Raise(); });
}

void CharacterUniversalCarouselView::Init(const CharacterCarouselWrapper& wrapper) {
  // Comes first, because HideBadgeBehindBubble reads it during InitChampion.
  _state = wrapper.State;
  if (_healAllWidget) _healAllWidget->Init(wrapper.HardPrice, wrapper.PossibleItemIdent);
  if (_championDescriptionNormal) InitChampion(wrapper);
  // A template with a hero widget must have both badges too, as they are used without a check.
  if (_heroWidget) {
    _heroWidget->InitHero(wrapper);
    _notification->SetPattern(NotificationHelper::GetNameForHero(wrapper.character->uid()));
    _equipNotification->SetPattern(NotificationHelper::GetNameForBetterEquipHero(wrapper.character->uid()));
  }
  if (_workerDescription) {
    _workerDescription->Init(*LazyInjection<player::IWorkerService>()->GetWorker(wrapper.WorkerIdent));
    // The worker's name gets a wildcard at its end, while the patterns of heroes and champions are
    // used just as the helper returns them.
    _notification->SetPattern(NotificationHelper::GetNameForWorker(wrapper.WorkerIdent) + ".*");
  }
}

void CharacterUniversalCarouselView::InitChampion(const CharacterCarouselWrapper& wrapper) {
  const bool isLocked = wrapper.State == CharacterViewState::ChampionLock;
  SetShown(_championDescriptionLock, isLocked);
  SetShown(_championDescriptionNormal, !isLocked);
  // Only the description that is shown gets the new champion.
  if (isLocked)
    _championDescriptionLock->Init(wrapper);
  else
    _championDescriptionNormal->Init(wrapper);
  _notification->SetPattern(NotificationHelper::GetNameForChampion(wrapper.character->template_().name));
  HideBadgeBehindBubble();
}

void CharacterUniversalCarouselView::HideBadgeBehindBubble() {
  const bool isHired = _state != CharacterViewState::ChampionLock;
  // A sleeping champion with an active bubble shows no badge. A champion in ChampionLock keeps his
  // badge whatever the bubble does.
  _notification->SetActiveState(!(isHired && _bubbleRoot && _bubbleRoot->object().isActive()));
}

void CharacterUniversalCarouselView::UpdateHeroLockCardState(bool isLocked) {
  // Does nothing in cells without a hero, so the caller needn't look at the kind of cell first.
  if (_heroWidget) _heroWidget->SetLockCard(isLocked);
}

void CharacterUniversalCarouselView::PlayLevelCapAnimation() {
  if (_capAnimation) _capAnimation->Init();
}

void CharacterUniversalCarouselView::OnDispose() {
  // From here on CharacterWindow::GetElements skips this cell.
  _state.reset();
  BaseScrollElement::OnDispose();
  if (_heroWidget) _heroWidget->Dispose();
  if (_championDescriptionLock) _championDescriptionLock->Dispose();
  if (_championDescriptionNormal) _championDescriptionNormal->Dispose();
  if (_workerDescription) _workerDescription->Dispose();
}

Transform& CharacterUniversalCarouselView::Button() const { return _button->GetButtonTransform(); }

}  // namespace heroes_gui
