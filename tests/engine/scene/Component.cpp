/*
 * Checks which callbacks components get, and in which order, by letting them write into the shared
 * diary and comparing its text. Reading the diary also empties it, so each check covers only what
 * happened since the previous read. Activation, enabling and DestroyNow() call back at once, while
 * started, frame and late callbacks wait for a step of the frame loop. The last test leaves the
 * diary aside and calls methods by name on all components of an object.
 */
#include "engine/scene/Component.h"

#include <doctest/doctest.h>

#include <string>

#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"
#include "libs/base/ResettableSingleton.h"
#include "tests/engine/scene/Diary.h"
#include "tests/support/ExpectErrors.h"

using namespace diary;
using namespace engine;

namespace {

// Writes its callbacks into the diary. In the callback `actsIn` it also calls `act`.
class Witness : public Component {
 public:
  std::string actsIn;
  void (*act)(Witness&) = nullptr;

 protected:
  void Created() override { Note("created"); }
  void Enabled() override { Note("enabled"); }
  void Started() override { Note("started"); }
  void Frame() override { Note("frame"); }
  void LateFrame() override { Note("late"); }
  void Disabled() override { Note("disabled"); }
  void Destroyed() override { Note("destroyed"); }

 private:
  // The entry is written before `act` runs, so the diary shows the callback even if `act` throws
  // or destroys the object. `act` isn't checked for null, so a test that sets `actsIn` to the name
  // of a callback must set `act`, too.
  void Note(const std::string& what) {
    Write(*this, what);
    if (what == actsIn) act(*this);
  }
};

// The component is added after SetActive(). On an active object it has therefore written "created"
// and "enabled" before Make() returns, and `actsIn` would be set too late to act in these two.
Ref<Witness> Make(const char* name, const Ref<SceneObject>& parent = {}, bool active = true) {
  Ref<SceneObject> object = SceneObject::Create(name, parent);
  object->SetActive(active);
  return object->Add<Witness>();
}

}  // namespace

TEST_CASE("a component is created, enabled, started and called each frame, in that order") {
  Ref<Witness> a = Make("a");
  CHECK(ReadDiary() == "a.created a.enabled");
  TheFrameLoop().Step();
  CHECK(ReadDiary() == "a.started a.frame a.late");
  // The step while `a` is disabled adds no "a.frame". Enabling it again doesn't repeat
  // "a.started", because a component is started once in its life.
  a->SetEnabled(false);
  TheFrameLoop().Step();
  a->SetEnabled(true);
  TheFrameLoop().Step();
  CHECK(ReadDiary() == "a.disabled a.enabled a.frame a.late");

  SUBCASE("destroyed: usable until the end of the frame") {
    // Destroy() calls nothing back yet. The next step still runs the frame and late callbacks, and
    // only then disables and destroys the component.
    a->object().Destroy();
    CHECK(a->object().name() == "a");
    CHECK(ReadDiary() == "");
    TheFrameLoop().Step();
    CHECK(ReadDiary() == "a.frame a.late a.disabled a.destroyed");
    CHECK(!a);
    // A reference to a destroyed component tests as false, and using it throws instead of reading
    // a dead object.
    CHECK_THROWS_AS(a->object(), NullReferenceError);
  }
  SUBCASE("destroyed at once") {
    Ref<SceneObject> object = &a->object();
    a->object().DestroyNow();
    CHECK(ReadDiary() == "a.disabled a.destroyed");
    CHECK(!a);
    CHECK(!object);
  }
}

TEST_CASE("activating or deactivating an object also affects the active objects below it") {
  Ref<Witness> top = Make("top", {}, false);
  Ref<Witness> child = Make("child", &top->object());
  Ref<Witness> off = Make("off", &top->object(), false);
  TheFrameLoop().Step();
  CHECK(ReadDiary() == "");  // no object has been active yet

  top->object().SetActive(true);
  // Every "created" comes before the first "enabled", and parents come before children. So a
  // component can rely in Enabled() on the components below it having been created. `off` is
  // inactive itself, so its parent's activation doesn't reach it.
  CHECK(ReadDiary() == "top.created child.created top.enabled child.enabled");
  CHECK(!off->object().isActiveInHierarchy());
  top->object().SetActive(false);
  CHECK(ReadDiary() == "top.disabled child.disabled");
  // isActive() is the object's own switch, which the parent doesn't change. isActiveInHierarchy()
  // also takes the parents into account.
  CHECK(child->object().isActive());
  CHECK(!child->object().isActiveInHierarchy());

  // A component that is switched on again before its first frame is started only once.
  top->object().SetActive(true);
  // Drops the two "enabled" entries, so that the next check sees only the step.
  ReadDiary();
  TheFrameLoop().Step();
  CHECK(ReadDiary() == "top.started child.started top.frame child.frame top.late child.late");

  // A component is disabled when its object gets an inactive parent, and enabled when the object leaves it.
  child->object().SetParent(&off->object());
  CHECK(ReadDiary() == "child.disabled");
  child->object().SetParent({});
  CHECK(ReadDiary() == "child.enabled");
  off->object().DestroyNow();
  CHECK(ReadDiary() == "");  // `off` was never active, so its component gets no callback
}

TEST_CASE("objects may be destroyed inside their own callbacks") {
  struct {
    const char* callback;
    const char* expected;
  } cases[] = {
      {"created", "a.created a.destroyed"},
      {"enabled", "a.created a.enabled a.disabled a.destroyed"},
      {"started", "a.created a.enabled a.started a.disabled a.destroyed"},
      {"frame", "a.created a.enabled a.started a.frame a.disabled a.destroyed"},
      {"late", "a.created a.enabled a.started a.frame a.late a.disabled a.destroyed"},
      {"disabled", "a.created a.enabled a.started a.frame a.late a.disabled a.destroyed"},
  };
  // Each callback in turn destroys the object's parent, and `expected` shows how far the life of
  // `a` gets. Destroying in "created" skips "disabled", because the component was never enabled.
  // Destroying in "disabled" doesn't write a second "disabled".
  for (auto& [callback, expected] : cases) {
    CAPTURE(callback);
    ReadDiary();
    Ref<SceneObject> root = SceneObject::Create("root");
    // The root stays inactive until `actsIn` and `act` are set, so that even "created" can act.
    root->SetActive(false);
    Ref<Witness> a = Make("a", root);
    a->actsIn = callback;
    a->act = [](Witness& self) {
      self.object().parent()->DestroyNow();  // destroys `self`, too
      self.actsIn = "nothing more";          // allowed, because the memory of `self` is freed later
    };
    root->SetActive(true);
    // For "created" and "enabled" the root is already gone here. For "started", "frame" and "late"
    // it goes during the step, and for "disabled" only when the root is deactivated below.
    if (root) TheFrameLoop().Step();
    if (root) root->SetActive(false);
    CHECK(ReadDiary() == expected);
    CHECK(!a);
    CHECK(!root);
    TheFrameLoop().Step(1, 2);
  }
}

TEST_CASE("an error in a callback doesn't stop other components") {
  ExpectErrors expected("Out of bread");
  std::string lines;
  Subscription listening = TheConsole().onLine.Add([&](const ConsoleLine& line) {
    CHECK(line.kind == ConsoleKind::exception);
    lines += line.text + line.trace;
  });
  TheConsole().printing = false;
  Ref<Witness> a = Make("a"), b = Make("b");
  a->actsIn = "frame";
  a->act = [](Witness&) { throw InvalidOperationError("Out of bread"); };
  TheFrameLoop().Step();
  // Drops the first frame, which also has the "started" entries. `a` throws again in the second
  // frame, yet it still gets its late callback, and `b` gets both of its own.
  ReadDiary();
  TheFrameLoop().Step();
  CHECK(ReadDiary() == "a.frame b.frame a.late b.late");
  CHECK(lines.find("Out of bread") != std::string::npos);
  CHECK(lines.find("Witness::Frame of \"a\"") != std::string::npos);
}

namespace {

class LootBox : public Component {
 public:
  void Trigger(const std::string& name) { heard += name + " "; }
  void Lock(int count) { heard += std::to_string(count) + " "; }
  void Finish() { throw InvalidOperationError("The lid is stuck"); }
  std::string heard;
};

}  // namespace

TEST_CASE("methods are called by name") {
  ExpectErrors expected("The lid is stuck");
  TheComponentList().AddMethod("Trigger", &LootBox::Trigger);
  TheComponentList().AddMethod("Lock", &LootBox::Lock);
  TheComponentList().AddMethod("Finish", &LootBox::Finish);
  Ref<SceneObject> object = SceneObject::Create("box");
  Ref<LootBox> first = object->Add<LootBox>(), second = object->Add<LootBox>();
  // A component without the called methods doesn't disturb the calls.
  object->Add<Witness>();
  TheConsole().printing = false;
  // The result tells whether a method of this name was found, not whether it succeeded: Finish()
  // throws, and the call still returns true.
  CHECK(object->Call("Finish"));
  CHECK(object->Call("Trigger", "open"));
  CHECK(object->Call("Lock", 3));
  CHECK(!object->Call("Close"));
  CHECK(first->heard == "open 3 ");
  CHECK(second->heard == "open 3 ");
}
