#pragma once

#include "game/data/Stats.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/picker/BaseDungeonCharacterCard.h"
#include "gui/dungeons/picker/SelectCharacterWindowBase.h"
#include "gui/heroes/cells/CharacterCardParts.h"
#include "gui/rungame/RunGameHeroWidgets.h"

namespace dungeons_gui {

// The card of a candidate for the run game (battles along an endless road), with battle stats and ability.
class RunGameCharacterCard final : public BaseCharacterClassNoSelector {
 public:
  void InitCharacterByType(CharacterPtr character, rungame_gui::AbilityCheck checkAbility,
                           CharacterTest selfSelectedFunc, CharacterTest isInParty);
  void UpdateCharacter(bool preselect) override;

 private:
  AUTHORED(rungame_gui::RunGameAbilityWidget, _ability);
  AUTHORED_LIST(rungame_gui::RunGameStatWidget, _statWidgets, 3);
  AUTHORED(SceneObject, _runGameStatusBubble);  // shown while the hero is in the party
  rungame_gui::AbilityCheck _checkAbility;
  CharacterTest _isInParty;
};

// Lets the player choose a hero for a slot of his party in the run game (battles along an endless road). Also
// shows the abilities of the whole party, and how far it has come.
class RunGameSelectCharacterWindow final : public SelectCharacterWindowBase {
 public:
  static constexpr float Unselected = 1, Selected = 1.2f;

  void Init(int32_t slotIndex, int32_t segment, int32_t encounter);
  void UpdateEncounters(int32_t segment, int32_t encounter);
  void SetEmptyTeamWarning(bool isEnabled);

  // If the window has no such slot, an error is logged and the result is empty.
  Ref<rungame_gui::RunGameAbilityWidget> GetSlot(int32_t slot) const;
  // Shows the hero in the selected slot, or an empty slot for null.
  void SetHero(const heroes::Character* hero);

 private:
  AUTHORED(SceneObject, _emptyAvatar);
  AUTHORED(heroes_gui::CharacterPortrait, _avatar);
  AUTHORED(SceneObject, _statRoot);
  AUTHORED(Text, _statValue);
  AUTHORED(Text, _emptyTeamWarning);
  AUTHORED(Text, _segmentsCounter);
  AUTHORED_LIST(rungame_gui::RunGameAbilityWidget, _abilitySlots, 3);
};

}  // namespace dungeons_gui
