#pragma once

#include <vector>

namespace payloads {
struct RKChatMessage;
}

namespace guild {

class IChatManager {
 public:
  virtual ~IChatManager() = default;
  // Tells the chat server that the player is there.
  virtual void StartChat() = 0;
  // Of all channels, as they came.
  virtual const std::vector<payloads::RKChatMessage>& messages() const = 0;
};

}  // namespace guild
