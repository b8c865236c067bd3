/*
 * Declares the functions that make the run game's managers, subscribers and scene components known
 * to the rest of the program.
 */
#pragma once

#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace core {
class IIoC;
}
namespace engine {
class ComponentList;
}

namespace rungame {

struct RunGameServices {
  void RegisterServices(core::IIoC& ioc);
};

void RegisterRunGameSubscribers(commands::SubscriberList& list);
void RegisterRunGameComponents(engine::ComponentList& list);

}  // namespace rungame
