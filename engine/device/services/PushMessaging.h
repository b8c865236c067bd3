#pragma once

#include <string>

#include "libs/base/Event.h"

namespace engine {

// Messages that reach the player through the publisher's servers while the game is closed.
class PushMessaging {
 public:
  // Asks for the address (token) of this installation. onToken reports the address, which is a secret.
  void Register() { isRegistered = true; }
  Event<const std::string& /* token */> onToken;
  Event<const std::string& /* sender */> onMessage;

  // This simulated service gives no address and brings no messages.
  bool isRegistered = false;
};

PushMessaging& ThePushMessaging();

}  // namespace engine
