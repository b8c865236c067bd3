/*
 * Gives access to the shared object that holds the registration and the message events.
 */
#include "engine/device/services/PushMessaging.h"

#include "libs/base/ResettableSingleton.h"

namespace engine {

PushMessaging& ThePushMessaging() { return ResettableSingleton<PushMessaging>(); }

}  // namespace engine
