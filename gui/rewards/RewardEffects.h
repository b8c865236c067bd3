#pragma once

#include <string_view>

#include "core/pools/PoolObject.h"
#include "libs/base/Namespaces.h"

namespace rewards_gui {

// Puts a pooled effect behind everything else in `parent`, and keeps the effect's own size. Returns none if
// there is no such effect.
Ref<PoolObject> SpawnEffect(std::string_view name, const Ref<SceneObject>& parent);
// `effect` may be none, or released already.
inline void ReleaseEffect(const Ref<PoolObject>& effect) {
  if (effect) effect->Release();
}

}  // namespace rewards_gui
