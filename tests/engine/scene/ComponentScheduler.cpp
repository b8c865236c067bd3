/*
 * Stress-tests the scheduler with components that change the scene at random from inside their own
 * callbacks. Each component keeps its own small state machine and counts callbacks that don't fit
 * its state. The test runs thousands of frames and then expects many callbacks and no disorder.
 */
#include "engine/scene/ComponentScheduler.h"

#include <doctest/doctest.h>

#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "libs/base/Console.h"
#include "libs/base/Random.h"
#include "tests/support/ExpectErrors.h"

using namespace engine;

namespace {

int callbacks = 0, disorderly = 0, depth = 0;

// Changes the scene at random in its callbacks, and checks that the callbacks come in the right order.
class Wild : public Component {
 public:
  // May point to another component, or to none. Act() and the template set it, and Live() watches
  // it.
  OPTIONAL(Wild, _friend);

 protected:
  void Created() override { Live(_state == fresh, created); }
  void Enabled() override { Live(_state == created || _state == resting, working); }
  void Started() override { Live(_state == working, working); }
  void Frame() override { Live(_state == working, working); }
  void LateFrame() override { Live(_state == working, working); }
  void Disabled() override { Live(_state == working, resting); }
  void Destroyed() override { Live(_state == created || _state == resting, gone); }
  void ParentChanged() override { Live(_state != fresh && _state != gone, _state); }
  void ChildrenChanged() override { Live(_state != fresh && _state != gone, _state); }

 private:
  enum State { fresh, created, working, resting, gone };

  // The new state is stored before Act() runs, because a deed can trigger further callbacks of
  // this same component, and these must be judged by the new state.
  void Live(bool inOrder, State next) {
    ++callbacks;
    disorderly += !inOrder;
    _state = next;
    // A component that has had its Destroyed() callback must no longer count as working, even if
    // the reference to it still holds.
    if (_friend) disorderly += _friend->_state == gone && _friend->isWorking();
    // The upper bound of Range() is excluded, so one callback in eight acts. The limit on `depth`
    // ends chains in which deeds cause callbacks that cause deeds.
    if (depth > 10 || Chance().Range(0, 8) > 0) return;
    ++depth;
    // Errors such as a parent below its own child are expected. Catching them here also makes sure
    // that `depth` is counted down again.
    CatchAndLog("a wild deed", [&] { Act(); });
    --depth;
  }

  void Act() {
    std::vector<Ref<Wild>> all = SceneObject::FindAll<Wild>();
    auto any = [&] { return all.empty() ? Ref<Wild>() : all[size_t(Chance().Range(0, int(all.size())))]; };
    Ref<Wild> one = Chance().Range(0, 2) ? Ref<Wild>(this) : any(), other = any();
    if (!one || !other) return;
    SceneObject& object = one->object();
    switch (Chance().Range(0, 16)) {
      case 0:
        return object.Destroy();
      case 1:
        return object.DestroyNow();
      case 2:
        return object.SetActive(!object.isActive());
      case 3:
        return object.SetActive(false);
      case 4:
        return object.SetParent(&other->object());  // an error if the new parent is below `object`
      case 5:
        return object.SetParent({});
      case 6:
        return object.SetAsFirstSibling();
      case 7:
        // Copies only while fewer than 100 components are found, and destroys otherwise, so that
        // copies of whole subtrees can't grow without bound.
        return all.size() < 100 ? void(object.Copy(&other->object())) : object.DestroyNow();
      case 8:
        return void(object.Add<Wild>());
      case 9:
        return one->Remove();
      case 10:
        return one->RemoveNow();
      case 11:
        return one->SetEnabled(!one->isEnabled());
      case 12:
        return void(one->_friend = other);
      case 13:
        return object.KeepAcrossScenes();
      case 14:
        return TheScenes().Load("Wilds", Chance().Range(0, 3) ? SceneMode::additive : SceneMode::single);
      case 15:
        return TheScenes().Unload("Wilds");
    }
  }

  State _state = fresh;
};

}  // namespace

TEST_CASE("callbacks may do anything to the scene") {
  ExpectErrors expected("a wild deed");
  TheConsole().printing = false;
  TheComponentList().Add<Wild>();
  TheTemplates().Put("scenes/Wilds", R"({ "/a": {"Wild": {}}, "/a/b": {"Wild": {"friend": ".."}} })");
  // A fixed seed repeats the same random choices.
  Chance().Seed(1);
  for (int frame = 0; frame < 5000; ++frame) {
    SceneObject::Create("root")->Add<Wild>();
    TheFrameLoop().Step();
    // Over time most objects become inactive, so all are destroyed every 50 frames.
    if (frame % 50 == 0)
      for (const Ref<Wild>& wild : SceneObject::FindAll<Wild>())
        if (wild) wild->object().DestroyNow();
  }
  // Without this check the test would also pass if hardly any callback came.
  CHECK(callbacks > 50'000);
  CHECK(disorderly == 0);
}
