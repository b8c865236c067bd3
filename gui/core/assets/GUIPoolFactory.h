#pragma once

#include "core/pools/ObjectPoolFactory.h"

namespace gui {

// Makes widgets for a pool from one template. The widgets are inactive at first.
template <class T>
class GUIPoolFactory final : public ObjectPoolFactory<T> {
 public:
  GUIPoolFactory(std::string resourceId, std::string resourcePath, Ref<SceneObject> creationPoint)
      : ObjectPoolFactory<T>(std::move(resourceId), std::move(resourcePath), std::move(creationPoint),
                             PoolTemplate::Copies::inactive) {}
};

}  // namespace gui
