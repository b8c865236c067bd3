#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Scenes.h"

namespace engine {

class Component;
class SceneObject;

// The inner workings of the scene: it calls the callbacks of components in the right order, and frees objects
// when none of their code can be running any more. Only engine/scene/ uses it.
class ComponentScheduler {
 public:
  ComponentScheduler();
  ~ComponentScheduler();

  Scenes scenes;
  // Objects and components share one sequence of ids.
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
  // Calls "Created", if the component's object is active.
  void Create(Component& component);
  static void ParentChanged(SceneObject& top);
  static void ChildrenChanged(SceneObject* parent);

  // ---- the end
  void DestroyLater(SceneObject& object) { _condemned.push_back({&object, nullptr}); }
  void DestroyLater(Component& component) { _condemned.push_back({nullptr, &component}); }
  void DestroyNow(SceneObject& top);
  void DestroyNow(Component& component);
  // Frees a template at once and without callbacks: no code of it can be running.
  static void Free(SceneObject* top);

 private:
  using Components = std::vector<Component*>;

  // Components that get a call each frame. They may join and leave while the list is being called.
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

ComponentScheduler& TheComponentScheduler();

}  // namespace engine
