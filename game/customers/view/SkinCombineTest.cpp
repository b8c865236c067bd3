/*
 * Gives a figure its visualizer and its combiner when the component starts; test events and
 * changes of clothes go through these two.
 */
#include "game/customers/view/SkinCombineTest.h"

#include "engine/motion/Animator.h"
#include "engine/scene/Templates.h"

namespace customers {

void SkinCombineTest::Started() {
  _visualizer.emplace(object().GetInChildren<Animator>(), &object());
  _combiner.emplace(object());
}

void SkinCombineTest::TestEvent(fsm::FsmEvent fsmEvent) {
  if (_visualizer) _visualizer->HandleEvent(fsmEvent);
}

void SkinCombineTest::Combine(Ref<SceneObject>& worn, const std::string& path) {
  if (worn) worn->Destroy();
  Ref<SceneObject> clothes = _combiner && !path.empty() ? TheTemplates().Find(path) : nullptr;
  // A copy of the template is stitched on. With an empty path `worn` becomes null, after the old
  // clothes were destroyed.
  worn = clothes ? _combiner->StitchSkinnedMesh(*clothes->Copy(), false) : nullptr;
}

}  // namespace customers
