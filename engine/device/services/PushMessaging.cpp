#include "engine/device/services/PushMessaging.h"

#include "libs/base/PerRun.h"

namespace engine {

PushMessaging& ThePushMessaging() { return PerRun<PushMessaging>(); }

}  // namespace engine
