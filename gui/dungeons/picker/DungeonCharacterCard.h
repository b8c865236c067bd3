#pragma once

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "core/container/LazyInjection.h"
#include "game/data/Stats.h"
#include "game/dungeons/CheckDifficulty.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/dungeons/picker/BaseDungeonCharacterCard.h"
namespace heroes_gui {
class CharacterDungeonPerksContainerWidgets;
}

namespace dungeons_gui {

// One stat on a character's card.
class CharacterDungeonCardStatWidget final : public UIElement {
 public:
  Event<Stats> onClick;

  // Shows `checkStat`, unless the template sets `_fixedStat`.
  void Init(Stats checkStat);
  Stats stat() const { return _stat; }

  void UpdateValue(int32_t value);
  void SetStatValueColor(const Color& color);
  void SetVeryBadMarker(bool isActive);
  void SetBoosterMarker(bool isBoosted) { SetShown(_boosterIcon, isBoosted); }

 private:
  void Created() override;

  AUTHORED(Image, _icon);
  AUTHORED(Text, _value);
  OPTIONAL(ButtonProxy, _button);
  OPTIONAL(Image, _inactiveIcon);
  OPTIONAL(SceneObject, _boosterIcon);
  SETTING(Stats, _fixedStat, Stats::none);

  Stats _stat = Stats::none;
};

// A candidate for a skill check in a dungeon: how hard the check is for him, for how many checks he is
// already chosen, and which of his perks would block a hazard.
class DungeonCharacterCard final : public BaseCharacterClassNoSelector {
 public:
  // Each skill check has a slot. The player is choosing a character for this one.
  struct Slot {
    int32_t index = 0;
    RKDungeonRunCheck check;
    int32_t minCharacterLevel = 0;
  };

  void InitCharacterByType(CharacterPtr character, Slot slot);
  void UpdateCharacter(bool preselect) override;

 private:
  void UpdateStats(CheckDifficulty difficulty, bool isBoosted);

  AUTHORED(Image, _difficultyIcon);
  AUTHORED(Text, _counter);
  AUTHORED(CanvasGroup, _counterWidget);
  AUTHORED(heroes_gui::CharacterDungeonPerksContainerWidgets, _perksContainer);
  AUTHORED_LIST(CharacterDungeonCardStatWidget, _statWidgets, 3);
  SETTING(Color, _normalColor, Rgb(0xE2CBC4));
  SETTING(Color, _selectedColor, Rgb(0xFFD600));

  LazyInjection<IPendingRunService> _team;
  Slot _slot;
};

}  // namespace dungeons_gui
