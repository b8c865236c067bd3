#pragma once

#include <cstdint>
#include <string>

#include "core/assets/IReleasable.h"

namespace engine {
class SceneObject;
}

namespace core {

class GODestroyCatcher;

// Counts the references to an asset that was loaded by its address, or is being loaded. The scene objects
// that show the asset hold references, and so does the cache. When the last reference is released, so is the
// asset; if it is still being loaded then, no callback is called. A released picture is unloaded in the next
// frame, or, if it is still in use, when unused assets are next unloaded.
class AsyncOperationHandleProxy final : public IReleasable {
 public:
  explicit AsyncOperationHandleProxy(std::string address) : _address(std::move(address)) {}

  bool IsValid() const { return _valid; }  // until the asset is released
  void IncrementRefCount() { ++_refsCount; }
  void Release(bool force = false) override;
  std::string GetDebugName() const;  // "Content/Icons/coinx(2)"

 private:
  std::string _address;
  int32_t _refsCount = 0;
  bool _valid = true;
};

// Holds a reference until the object is destroyed or goes back to its pool.
GODestroyCatcher& IncrementRefsCountAndAddTo(std::shared_ptr<AsyncOperationHandleProxy> handle,
                                             engine::SceneObject& go);

}  // namespace core
