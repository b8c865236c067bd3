/*
 * Declares the window that offers a siege battle, and the plain numbers it needs for that. The
 * caller gathers the numbers, hands them to Init and listens to the events.
 */
#pragma once

#include "game/data/dungeons/DungeonEnums.h"
#include "gui/core/GUIDialog.h"
#include "gui/towndefence/SiegeGuiForward.h"

namespace towndefence_gui {

// Shows the town's forces for a siege. The player can start the battle here, or pay to skip it.
class TownDefenceStartWindow final : public GUIDialog {
 public:
  // A snapshot: the window doesn't follow later changes, so new numbers need another Init.
  struct Forces {
    int32_t battleHeroes = 0, allHeroes = 0, population = 0;
    int32_t supply = 0, minSupply = 0, maxSupply = 0;
  };

  Event<> onStart, onAutoBattle, onButtonClose;

  void Init(Difficulty difficulty, const Forces& forces);

 private:
  void OnCreated() override;
  void SetSupplies(const Forces& forces);

  AUTHORED(Image, _difficultyIcon);
  AUTHORED(Text, _difficultyText);
  AUTHORED(Text, _heroCountText);
  AUTHORED(Text, _populationCountText);
  AUTHORED(Text, _suppliesCountText);
  AUTHORED(SupplyProgressBar, _supplyBar);
  // Colors of the text on the bar, below the minimum supply and from it upwards.
  SETTING(Color, _emptyBarColor);
  SETTING(Color, _fullBarColor);
  AUTHORED(ButtonProxy, _populationTooltipButton);
  AUTHORED(ButtonProxy, _supplyTooltipButton);
  AUTHORED(ButtonProxy, _startBattleButton);
  AUTHORED(BuyButton, _autoBattleButton);
  AUTHORED(ButtonProxy, _cancelButton);
};

}  // namespace towndefence_gui
