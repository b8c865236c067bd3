#include "core/assets/AsyncOperationHandleProxy.h"

#include "core/assets/GODestroyCatcher.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Text.h"

namespace core {

void AsyncOperationHandleProxy::Release(bool force) {
  _refsCount = force ? 0 : _refsCount - 1;
  if (_refsCount <= 0) _valid = false;
}

std::string AsyncOperationHandleProxy::GetDebugName() const {
  return Format("{0}x({1})", _address, _refsCount);
}

GODestroyCatcher& IncrementRefsCountAndAddTo(std::shared_ptr<AsyncOperationHandleProxy> handle,
                                             SceneObject& go) {
  handle->IncrementRefCount();
  GODestroyCatcher& catcher = *go.GetOrAdd<GODestroyCatcher>();
  catcher.AddReleasable(std::move(handle));
  return catcher;
}

}  // namespace core
