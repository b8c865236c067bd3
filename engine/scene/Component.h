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

  // Not in the constructor: there is no object yet.
  SceneObject& object() const;
  Transform& transform() const;
  const ComponentClass& componentClass() const { return *_class; }
  // Never used twice; later components have larger ones.
  uint64_t id() const { return _id; }

  // The component's own switch. It works while the object is active in the hierarchy, too.
  bool isEnabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  bool isWorking() const { return _working; }

  // Takes this component off its object, as destroying the object would.
  void Remove();

 protected:
  Component() = default;

  // ---- life, in this order
  // Once: inside the call that makes the object, or at its first activation if it isn't active in the
  // hierarchy then. The authored fields are filled.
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
  // After all motion of this frame.
  virtual void LateFrame() {}

  // ---- inside the call that changes the tree
  // The object has another parent, or one of its ancestors has.
  virtual void ParentChanged() {}
  // A child came, left, was switched on or off, or has another place.
  virtual void ChildrenChanged() {}

  // ---- the application
  virtual void ApplicationFocus(bool focused) {}
  virtual void ApplicationPause(bool paused) {}
  virtual void ApplicationQuit() {}

 private:
  friend class ComponentClass;
  friend class SceneObject;
  friend class World;

  SceneObject* _object = nullptr;
  const ComponentClass* _class = nullptr;
  uint64_t _id = 0;
  uint32_t _framePlace = 0, _latePlace = 0;  // in the world's lists, counted from 1
  bool _enabled = true;
  bool _working = false;
  bool _created = false;
  bool _started = false;
};

}  // namespace engine
