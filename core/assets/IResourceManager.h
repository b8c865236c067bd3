#pragma once

#include "core/assets/AsyncOperationHandleProxy.h"
#include "engine/assets/Assets.h"
#include "libs/base/Delegate.h"

namespace core {

// Gives the game its assets. Assets that are packaged with the program are found at once, by their path. All
// others have an address and are loaded in a later frame, for the scene object that shows them:
//
//   resources.GetAddressableResource<Sprite>(address, &object(), {this, &RewardView::ShowIcon});
//
// When that object is destroyed or goes back to its pool, the asset is released, and neither callback is
// called any more.
class IResourceManager {
 public:
  using ReleaseHandle = std::shared_ptr<AsyncOperationHandleProxy>;

  // Returns null if there is no such asset.
  template <class T>
  Ref<T> getResource(std::string_view path) const {
    return FindAsset<T>(path);
  }

  // Without a parent, the asset is never released automatically. `onError` is called if the address is
  // unknown, or at once if it is empty.
  template <class T>
  void GetAddressableResource(std::string address, const Ref<SceneObject>& parent,
                              Delegate<Ref<T>> onComplete = {}, Delegate<> onError = {}) const {
    GetAddressableResourceWithReleaseHandler<T>(
        std::move(address), parent,
        [onComplete = std::move(onComplete)](const Ref<T>& asset, const ReleaseHandle&) {
          onComplete(asset);
        },
        std::move(onError));
  }
  // Like GetAddressableResource, but `onComplete` also gets the asset's handle. With it a cache can keep the
  // asset after `parent` is gone.
  template <class T>
  void GetAddressableResourceWithReleaseHandler(std::string address, const Ref<SceneObject>& parent,
                                                Delegate<Ref<T>, ReleaseHandle> onComplete,
                                                Delegate<> onError = {}) const {
    if (address.empty()) return onError();
    auto handle = std::make_shared<AsyncOperationHandleProxy>(address);
    if (parent) IncrementRefsCountAndAddTo(handle, *parent);
    auto complete = [=](AsyncOperation& load) {
      bool isParentGone = parent.life() && !parent;
      if (isParentGone || !handle->IsValid()) return;
      if (Ref<T> asset = static_cast<AssetLoad<T>&>(load).result()) return onComplete(asset, handle);
      onError();
      handle->Release(true);
    };
    LoadAsset<T>(std::move(address))->onCompleted.Add(std::move(complete)).Keep();
  }

  void UnloadUnusedResources() const { TheAssets().onUnloadUnused.Raise(); }
};

}  // namespace core
