#include "core/assets/AsyncOperationHandleProxy.h"

#include <set>

#include "core/assets/GODestroyCatcher.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "libs/base/MainThread.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace core {
namespace {

// Pictures that are still used after their last reference was released. They are unloaded later with other
// unused assets.
struct Released : Tracked {
  Released() { TheAssets().onUnloadUnused.Add(this, &Released::UnloadAll); }
  static bool Unload(const std::string& name) {
    return engine::detail::UnloadNamedAsset<Sprite>(name) && engine::detail::UnloadNamedAsset<Texture>(name);
  }
  void UnloadAll() { std::erase_if(stillInUse, Unload); }
  std::set<std::string> stillInUse;
};

}  // namespace

void AsyncOperationHandleProxy::Release(bool force) {
  _refsCount = force ? 0 : _refsCount - 1;
  if (_refsCount > 0 || !std::exchange(_valid, false)) return;
  // The asset is unloaded in the next frame, because until then the object that showed it still refers to it.
  MainThread::Post([name = SafeName(_address).value_or("")] {
    if (!Released::Unload(name)) ResettableSingleton<Released>().stillInUse.insert(name);
  });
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
