#pragma once

#include <cstdint>
#include <string>

#include "libs/base/OrderedMap.h"

namespace payloads {
struct GuildHelpRequest;
}

namespace guild {

class IGuildManager {
 public:
  virtual ~IGuildManager() = default;
  // Tells the guild server that the player is there.
  virtual void StartGuild() = 0;
  virtual bool IsInGuild() const = 0;
  virtual int64_t userGuildId() const = 0;  // 0 without a guild
  // The open ones of all its members, by their keys.
  virtual const base::OrderedMap<std::string, payloads::GuildHelpRequest>& HelpRequests() const = 0;
};

}  // namespace guild
