#pragma once

#include <cstdint>
#include <string>

#include "core/assets/IReleasable.h"

namespace engine {
class SceneObject;
}

namespace core {

class GODestroyCatcher;

// An asset that is loaded by address, or on its way. Everyone who needs it holds a count: the scene objects
// that show it, and the cache that keeps it. When the last count goes the asset is let go; if it hasn't come
// by then, nobody hears of it. A picture leaves the memory in the next frame, or, while somebody still refers
// to it, when unused assets are next unloaded.
class AsyncOperationHandleProxy final : public IReleasable {
 public:
  explicit AsyncOperationHandleProxy(std::string address) : _address(std::move(address)) {}

  bool IsValid() const { return _valid; }  // until it is let go
  void IncrementRefCount() { ++_refsCount; }
  void Release(bool force = false) override;
  std::string GetDebugName() const;  // "Content/Icons/coinx(2)"

 private:
  std::string _address;
  int32_t _refsCount = 0;
  bool _valid = true;
};

// The object holds a count until it is destroyed or goes back to its pool.
GODestroyCatcher& IncrementRefsCountAndAddTo(std::shared_ptr<AsyncOperationHandleProxy> handle,
                                             engine::SceneObject& go);

}  // namespace core
