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

// The kind of a cell in a picker, which decides what a tap on it does.
ENUM(DungeonCarouselState, int32_t, HealAllButton = 0, Character, CharacterRest, DungeonFinished,
     DungeonInProgress, AwaitSync, InRunnerGame, RemoveHero)

struct CharacterCarouselWrapperBase {
  // What the cell is. This stays `Character` for a character in any state.
  DungeonCarouselState state = DungeonCarouselState::Character;
  CharacterPtr character;  // null for the offers to heal all and to empty the slot
  // The price of healing all.
  int64_t hardPrice = 0;
  std::vector<inventory::ConsumableWrapper> possibleConsumables;
};

// A cell of both pickers: a character's card, or the offer to heal all, or the offer to empty the slot.
class DungeonCharacterCarouselView final : public BaseScrollElement {
 public:
  Event<> onClick, onCharacterChanged, onCharacterInfoClicked;

  // For a character, the picker must fill card() afterwards.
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
