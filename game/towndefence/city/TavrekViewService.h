/*
 * Links groups of undead in the city to scene changes: one interface takes the groups in, the
 * other tells when their scene becomes active.
 */
#pragma once

#include <map>
#include <string>

#include "core/scenes/ISceneChangeObject.h"
#include "game/towndefence/SiegeForward.h"
#include "game/towndefence/city/ITavrekViewService.h"
#include "libs/base/Ref.h"

namespace towndefence {

class TavrekViewService final : public ITavrekViewService, public ISceneChangeObject, public Tracked {
 public:
  explicit TavrekViewService(ISceneController& scenes);

  void AddTavrekView(TavrekAICollection& collection) override;

  SceneType sceneType() const override { return SceneType::cityScene; }
  void OnSceneActive(SceneType) override;
  void OnSceneDisable() override {}
  void OnSceneResync() override {}

 private:
  // The key is the name of the group's object, so equal names share one entry.
  std::map<std::string, Ref<TavrekAICollection>> _tavrekControllers;
};

}  // namespace towndefence
