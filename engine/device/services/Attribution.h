#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace engine {

// Which advertisement brought the player.
struct AttributionData {
  std::string adid, network, campaign, adgroup, creative, clickLabel, trackerName, trackerToken;
};

struct AttributionEvent {
  std::string token;
  double revenue = 0;  // with a currency
  std::string currency;
  OrderedMap<std::string, std::string> partnerParameters;
};

// Finds out where players come from, and tells that service what they achieve.
class Attribution {
 public:
  // `userId` may be empty. onChanged follows if the service knows something, perhaps never.
  void Start(std::string appToken, std::string userId);
  Event<const AttributionData&> onChanged;
  std::string adid() const { return data ? data->adid : std::string(); }
  void Track(AttributionEvent event) { events.push_back(std::move(event)); }

  // The stand-in knows nothing, unless a test sets it before the start, and keeps what was tracked.
  std::optional<AttributionData> data;
  std::vector<AttributionEvent> events;
};

Attribution& TheAttribution();

// What the store tells of how the game was installed; none when it can't say. Answered later, and always.
void RequestInstallReferrer(std::function<void(const std::optional<std::string>& referrer)> answer);

}  // namespace engine
