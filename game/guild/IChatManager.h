#pragma once

namespace guild {

class IChatManager {
 public:
  virtual ~IChatManager() = default;
  // Tells the chat server that the player is there.
  virtual void StartChat() = 0;
};

}  // namespace guild
