#pragma once

#include "core/assets/IReleasable.h"
#include "engine/scene/Component.h"

namespace core {

// Belongs to a scene object that shows loaded assets, such as pictures. Releases these assets when the scene
// object is destroyed or goes back to its pool.
class GODestroyCatcher final : public Component {
 public:
  ~GODestroyCatcher() override;
  void AddReleasable(std::shared_ptr<IReleasable> releasable) { _releasables.Add(std::move(releasable)); }
  void OnPoolRelease();

 private:
  CompositeReleasable _releasables;
};

}  // namespace core
