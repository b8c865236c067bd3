#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Scenes.h"

namespace engine {

class Component;
class SceneObject;

// Internal to engine/scene. Calls the callbacks of components in the right order. Frees destroyed objects and
// components when none of their callbacks can be running any more.
class ComponentScheduler {
 public:
  ComponentScheduler();
  ~ComponentScheduler();

  Scenes scenes;
  // Objects and components share one sequence of ids.
  uint64_t NextId() { return ++_lastId; }

  // ---- steps of a frame
  void RunStarted();
  void RunFrames();
  void RunLateFrames();
  void BuryDestroyed();

  enum class ApplicationEvent { focus, pause, quit };
  void TellAll(ApplicationEvent event, bool value);

  // ---- callbacks after a change: objects or components were switched on or off, or the tree has changed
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
  // Frees an object and all below it at once, without callbacks. None of their functions may be running.
  static void Free(SceneObject* top);

 private:
  using Components = std::vector<Component*>;

  // Components for which Walk runs `call` each frame. Meanwhile components may join and leave the list.
  class Calls {
   public:
    explicit Calls(uint32_t Component::* place) : _place(place) {}
    void Join(Component& component);
    void Leave(Component& component);
    template <class Call>
    void Walk(const Call& call);

   private:
    // The member of Component that holds its index in `_components` plus 1, or 0.
    uint32_t Component::* _place;
    Components _components;
    size_t _gaps = 0;
  };
  // An object with all below it, or a component. The other pointer is null.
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
  Components _new;  // components whose "Started" hasn't been called yet
  Calls _frames, _lateFrames;
  std::vector<Body> _condemned, _buried, _buriedBefore;
};

ComponentScheduler& TheComponentScheduler();

}  // namespace engine
