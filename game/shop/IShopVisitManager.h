#pragma once

#include <cstdint>
#include <memory>

#include "libs/base/Namespaces.h"

namespace guild {
class GuildDataWrapper;
}
namespace payloads {
struct RKUserInfo;
}

namespace shop {

// Takes the player into another player's shop, and home again.
class IShopVisitManager {
 public:
  virtual ~IShopVisitManager() = default;

  // The visit begins when the server answers, unless the player cancels it before. `guildInfo` is the owner's
  // guild, or null.
  virtual void Request(int64_t userId, const payloads::RKUserInfo& userInfo,
                       std::shared_ptr<guild::GuildDataWrapper> guildInfo) = 0;
};

}  // namespace shop
