#pragma once

#include "engine/ui/controls/Controls.h"
#include "game/inventory/consumables/ConsumptionAction.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
namespace heroes_gui {
class HealAllWidget;
}

namespace dungeons_gui {

class BaseCharacterClassNoSelector;

// The kind of a cell in the windows where the player chooses a team. It decides what a tap does.
ENUM(DungeonCarouselState, int32_t, HealAllButton = 0, Character, CharacterRest, DungeonFinished,
     DungeonInProgress, AwaitSync, InRunnerGame, RemoveHero)

struct CharacterCarouselWrapperBase {
  // Only HealAllButton, RemoveHero or Character. SelectCharacterPresenterBase finds the exact state of a
  // tapped character, such as CharacterRest.
  DungeonCarouselState state = DungeonCarouselState::Character;
  CharacterPtr character;  // null for the offers to heal all and to empty the slot
  // For the offer to heal all characters: the price, and the consumables that can replace it.
  int64_t hardPrice = 0;
  std::vector<inventory::ConsumableWrapper> possibleConsumables;
};

// A cell where the player chooses a team: a character's card, or the offer to heal all or empty the slot.
class DungeonCharacterCarouselView final : public BaseScrollElement {
 public:
  Event<> onClick, onCharacterChanged, onCharacterInfoClicked;

  // If `wrapper` has a character, the caller must then fill card().
  void Init(const CharacterCarouselWrapperBase& wrapper);
  const Ref<BaseCharacterClassNoSelector>& card() const { return _characterCard; }

  bool IsInit() const { return _isInit; }
  Transform& Button() const;

  void OnDispose() override;

 private:
  void OnCreated() override;

  AUTHORED(BaseCharacterClassNoSelector, _characterCard);
  AUTHORED(heroes_gui::HealAllWidget, _healAllWidget);
  AUTHORED(SceneObject, _removeHeroCard);
  AUTHORED(ButtonProxy, _button);
  bool _isInit = false;
};

}  // namespace dungeons_gui
