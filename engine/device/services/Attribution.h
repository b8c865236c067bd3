#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace engine {

// Which advertisement has brought the player to the game.
struct AttributionData {
  std::string adid, network, campaign, adgroup, creative, clickLabel, trackerName, trackerToken;
};

struct AttributionEvent {
  std::string token;
  double revenue = 0;  // in `currency`
  std::string currency;
  OrderedMap<std::string, std::string> partnerParameters;
};

// Finds out which advertisement brought a player, and reports what he achieves.
class Attribution {
 public:
  // `userId` may be empty. onChanged follows only if the service finds the advertisement.
  void Start(std::string appToken, std::string userId);
  Event<const AttributionData&> onChanged;
  std::string adid() const { return data ? data->adid : std::string(); }
  void Track(AttributionEvent event) { events.push_back(std::move(event)); }

  // Nothing is sent here: the events are only kept. Tests can set `data` before the start.
  std::optional<AttributionData> data;
  std::vector<AttributionEvent> events;
};

Attribution& TheAttribution();

// Asks the store how the game was installed. `answer` is always called, in a later frame, with none when the
// store doesn't know.
void RequestInstallReferrer(std::function<void(const std::optional<std::string>& referrer)> answer);

}  // namespace engine
