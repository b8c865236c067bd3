#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/rungame/RunGameHeroWidgets.h"

namespace heroes_gui {
class CharacterCardFace;
}

namespace rungame_gui {

// A slot of the team: a hero with his stats for the run game, or an empty slot that the player can fill.
class RunGameTeamMemberWidget final : public UIElement {
 public:
  Event<> onClick;
  uint32_t Uid() const { return _uid; }  // the hero's id; 0: empty slot

  void Init(const heroes::Character& hero, const AbilityCheck& check);
  void SetEmpty();

 private:
  void Created() override;
  void SetActive(bool hasHero);

  AUTHORED(ButtonProxy, _buttonProxy);
  AUTHORED(SceneObject, _noHeroSlot);
  AUTHORED(heroes_gui::CharacterCardFace, _heroSlot);
  AUTHORED_LIST(RunGameStatWidget, _statWidgets, 3);
  AUTHORED(RunGameAbilityWidget, _runGameAbilityWidget);
  uint32_t _uid = 0;
};

// The run game's team of heroes. A missing slot or hero is logged as an error.
class RunGameTeamWindow final : public GUIDialog {
 public:
  Event<int32_t> onSlotClicked;

  void InitSlots();
  void AddOrUpdateTeamMember(const heroes::Character& hero, int32_t index, const AbilityCheck& check);
  void RemoveTeamMember(const heroes::Character& hero);

 private:
  AUTHORED_LIST(RunGameTeamMemberWidget, _slots, 3);
};

}  // namespace rungame_gui
