#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Scenes.h"

namespace engine {

class Component;
class SceneObject;

// Internal to engine/scene: calls the callbacks of components in the right order, and frees objects when none
// of their code can be running any more.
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

  // ---- called after an object or component was switched, or the tree has changed. These run the callbacks
  // that follow from the change.
  void Refresh(SceneObject& top);
  void Refresh(Component& component);
  // Calls "Created", if the component's object is active.
  void Create(Component& component);
  static void ParentChanged(SceneObject& top);
  static void ChildrenChanged(SceneObject* parent);

  // ---- destruction
  void DestroyLater(SceneObject& object) { _condemned.push_back({&object, nullptr}); }
  void DestroyLater(Component& component) { _condemned.push_back({nullptr, &component}); }
  void DestroyNow(SceneObject& top);
  void DestroyNow(Component& component);
  // Frees a tree at once and without callbacks. Only for trees whose code can't be running.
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
    uint32_t Component::* _place;  // the member that holds a component's place in the list, from 1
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
  Components _new;  // components whose "Started" must still be called
  Calls _frames, _lateFrames;
  std::vector<Body> _condemned, _buried, _buriedBefore;
};

ComponentScheduler& TheComponentScheduler();

}  // namespace engine
