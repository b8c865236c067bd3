#pragma once

#include <string>

#include "libs/base/Event.h"

namespace engine {

// Messages that the publisher's servers send to the player while the game is closed.
class PushMessaging {
 public:
  // Requests the secret token with which the publisher's servers can message this device. onToken reports it.
  void Register() { isRegistered = true; }
  Event<const std::string& /* token */> onToken;
  Event<const std::string& /* sender */> onMessage;

  // This simulated service never raises onToken or onMessage.
  bool isRegistered = false;
};

PushMessaging& ThePushMessaging();

}  // namespace engine
