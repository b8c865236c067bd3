#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Transform.h"
#include "libs/base/Ref.h"

namespace engine {

class Scene;

// A set of layers. Bit n stands for layer n.
using LayerMask = uint64_t;
inline constexpr LayerMask AllLayers = ~LayerMask(0);

// Whether a search also looks at objects that are not active.
enum class Inactive : bool { skipped, included };
// What an object keeps when it gets another parent: its place relative to the parent, or in the world.
enum class Keep : bool { local, world };

// A thing in the scene: a window, a customer, a lamp. It has a name, a place in a tree and in space, and
// components for its behaviour and looks. The scene owns it; all other code holds a Ref, which becomes null
// when the object is destroyed.
class SceneObject final : public Tracked {
 public:
  // ---- creation and destruction
  // Without a parent the new object becomes a root of the active scene. A destroyed parent raises an error.
  static Ref<SceneObject> Create(std::string name, const Ref<SceneObject>& parent = {});
  // Copies a template or an object of the scene, with everything below it. References inside the tree then
  // point into the copy. If the copy is active in the hierarchy, this calls Created and Enabled.
  Ref<SceneObject> Copy(const Ref<SceneObject>& parent = {}, Keep keep = Keep::local) const;
  Ref<SceneObject> CopyAt(const Vector3& position, const Quaternion& rotation,
                          const Ref<SceneObject>& parent = {}) const;
  // Destroys the object and everything below it shortly before the next drawing.
  void Destroy();
  // Destroys the object and everything below it at once. All references to them become null.
  void DestroyNow();
  // Moves the whole tree that contains this object to Scenes::kept(), a scene that is never unloaded.
  void KeepAcrossScenes();

  // ---- id, name, tag and layer
  // Ids are never reused, but addresses are. So use the id as a key in maps.
  uint64_t id() const { return _id; }
  const std::string& name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }
  const std::string& tag() const { return _tag; }
  void SetTag(std::string tag) { _tag = std::move(tag); }
  int layer() const { return _layer; }
  void SetLayer(int layer) { _layer = layer; }
  void SetLayerBelow(int layer);  // for this object and all below it
  // The number of the layer with this name. A new name gets the next free number. "Default" is 0.
  static int LayerNamed(std::string_view name);
  template <class... Names>
  static LayerMask LayerMaskOf(const Names&... names) {
    return (... | (LayerMask(1) << LayerNamed(names)));
  }
  // For log lines: "Canvas/Window/ok".
  std::string path() const;

  // isActive is the object's own switch. isActiveInHierarchy is true if all its ancestors are switched on,
  // too. In templates, the latter is always false.
  bool isActive() const { return _active; }
  bool isActiveInHierarchy() const { return _activeInHierarchy; }
  void SetActive(bool active);
  // Grows each time the object stops being active in the hierarchy. Code that waits can compare this number
  // to see whether the object was switched off meanwhile.
  uint32_t timesSwitchedOff() const { return _timesSwitchedOff; }

  // ---- place in the tree
  Transform& transform() { return _transform; }
  const Transform& transform() const { return _transform; }
  Scene* scene() const;  // null for templates
  Ref<SceneObject> parent() const { return _parent; }
  // Like parent(), but faster. The tree must not change while the pointer is used.
  SceneObject* above() const { return _parent; }
  Ref<SceneObject> root() const;
  // Without a parent the object becomes a root of the active scene.
  void SetParent(const Ref<SceneObject>& parent, Keep keep = Keep::world);
  bool IsBelow(const SceneObject& other) const;  // at any depth; an object is also below itself

  size_t childCount() const { return _children.size(); }
  Ref<SceneObject> child(size_t index) const;  // null if `index` is too large
  // A copy of the list, so that a loop over it may change the children.
  std::vector<Ref<SceneObject>> children() const;
  // Like children(), but faster. The tree must not change while the list is used.
  const std::vector<SceneObject*>& childList() const { return _children; }
  size_t siblingIndex() const;
  void SetSiblingIndex(size_t index);  // a too large `index` means last
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling() { SetSiblingIndex(size_t(-1)); }

  // ---- components
  template <class T>
  Ref<T> Add() {
    return Seen<T>(&Add(ComponentClass::Of<T>()));
  }
  Component& Add(const ComponentClass& wanted);
  // Returns the first component of the type T, or null. T may be a base class or an interface.
  template <class T>
  Ref<T> Get() const {
    return Seen<T>(First(Where::here, CastTo::Type<T>()));
  }
  template <class T>
  Ref<T> GetOrAdd() {
    Ref<T> found = Get<T>();
    return found ? found : Add<T>();
  }
  // Like Get, but also searches all objects below this one, depth first. Inactive::skipped leaves out
  // children that are switched off, with all below them.
  template <class T>
  Ref<T> GetInChildren(Inactive inactive = Inactive::skipped) const {
    return Seen<T>(First(Below(inactive), CastTo::Type<T>()));
  }
  // Like Get, but also searches the ancestors.
  template <class T>
  Ref<T> GetInParents() const {
    return Seen<T>(First(Where::above, CastTo::Type<T>()));
  }
  template <class T>
  std::vector<Ref<T>> GetAll() const {
    return Seen<T>(All(Where::here, CastTo::Type<T>()));
  }
  template <class T>
  std::vector<Ref<T>> GetAllInChildren(Inactive inactive = Inactive::skipped) const {
    return Seen<T>(All(Below(inactive), CastTo::Type<T>()));
  }
  const std::vector<Component*>& componentList() const { return _components; }

  // ---- searches by name
  // Finds an object by its path from this one, like "panel/buttons/ok". ".." is the parent, "." this object.
  Ref<SceneObject> Find(std::string_view path) const;
  // Finds an object by its name at any depth below this one, depth first.
  Ref<SceneObject> FindDeep(std::string_view name) const;
  // The next three functions search all scenes, the active objects first. FindByName also takes a path:
  // "panel/ok" finds the object "ok" below any "panel".
  static Ref<SceneObject> FindByTag(std::string_view tag);
  static std::vector<Ref<SceneObject>> FindAllByTag(std::string_view tag);
  static Ref<SceneObject> FindByName(std::string_view nameOrPath);
  // All components of the type T in all scenes, also inactive ones, in the order they were made.
  template <class T>
  static std::vector<Ref<T>> FindAll() {
    return Seen<T>(AllInScenes(CastTo::Type<T>()));
  }

  // Calls this method of each component that has it (ComponentList::AddMethod). Returns false if none has it.
  bool Call(std::string_view method, const Json& argument = {});

 private:
  friend class Component;
  friend class Scenes;
  friend class TemplateBuilder;
  friend class Transform;
  friend class ComponentScheduler;

  enum class Where : uint8_t { here, below, belowActive, above };
  static Where Below(Inactive inactive) {
    return inactive == Inactive::included ? Where::below : Where::belowActive;
  }
  Component* First(Where where, const CastTo& cast) const;
  std::vector<Component*> All(Where where, const CastTo& cast) const;
  static std::vector<Component*> AllInScenes(const CastTo& cast);
  template <class T>
  static Ref<T> Seen(Component* component) {
    return component ? Ref<T>(static_cast<T*>(CastTo::Type<T>()(*component)), component->life()) : Ref<T>();
  }
  template <class T>
  static std::vector<Ref<T>> Seen(const std::vector<Component*>& components) {
    std::vector<Ref<T>> all;
    for (Component* component : components) all.push_back(Seen<T>(component));
    return all;
  }

  explicit SceneObject(std::string name);
  ~SceneObject() = default;
  SceneObject(const SceneObject&) = delete;

  SceneObject* Clone(class CopyMap& map) const;
  SceneObject* CopyInto(SceneObject* parent) const;
  Component& Attach(const ComponentClass& wanted);
  void Attach(SceneObject* parent);
  void Detach();
  std::vector<SceneObject*>& siblings() const;

  enum class Stage : uint8_t { living, leaving, gone };
  bool CanBeActive() const { return _active && _stage == Stage::living; }

  uint64_t _id;
  std::string _name, _tag;
  int _layer = 0;
  uint32_t _timesSwitchedOff = 0;
  Stage _stage = Stage::living;
  bool _active = true;
  bool _activeInHierarchy = false;
  Scene* _scene = nullptr;  // set only for roots
  SceneObject* _parent = nullptr;
  std::vector<SceneObject*> _children;
  std::vector<Component*> _components;
  Transform _transform{*this};
};

// Copies the whole object of the component `original`. Returns the copy's component.
template <class T>
Ref<T> Copy(const Ref<T>& original, const Ref<SceneObject>& parent = {}, Keep keep = Keep::local) {
  return original->object().Copy(parent, keep)->template Get<T>();
}

}  // namespace engine
