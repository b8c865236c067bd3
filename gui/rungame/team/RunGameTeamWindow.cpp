/*
 * Shows the team's slots and reports clicks on them by index. Heroes are placed by slot index but
 * removed by id, so each slot remembers the id of its hero, and 0 marks it as empty.
 */
#include "gui/rungame/team/RunGameTeamWindow.h"

#include "game/heroes/Character.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame_gui {

void RunGameTeamMemberWidget::Created() { _buttonProxy->AddClickListener(this, onClick); }

void RunGameTeamMemberWidget::Init(const heroes::Character& hero, const AbilityCheck& check) {
  _uid = hero.uid();
  SetActive(true);
  _heroSlot->Init(hero);
  _runGameAbilityWidget->UpdateAbility(check, _uid);
  ShowRunGameStats(_statWidgets, hero);
}

void RunGameTeamMemberWidget::SetEmpty() {
  _uid = 0;
  SetActive(false);
  _heroSlot->Dispose();
  _runGameAbilityWidget->SetEmpty();
}

// Only the contents are swapped between placeholder and hero card; the button isn't touched, so an
// empty slot can still be clicked.
void RunGameTeamMemberWidget::SetActive(bool hasHero) {
  _noHeroSlot->SetActive(!hasHero);
  SetShown(_heroSlot, hasHero);
}

void RunGameTeamWindow::InitSlots() {
  if (_slots.empty()) return CustomLog::LogError("There are no slots in window!");
  // Each listener captures its own number before the counter moves on, so three slots report 0, 1
  // and 2.
  for (int32_t index = 0; const auto& slot : _slots)
    slot->onClick.Add(this, [this, index = index++] { onSlotClicked.Raise(index); });
}

void RunGameTeamWindow::AddOrUpdateTeamMember(const heroes::Character& hero, int32_t index,
                                              const AbilityCheck& check) {
  // With three slots, -1 and 3 are both logged and ignored.
  if (index < 0 || index >= std::ssize(_slots))
    return CustomLog::LogError(Format("Can't get slot with index: {0}", index));
  _slots[size_t(index)]->Init(hero, check);
}

void RunGameTeamWindow::RemoveTeamMember(const heroes::Character& hero) {
  for (const auto& slot : _slots)
    if (slot->Uid() == hero.uid()) return slot->SetEmpty();
  CustomLog::LogError(Format("Can't get hero in slot with uid: {0}", hero.uid()));
}

}  // namespace rungame_gui
