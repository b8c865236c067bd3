#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "libs/base/Delegate.h"
#include "libs/base/Ref.h"

namespace wagon {

class IWagonWorkbenchBubble;
class WagonDispenser;
class WagonOrderEntity;
class WagonShelf;
class WagonWorkbench;

// Commands that the client's own classes send each other during a round. No server receives them.

// ---- sent before the countdown

struct WagonCreateDispenserBubbleCommand : Command<"wagon.bind.dispenser"> {
  Ref<WagonDispenser> dispenser;
};
struct WagonWorkbenchBubbleBindCommand : Command<"wagon.workbench_bubble.bind"> {
  Ref<WagonWorkbench> workbench;
  Delegate<const Ref<IWagonWorkbenchBubble>&> onBind;
};
struct WagonShelfBubbleBindCommand : Command<"wagon.shelf_bubble.bind"> {
  Ref<WagonShelf> shelf;
};
struct WagonGamePreparedCommand : Command<"wagon.game.prepared"> {
  std::string levelName;
  float currentTime = 0;
  bool hasExtendedTime = false;
  std::vector<int32_t> scoreRange;
  std::string difficultyStage;
};

// ---- during the round

struct WagonCreateOrderCommand : Command<"wagon.bind.order"> {
  Ref<WagonOrderEntity> orderEntity;
};
// An order was served, or has timed out.
struct WagonCompleteOrderCommand : Command<"wagon.complete.order"> {
  Ref<WagonOrderEntity> orderEntity;
};
struct WagonUpdateTimeCommand : Command<"wagon.update.time"> {
  float currentTime = 0;  // the seconds until the round ends
  bool hasExtensionTime = false;
};
struct WagonUpdateScoreCommand : Command<"wagon.update.score"> {
  int32_t score = 0;
};

// ---- at the end of the round

struct WagonGameTimoutCommand : Command<"wagon.update.game_timeout"> {
  int32_t score = 0;
  std::vector<int32_t> scoreRange;
  int32_t stars = 0;
  float time = 0;  // the length of the round
  ExtraTimeData extraTime;
  bool endGameShown = false;  // whether the end of a round was already shown during this event
};
struct WagonBuyAdditionalTimeGameCommand : Command<"wagon.buy_additional_time"> {
  float time = 0;
};
struct WagonExitGameCommand : Command<"wagon.exit_game"> {};

}  // namespace wagon
