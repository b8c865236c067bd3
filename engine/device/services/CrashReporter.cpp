#include "engine/device/services/CrashReporter.h"

#include "libs/base/PerRun.h"

namespace engine {

CrashReporter& TheCrashReporter() { return PerRun<CrashReporter>(); }

}  // namespace engine
