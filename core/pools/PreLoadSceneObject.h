/*
 * Declares the warm-up that runs on the home thread helper, which is held by reference and must
 * outlive this object.
 */
#pragma once

#include "core/pools/IPreLoadSceneObject.h"

namespace core {

class IHomeThreadHelper;

class PreLoadSceneObject final : public IPreLoadSceneObject {
 public:
  explicit PreLoadSceneObject(IHomeThreadHelper& homeThreadHelper) : _homeThreadHelper(homeThreadHelper) {}
  void WarmUpObject(const Ref<SceneObject>& go) override;

 private:
  IHomeThreadHelper& _homeThreadHelper;
};

}  // namespace core
