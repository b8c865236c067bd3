#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Authored.h"
#include "libs/base/Ref.h"

namespace engine {

class ComponentClass;
class SceneObject;
class Transform;

// A part of an object in the scene that gives it behaviour or looks. The object owns it; others hold a Ref.
//
// Derive from it, add the class to a component list (ComponentList.h), and override the callbacks that you
// need; callbacks that aren't overridden cost nothing. Errors in a callback are logged. A callback may
// destroy anything, even its own object: the memory stays until the next frame.
class Component : public Tracked {
 public:
  virtual ~Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;

  // The object that has this component. In the constructor there is none yet.
  SceneObject& object() const { return *_object; }
  Transform& transform() const;
  const ComponentClass& componentClass() const { return *_class; }
  // Ids are never reused. Later components have larger ones.
  uint64_t id() const { return _id; }

  // isEnabled is the component's own switch. isWorking also needs an object that is active in the hierarchy.
  bool isEnabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  bool isWorking() const { return _working; }

  // Remove takes the component from its object shortly before the next drawing, RemoveNow at once.
  void Remove();
  void RemoveNow();

 protected:
  Component() = default;

  // ---- the component's life: Created, Enabled, Started, Disabled, Destroyed.
  // Called once: inside the call that makes the component, or when its object first becomes active in the
  // hierarchy. The authored fields are filled already. In a copied tree all components are created, parents
  // first, before any is enabled.
  virtual void Created() {}
  // Called whenever the component begins to work, and when it stops.
  virtual void Enabled() {}
  virtual void Disabled() {}
  // Called once, before the component's first frame. By then other code has had the chance to set it up.
  virtual void Started() {}
  // Called only if Created was called.
  virtual void Destroyed() {}

  // ---- called every frame while the component works
  virtual void Frame() {}
  // Called after all motion of this frame.
  virtual void LateFrame() {}

  // ---- changes of the tree. These are called inside the call that makes the change, but not before Created.
  // The object has another parent, or one of its ancestors has.
  virtual void ParentChanged() {}
  // A child was added, removed, switched on or off, or has another place among its siblings.
  virtual void ChildrenChanged() {}

  // ---- events of the application, called while the component works
  virtual void ApplicationFocus(bool focused) {}
  virtual void ApplicationPause(bool paused) {}
  virtual void ApplicationQuit() {}

 private:
  friend class CastTo;
  friend class ComponentClass;
  friend class SceneObject;
  friend class ComponentScheduler;
  enum class Stage : uint8_t { made, creating, created, leaving, gone };

  SceneObject* _object = nullptr;
  const ComponentClass* _class = nullptr;
  uint64_t _id = 0;
  uint32_t _framePlace = 0, _lateFramePlace = 0;
  Stage _stage = Stage::made;
  bool _enabled = true;
  bool _working = false;
  bool _started = false;
};

}  // namespace engine
