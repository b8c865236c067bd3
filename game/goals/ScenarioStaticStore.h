#pragma once

#include <any>
#include <string>
#include <string_view>

#include "libs/base/Ref.h"

namespace customers {
class CustomerView;
}

namespace goals {

// Values that steps of scenarios store for other steps and for the shop, until the game is closed. White
// space in keys is ignored, except in DeleteKey.
class ScenarioStaticStore {
 public:
  static constexpr char scenarioTileIdKey[] = "scenarioTileId";

  static void SetValue(std::string_view key, std::any value);
  static void DeleteKey(const std::string& key);

  // Returns null if no customer is stored with this key, or if he has gone.
  static Ref<customers::CustomerView> GetSavedCustomer(std::string_view key);
  // The tile on which the player's next piece of furniture shall appear; 0: none.
  static int32_t scenarioTileId();
  static void RemoveScenarioTileId() { DeleteKey(scenarioTileIdKey); }
};

}  // namespace goals
