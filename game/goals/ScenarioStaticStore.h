#pragma once

#include <any>
#include <string>
#include <string_view>

#include "libs/base/Ref.h"

namespace customers {
class CustomerView;
}

namespace goals {

// What the steps of scenarios leave for each other and for the shop, for the whole run. White space in a key
// doesn't count, except for DeleteKey.
class ScenarioStaticStore {
 public:
  static constexpr char scenarioTileIdKey[] = "scenarioTileId";

  static void SetValue(std::string_view key, std::any value);
  static void DeleteKey(const std::string& key);

  // None unless a Ref<CustomerView> stands under the key.
  static Ref<customers::CustomerView> GetSavedCustomer(std::string_view key);
  // An int32_t: where the next piece of furniture has to go; 0: anywhere.
  static int32_t scenarioTileId();
  static void RemoveScenarioTileId() { DeleteKey(scenarioTileIdKey); }
};

}  // namespace goals
