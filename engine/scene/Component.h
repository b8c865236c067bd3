#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Authored.h"
#include "libs/base/Ref.h"

namespace engine {

class ComponentClass;
class SceneObject;
class Transform;

// A part of a SceneObject that gives the object behaviour or looks. The object owns its components; other
// code holds a Ref.
//
// Derive from this class, add your class to the list in ComponentList.h, and override the callbacks that you
// need; callbacks that aren't overridden cost nothing. Errors in a callback are logged. A callback may
// destroy anything, even its own object: the memory stays until the next frame.
class Component : public Tracked {
 public:
  virtual ~Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;

  // The object that has this component. Not available in the constructor.
  SceneObject& object() const { return *_object; }
  Transform& transform() const;
  const ComponentClass& componentClass() const { return *_class; }
  // Ids are never reused. Later components have larger ones.
  uint64_t id() const { return _id; }

  // The component works only while it is switched on (SetEnabled) and its object is active in the hierarchy.
  bool isEnabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  bool isWorking() const { return _working; }

  // Remove destroys the component shortly before the next drawing, RemoveNow at once.
  void Remove();
  void RemoveNow();

 protected:
  Component() = default;

  // ---- the component's life: Created, Enabled, Started, Disabled, Destroyed.
  // Called once, as soon as the component's object is active in the hierarchy. In copies of templates, the
  // authored fields are filled already. In a tree that becomes active, Created is called for all, parents
  // first, before any Enabled.
  virtual void Created() {}
  // Enabled is called whenever isWorking becomes true, Disabled whenever it becomes false.
  virtual void Enabled() {}
  virtual void Disabled() {}
  // Called once, before the component's first Frame. At that time, the code that added the component has
  // already set it up.
  virtual void Started() {}
  // Called only if Created was called.
  virtual void Destroyed() {}

  // ---- called every frame while isWorking is true
  virtual void Frame() {}
  // Called after tweens, animators and scroll views have moved their objects.
  virtual void LateFrame() {}

  // ---- changes of the tree of objects. These are called inside the call that makes the change, but not
  // before Created.
  // The object or one of its ancestors has got a new parent.
  virtual void ParentChanged() {}
  // A child was added, removed, switched on or off, or moved among its siblings.
  virtual void ChildrenChanged() {}

  // ---- events of the application, called while isWorking is true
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
