/*
 * Gives access to the shared reporter, which the inline methods of its class fill.
 */
#include "engine/device/services/CrashReporter.h"

#include "libs/base/ResettableSingleton.h"

namespace engine {

CrashReporter& TheCrashReporter() { return ResettableSingleton<CrashReporter>(); }

}  // namespace engine
