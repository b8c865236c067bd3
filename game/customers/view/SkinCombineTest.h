#pragma once

#include <optional>
#include <string>

#include "engine/scene/Component.h"
#include "game/customers/view/FsmEventsVisualizer.h"
#include "game/scene/characters/SkinnedRendererCombiner.h"

namespace customers {

// A developer tool: puts clothes on a figure, and plays a customer's animations to test them.
class SkinCombineTest final : public Component {
 public:
  void CombineHead() { Combine(_headObject, _head); }
  void CombineHands() { Combine(_handsObject, _hands); }
  void CombineTorso() { Combine(_torsoObject, _torso); }
  void CombineFeet() { Combine(_feetObject, _feet); }
  void TestEvent(fsm::FsmEvent fsmEvent);

 private:
  void Started() override;
  void Frame() override { _visualizer->TickTack(); }
  void Combine(Ref<SceneObject>& worn, const std::string& path);

  // The paths of the clothes' templates. If one is empty, the figure wears nothing on that part.
  SETTING(std::string, _head);
  SETTING(std::string, _hands);
  SETTING(std::string, _torso);
  SETTING(std::string, _feet);
  Ref<SceneObject> _headObject, _handsObject, _torsoObject, _feetObject;
  std::optional<FsmEventsVisualizer> _visualizer;
  std::optional<scene::SkinnedRendererCombiner> _combiner;
};

}  // namespace customers
