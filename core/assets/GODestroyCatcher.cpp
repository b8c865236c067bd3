#include "core/assets/GODestroyCatcher.h"

#include "libs/base/CatchAndLog.h"

namespace core {

// Not in Destroyed, because that isn't called for an object that was destroyed before it was first shown.
GODestroyCatcher::~GODestroyCatcher() {
  CatchAndLog("what a destroyed object held", [this] { OnPoolRelease(); });
}

void GODestroyCatcher::OnPoolRelease() { std::exchange(_releasables, {}).Release(); }

}  // namespace core
