/*
 * Drives the callbacks of components and the destruction of objects. A change of activity goes
 * through Refresh, which compares the wanted state with the stored one, calls Enabled or Disabled,
 * and queues components that haven't started in _new. RunStarted takes them from there and enters
 * them in the lists that RunFrames and RunLateFrames walk. Destruction ends lives at once but only
 * buries the memory, which a later BuryDestroyed frees. This lets callbacks destroy things while
 * loops here still hold plain pointers to them.
 */
#include "engine/scene/ComponentScheduler.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

using Components = std::vector<Component*>;

// Calls a component's callback. An error is logged with the names of the callback and the object.
template <class Call>
void Notify(Component& component, const char* callback, const Call& call) {
  // The error stops here, so that the remaining components still get their callbacks.
  try {
    call(component);
  } catch (...) {
    std::string place = std::string(component.componentClass().name()) + "::" + callback + " of \"" +
                        component.object().path() + "\"";
    ReportCaughtError(place.c_str());
  }
}

}  // namespace

ComponentScheduler& TheComponentScheduler() { return ResettableSingleton<ComponentScheduler>(); }

ComponentScheduler::ComponentScheduler()
    : _frames(&Component::_framePlace), _lateFrames(&Component::_lateFramePlace) {}

ComponentScheduler::~ComponentScheduler() {
  // At the end, memory is freed without any Disabled or Destroyed callbacks.
  for (const std::unique_ptr<Scene>& scene : scenes.all())
    for (SceneObject* root : std::exchange(scene->_roots, {})) Free(root);
  for (std::vector<Body>* bodies : {&_buried, &_buriedBefore})
    for (const Body& body : *bodies) Free(body);
}

// ---- steps of a frame

void ComponentScheduler::RunStarted() {
  for (size_t i = 0; i < _new.size(); ++i) {  // callbacks may add to the list
    Component& component = *_new[i];
    // A component that was switched off before its turn is dropped. Refresh queues it again when
    // it is switched on, because _started is still false. If it is in the list twice, _started
    // stops the second call.
    if (!component._working || component._started) continue;
    // Set before the callback: if Started switches the component off and on, Refresh then joins it
    // to the frames instead of queuing it again.
    component._started = true;
    Notify(component, "Started", [](Component& component) { component.Started(); });
    if (component._working) JoinFrames(component);
  }
  _new.clear();
}

void ComponentScheduler::RunFrames() {
  _frames.Walk([](Component& component) {
    Notify(component, "Frame", [](Component& component) { component.Frame(); });
  });
}

void ComponentScheduler::RunLateFrames() {
  _lateFrames.Walk([](Component& component) {
    Notify(component, "LateFrame", [](Component& component) { component.LateFrame(); });
  });
}

// Destroys what was condemned, then frees what was buried before the previous call ended. A body
// passes from _buried to _buriedBefore in one call and is freed in the next. An entry that has
// been destroyed in the meantime still has its memory here, and DestroyNow returns early for it.
void ComponentScheduler::BuryDestroyed() {
  for (size_t i = 0; i < _condemned.size(); ++i) {  // callbacks may add to the list
    auto [object, component] = _condemned[i];
    if (object)
      DestroyNow(*object);
    else
      DestroyNow(*component);
  }
  _condemned.clear();
  std::vector<Body> old = std::exchange(_buriedBefore, std::exchange(_buried, {}));
  for (const Body& body : old) Free(body);
}

void ComponentScheduler::TellAll(ApplicationEvent event, bool value) {
  // Indexed by the event, so the order must match that of ApplicationEvent.
  static constexpr ComponentClass::Callback callbacks[] = {
      ComponentClass::applicationFocus, ComponentClass::applicationPause, ComponentClass::applicationQuit};
  // The list holds Refs, and each is checked just before its call, because an earlier callback may
  // have destroyed or switched off a later component.
  for (const Ref<Component>& component : SceneObject::FindAll<Component>()) {
    if (!component || !component->_working || !component->_class->Has(callbacks[int(event)])) continue;
    Notify(*component, "Application", [&](Component& component) {
      switch (event) {
        case ApplicationEvent::focus:
          return component.ApplicationFocus(value);
        case ApplicationEvent::pause:
          return component.ApplicationPause(value);
        case ApplicationEvent::quit:
          return component.ApplicationQuit();
      }
    });
  }
}

// ---- components that are called each frame

void ComponentScheduler::Calls::Join(Component& component) {
  // Places count from 1, so that 0 can mean "not in the list". This makes a second Join harmless.
  if (component.*_place) return;
  _components.push_back(&component);
  component.*_place = uint32_t(_components.size());
}

void ComponentScheduler::Calls::Leave(Component& component) {
  if (uint32_t place = std::exchange(component.*_place, 0)) {
    // Leaves a gap instead of erasing, because a Walk may be under way and the other components'
    // places must stay right.
    _components[place - 1] = nullptr;
    ++_gaps;
  }
}

template <class Call>
void ComponentScheduler::Calls::Walk(const Call& call) {
  // The end is fixed beforehand, so components that join during the walk are first called in the
  // next one. The index stays valid when the vector grows.
  for (size_t i = 0, end = _components.size(); i < end; ++i)
    if (Component* component = _components[i]) call(*component);
  // Gaps are closed only when they exceed a quarter of the list: of 8 entries, 2 gaps stay, but 3
  // are removed. Then all places are numbered anew.
  if (_gaps * 4 <= _components.size()) return;
  std::erase(_components, nullptr);
  _gaps = 0;
  for (size_t i = 0; i < _components.size(); ++i) _components[i]->*_place = uint32_t(i + 1);
}

void ComponentScheduler::JoinFrames(Component& component) {
  if (component._class->Has(ComponentClass::frame)) _frames.Join(component);
  if (component._class->Has(ComponentClass::lateFrame)) _lateFrames.Join(component);
}

// ---- switching on and off

void ComponentScheduler::Refresh(SceneObject& top) {
  // A root has no parent to follow, so it counts as active when it belongs to a scene.
  bool on = top.CanBeActive() && (top._parent ? top._parent->_activeInHierarchy : top._scene != nullptr);
  if (on == top._activeInHierarchy) return;
  // All objects are switched before the first callback runs.
  Components met;
  // Collects parents before their children, which gives the order of the callbacks below.
  Switch(top, on, met);
  if (on)
    for (Component* component : met) Create(*component);
  // Each component's state is worked out afresh here, so one whose object was switched off again
  // by a Created callback doesn't get Enabled.
  for (Component* component : met) Refresh(*component);
}

void ComponentScheduler::Switch(SceneObject& object, bool on, Components& met) {
  object._activeInHierarchy = on;
  if (!on) ++object._timesSwitchedOff;
  met.insert(met.end(), object._components.begin(), object._components.end());
  for (SceneObject* child : object._children)
    if (child->CanBeActive() && child->_activeInHierarchy != on) Switch(*child, on, met);
}

void ComponentScheduler::Create(Component& component) {
  if (component._stage != Component::Stage::made || !component._object->_activeInHierarchy) return;
  component._stage = Component::Stage::creating;
  Notify(component, "Created", [](Component& component) { component.Created(); });
  // Created may have destroyed its own component. The stage is then past creating and must not be
  // set back.
  if (component._stage == Component::Stage::creating) component._stage = Component::Stage::created;
}

void ComponentScheduler::Refresh(Component& component) {
  // While Created runs, the stage is still creating, so SetEnabled inside it only stores the flag,
  // and Enabled can't come before Created has returned.
  bool works = component._enabled && component._stage == Component::Stage::created &&
               component._object->_activeInHierarchy;
  if (works == component._working) return;
  component._working = works;
  if (works) {
    // A component that has started before goes straight back to the frame lists. A new one must
    // wait for RunStarted.
    if (component._started)
      JoinFrames(component);
    else
      _new.push_back(&component);
    Notify(component, "Enabled", [](Component& component) { component.Enabled(); });
  } else {
    // Does nothing for a component that hasn't joined, such as one that never started.
    _frames.Leave(component);
    _lateFrames.Leave(component);
    Notify(component, "Disabled", [](Component& component) { component.Disabled(); });
  }
}

// ---- destruction

void ComponentScheduler::DestroyNow(SceneObject& top) {
  if (top._stage != SceneObject::Stage::living) return;  // its destruction has already begun
  top._stage = SceneObject::Stage::leaving;
  Refresh(top);
  // "Destroyed" callbacks may add components below `top`, which are destroyed, too. They may also move
  // objects out of the tree, which aren't destroyed.
  for (Components met; FindCreated(top, met), !met.empty(); met.clear())
    for (Component* component : met)
      if (component->_object->IsBelow(top)) Part(*component);
  if (top._stage == SceneObject::Stage::gone) return;  // a callback has destroyed an ancestor

  // Read before Detach takes the object out of the tree, since the parent is told only at the end.
  Ref<SceneObject> parent = top._parent;
  top.Detach();
  EndLives(top);
  // One entry covers the whole tree, because Free goes down through the children.
  _buried.push_back({&top, nullptr});
  ChildrenChanged(parent.get());
}

// Components whose Created was never called are left out, so they don't get Destroyed either.
void ComponentScheduler::FindCreated(SceneObject& object, Components& found) {
  for (Component* component : object._components)
    if (component->_stage == Component::Stage::creating || component->_stage == Component::Stage::created)
      found.push_back(component);
  for (SceneObject* child : object._children) FindCreated(*child, found);
}

void ComponentScheduler::Part(Component& component) {
  if (component._stage != Component::Stage::creating && component._stage != Component::Stage::created) return;
  // With this stage, Refresh finds that the component can't work, so Disabled comes before
  // Destroyed. A repeated call of Part returns above.
  component._stage = Component::Stage::leaving;
  Refresh(component);
  Notify(component, "Destroyed", [](Component& component) { component.Destroyed(); });
}

void ComponentScheduler::EndLives(SceneObject& object) {
  object._stage = SceneObject::Stage::gone;
  object.EndLife();
  object._transform.EndLife();
  for (Component* component : object._components) {
    component->_stage = Component::Stage::gone;
    component->EndLife();
  }
  for (SceneObject* child : object._children) EndLives(*child);
}

void ComponentScheduler::DestroyNow(Component& component) {
  // Relies on the order of the stages: leaving and gone come last.
  if (component._stage >= Component::Stage::leaving) return;
  if (component._object->_transform._rect == &component) return;  // a RectTransform can't be removed
  Part(component);
  // Destroyed may have destroyed the whole object. The component is then freed with that object
  // and must not be buried a second time.
  if (component._stage == Component::Stage::gone) return;
  // Once out of the object's list, the component is freed only through its own entry in _buried.
  std::erase(component._object->_components, &component);
  component._stage = Component::Stage::gone;
  component.EndLife();
  _buried.push_back({nullptr, &component});
}

void ComponentScheduler::Free(const Body& body) {
  // An entry holds either an object or a component, and deleting null does nothing.
  delete body.component;
  if (body.object) Free(body.object);
}

void ComponentScheduler::Free(SceneObject* top) {
  for (SceneObject* child : top->_children) Free(child);
  for (Component* component : top->_components) delete component;
  delete top;
}

// ---- changes of the tree

void ComponentScheduler::ParentChanged(SceneObject& top) {
  Components all;
  FindCreated(top, all);
  // Refs, because one callback may destroy components that are still to be told. All are collected
  // first, so changes of the tree during the callbacks don't disturb the loop.
  std::vector<Ref<Component>> concerned;
  for (Component* component : all)
    if (component->_class->Has(ComponentClass::parentChanged)) concerned.emplace_back(component);
  for (const Ref<Component>& component : concerned)
    if (component && component->_stage == Component::Stage::created)
      Notify(*component, "ParentChanged", [](Component& component) { component.ParentChanged(); });
}

void ComponentScheduler::ChildrenChanged(SceneObject* parent) {
  if (!parent) return;
  // If a callback destroys the parent, its memory stays until the next frame.
  for (size_t i = 0; i < parent->_components.size(); ++i) {
    // The list is read by index, with its size checked each time, because a callback may add or
    // remove components.
    Component& component = *parent->_components[i];
    if (component._stage == Component::Stage::created &&
        component._class->Has(ComponentClass::childrenChanged))
      Notify(component, "ChildrenChanged", [](Component& component) { component.ChildrenChanged(); });
  }
}

}  // namespace engine
