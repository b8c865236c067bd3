#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace external {

struct AdJust;

struct AttributedPurchase {
  double localPrice = 0;
  std::string currencyId;
  std::string productId;  // the id of the game
  int64_t quantity = 0;
  std::string storeProductId;
};

// The SDK that finds out which advertisement has brought a player. The game reports his purchases and
// progress to this SDK.
class IAdjustBridge {
 public:
  virtual ~IAdjustBridge() = default;
  virtual std::string adJustId() const = 0;  // empty while it isn't known
  virtual void Init(const AdJust& settings) = 0;
  // Sets the player and his servers. Events are sent only if these are the production servers.
  virtual void UpdateAuthData(const std::string& userId, const std::string& serverInstance) = 0;

  virtual void SendPurchaseEvent(const AttributedPurchase& paymentItem) = 0;
  virtual void SendTutorialCompleteEvent() = 0;
  virtual void SendPlayer5LevelEvent() = 0;
};

}  // namespace external
