#pragma once

#include <cstdint>
#include <string>

#include "core/assets/IReleasable.h"

namespace engine {
class SceneObject;
}

namespace core {

class GODestroyCatcher;

// Counts the references to an asset that is loaded by its address. The scene objects that show the asset hold
// references, and so does the cache.
//
// A picture is unloaded in the frame after its last reference was released. If something still uses it then,
// it is unloaded later, together with other unused assets. If the last reference is released before the asset
// is loaded, the callbacks of IResourceManager aren't called.
class AsyncOperationHandleProxy final : public IReleasable {
 public:
  explicit AsyncOperationHandleProxy(std::string address) : _address(std::move(address)) {}

  bool IsValid() const { return _valid; }  // false after the asset was released
  void IncrementRefCount() { ++_refsCount; }
  void Release(bool force = false) override;
  std::string GetDebugName() const;  // address and number of references: "Icons/coinx(2)"

 private:
  std::string _address;
  int32_t _refsCount = 0;
  bool _valid = true;
};

// Adds a reference until `go` is destroyed or goes back to its pool.
GODestroyCatcher& IncrementRefsCountAndAddTo(std::shared_ptr<AsyncOperationHandleProxy> handle,
                                             engine::SceneObject& go);

}  // namespace core
