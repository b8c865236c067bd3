#pragma once

#include <string>

#include "libs/base/Event.h"

namespace engine {

// Messages that the publisher's servers send to the player while the game is closed.
class PushMessaging {
 public:
  // Requests the token that the publisher's servers need to send messages to this device. onToken reports the
  // token, which must stay secret.
  void Register() { isRegistered = true; }
  Event<const std::string& /* token */> onToken;
  Event<const std::string& /* sender */> onMessage;

  // This simulated service never raises onToken or onMessage.
  bool isRegistered = false;
};

PushMessaging& ThePushMessaging();

}  // namespace engine
