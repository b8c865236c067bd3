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

// Finds out which advertisement brought a player, and reports what the player achieves.
class Attribution {
 public:
  // `userId` may be empty. onChanged is raised later if the service finds the advertisement.
  void Start(std::string appToken, std::string userId);
  Event<const AttributionData&> onChanged;
  std::string adid() const { return data ? data->adid : std::string(); }
  void Track(AttributionEvent event) { events.push_back(std::move(event)); }

  // This simulated service sends nothing: it only stores the events. If `data` is set, Start reports it.
  std::optional<AttributionData> data;
  std::vector<AttributionEvent> events;
};

Attribution& TheAttribution();

// Asks the store what led the player to install the game. Calls `answer` in a later frame, with none if the
// store doesn't know.
void RequestInstallReferrer(std::function<void(const std::optional<std::string>& referrer)> answer);

}  // namespace engine
