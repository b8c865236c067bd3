#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/wagon/QVGameSystems.h"
#include "game/wagon/WagonTimerComponent.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace wagon {

class WagonCustomerEntity;
class WagonCustomerPoint;
class WagonDispenser;
class WagonOrderEntity;
class WagonPlayer;
class WagonShelf;
class WagonTrashBin;
class WagonWorkbench;

// The state of one round, which all systems of the round share.
struct WagonGameState final : IQVGameState {
  static constexpr std::string_view LastShownWagonEventIdKeyName = "LastShownWagonEventIdKey";

  std::string key;  // the server's key for this round
  std::vector<std::shared_ptr<WagonWorkbench>> workbenches;
  std::vector<std::shared_ptr<WagonShelf>> shelves;
  std::vector<std::shared_ptr<WagonDispenser>> dispensers;
  std::vector<std::shared_ptr<WagonTrashBin>> trashBins;
  std::vector<std::shared_ptr<WagonCustomerPoint>> customerPoints;
  std::vector<std::shared_ptr<WagonCustomerEntity>> customers;
  std::vector<std::shared_ptr<WagonOrderEntity>> orders;
  std::shared_ptr<WagonPlayer> player;
  Ref<SceneObject> wagonRoot;

  int32_t score = 0;
  WagonTimerComponent elapsedTimer;
  float deltaTime = 0;
  bool isPaused = false;

  bool isOver() const override { return isPaused; }

  // The last event in which this device has shown the end of a round, or -1.
  static int64_t lastShownWagonEventId();
  static void SetLastShownWagonEventId(int64_t id);
};

}  // namespace wagon
