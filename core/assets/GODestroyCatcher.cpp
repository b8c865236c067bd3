#include "core/assets/GODestroyCatcher.h"

#include "libs/base/Guarded.h"

namespace core {

// Not in Destroyed: that is never called for what was destroyed before it was first shown.
GODestroyCatcher::~GODestroyCatcher() {
  Guarded("what a destroyed object held", [this] { OnPoolRelease(); });
}

void GODestroyCatcher::OnPoolRelease() { std::exchange(_releasables, {}).Release(); }

}  // namespace core
