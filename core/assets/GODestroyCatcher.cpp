#include "core/assets/GODestroyCatcher.h"

#include "libs/base/CatchAndLog.h"

namespace core {

// The assets aren't released in Destroyed, because the engine doesn't call that function for an object that
// was never shown.
GODestroyCatcher::~GODestroyCatcher() {
  CatchAndLog("freeing what a destroyed object has used", [this] { OnPoolRelease(); });
}

void GODestroyCatcher::OnPoolRelease() { std::exchange(_releasables, {}).Release(); }

}  // namespace core
