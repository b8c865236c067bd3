#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Authored.h"
#include "libs/base/Ref.h"

namespace engine {

class ComponentClass;
class SceneObject;
class Transform;

// A piece of behaviour or looks that an object of the scene carries. The object owns it; others hold a Ref.
//
// Derive from it, name the class on a component list (ComponentList.h), and override the callbacks you need:
// what a class doesn't override costs nothing. Each call of a callback is guarded on its own. A callback may
// destroy anything, its own object too: the memory stays until the next frame.
class Component : public Tracked {
 public:
  virtual ~Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;

  // The object that has this component. In the constructor there is none yet.
  SceneObject& object() const { return *_object; }
  Transform& transform() const;
  const ComponentClass& componentClass() const { return *_class; }
  // Never used twice; later components have larger ones.
  uint64_t id() const { return _id; }

  // The component's own switch, and whether it works: then its object is active in the hierarchy, too.
  bool isEnabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  bool isWorking() const { return _working; }

  // Takes it off its object at the end of this frame, or at once.
  void Remove();
  void RemoveNow();

 protected:
  Component() = default;

  // ---- life, in this order
  // Once: inside the call that makes the object, or at its first activation if it isn't active in the
  // hierarchy then. The authored fields are filled. In a copied tree all are created, parents first, before
  // any is enabled.
  virtual void Created() {}
  // Whenever it begins to work, and when it stops.
  virtual void Enabled() {}
  virtual void Disabled() {}
  // Once, before its first frame: others had the chance to set it up.
  virtual void Started() {}
  // Only if it was created.
  virtual void Destroyed() {}

  // ---- every frame while it works
  virtual void Frame() {}
  // Called after all motion of this frame.
  virtual void LateFrame() {}

  // ---- changes of the tree, told inside the call that makes them once the component is created
  // The object has another parent, or one of its ancestors has.
  virtual void ParentChanged() {}
  // A child came, left, was switched on or off, or has another place.
  virtual void ChildrenChanged() {}

  // ---- the application, told while it works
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
