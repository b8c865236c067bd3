#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Scenes.h"

namespace engine {

class Component;
class SceneObject;

// What goes on behind the objects of the scene: it calls their components' callbacks in the right order, and
// frees them when nobody can be inside them any more. Only engine/scene/ uses it.
class World {
 public:
  World();
  ~World();

  Scenes scenes;
  // Objects and components share one row of numbers.
  uint64_t NextId() { return ++_lastId; }

  // ---- the frame's parts
  void RunStarted();
  void RunFrames();
  void RunLateFrames();
  void BuryDestroyed();

  enum class ApplicationEvent { focus, pause, quit };
  void TellAll(ApplicationEvent event, bool value);

  // ---- after a switch was turned or the tree changed: calls what follows from it
  void Refresh(SceneObject& top);
  void Refresh(Component& component);
  // Its first moment, if its object is active.
  void Create(Component& component);
  static void ParentChanged(SceneObject& top);
  static void ChildrenChanged(SceneObject* parent);

  // ---- the end
  void DestroyLater(SceneObject& object) { _condemned.push_back({&object, nullptr}); }
  void DestroyLater(Component& component) { _condemned.push_back({nullptr, &component}); }
  void DestroyNow(SceneObject& top);
  void DestroyNow(Component& component);
  // At once and silently: for templates, which nobody can be inside of.
  static void Free(SceneObject* top);

 private:
  using Components = std::vector<Component*>;

  // Components that get a call each frame. They may join and leave while it is walked.
  class Calls {
   public:
    explicit Calls(uint32_t Component::* place) : _place(place) {}
    void Join(Component& component);
    void Leave(Component& component);
    template <class Call>
    void Walk(const Call& call);

   private:
    uint32_t Component::* _place;  // where a component notes its place, counted from 1
    Components _components;
    size_t _gaps = 0;
  };
  // An object with all below it, or a single component.
  struct Body {
    SceneObject* object;
    Component* component;
  };

  void JoinFrames(Component& component);
  void Part(Component& component);
  static void Switch(SceneObject& object, bool on, Components& met);
  static void FindCreated(SceneObject& object, Components& found);
  static void EndLives(SceneObject& object);
  static void Free(const Body& body);

  uint64_t _lastId = 0;
  Components _new;  // "Started" is due
  Calls _frames, _lateFrames;
  std::vector<Body> _condemned, _buried, _buriedBefore;
};

World& TheWorld();

}  // namespace engine
