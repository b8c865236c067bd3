#pragma once

#include "core/assets/IReleasable.h"
#include "engine/scene/Component.h"

namespace core {

// Releases the assets that its scene object shows, such as pictures, when the object is destroyed or goes
// back to its pool.
class GODestroyCatcher final : public Component {
 public:
  ~GODestroyCatcher() override;
  void AddReleasable(std::shared_ptr<IReleasable> releasable) { _releasables.Add(std::move(releasable)); }
  void OnPoolRelease();

 private:
  CompositeReleasable _releasables;
};

}  // namespace core
