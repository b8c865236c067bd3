#pragma once

#include <string_view>

#include "core/pools/PoolObject.h"
#include "libs/base/Namespaces.h"

namespace rewards_gui {

// Takes the effect `name` from its pool and puts it behind everything else in `parent`. Returns none if there
// is no effect of this name.
Ref<PoolObject> SpawnEffect(std::string_view name, const Ref<SceneObject>& parent);
// `effect` may be none, or released already.
inline void ReleaseEffect(const Ref<PoolObject>& effect) {
  if (effect) effect->Release();
}

}  // namespace rewards_gui
