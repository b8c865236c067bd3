/*
 * Builds, copies, moves and searches trees of objects. The private Attach and Detach keep the
 * pointers up the tree and the lists down the tree in step, and call no callbacks of components.
 * The public methods finish their change first, then let the scheduler run the callbacks: Refresh
 * for what is switched on or off, then ParentChanged and ChildrenChanged. Callbacks may change the
 * tree again, so pointers read before Refresh may be outdated after it.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>

#include "engine/scene/ComponentList.h"
#include "engine/scene/ComponentScheduler.h"
#include "engine/scene/CopyMap.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Errors.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// Visits an object and all below it, depth first, until `visit` returns true.
template <class Visit>
bool VisitTree(SceneObject& object, const Visit& visit) {
  if (visit(object)) return true;
  // Walks the list of children itself, not a copy, so `visit` mustn't add, remove or reorder
  // objects.
  for (SceneObject* child : object.childList())
    if (VisitTree(*child, visit)) return true;
  return false;
}

template <class Visit>
bool VisitScenes(const Visit& visit) {
  for (const std::unique_ptr<Scene>& scene : TheScenes().all())
    for (SceneObject* root : scene->rootList())
      if (VisitTree(*root, visit)) return true;
  return false;
}

// All objects for which `fits` is true, the active ones first.
template <class Fits>
std::vector<Ref<SceneObject>> FindInScenes(const Fits& fits) {
  std::vector<Ref<SceneObject>> found;
  // Two full walks, so that active objects come first and each group stays in tree order.
  for (bool active : {true, false})
    VisitScenes([&](SceneObject& object) {
      if (object.isActiveInHierarchy() == active && fits(object)) found.push_back(&object);
      return false;
    });
  return found;
}

// Returns `parent`, or null if none was given. Raises an error if the given parent has been destroyed.
SceneObject* Above(const Ref<SceneObject>& parent) { return parent.life() ? &*parent : nullptr; }

struct LayerNames {
  std::vector<std::string> names{"Default"};
};

}  // namespace

// ---- creation and destruction

SceneObject::SceneObject(std::string name) : _id(TheComponentScheduler().NextId()), _name(std::move(name)) {}

Ref<SceneObject> SceneObject::Create(std::string name, const Ref<SceneObject>& parent) {
  SceneObject* above = Above(parent);
  auto* object = new SceneObject(std::move(name));
  object->Attach(above);
  TheComponentScheduler().Refresh(*object);
  // Reads the parent again instead of using `above`, because a callback in Refresh may have moved
  // the object.
  ComponentScheduler::ChildrenChanged(object->_parent);
  return object;
}

// Copies the tree without callbacks and outside any scene. The authored fields aren't copied yet:
// they may refer to objects that are cloned later, so `map` must first know the whole tree.
SceneObject* SceneObject::Clone(CopyMap& map) const {
  auto* copy = new SceneObject(_name);
  map.Add(*this, *copy);
  copy->_tag = _tag;
  copy->_layer = _layer;
  copy->_active = _active;
  copy->_transform._position = _transform._position;
  copy->_transform._rotation = _transform._rotation;
  copy->_transform._scale = _transform._scale;
  copy->_components.reserve(_components.size());
  for (const Component* component : _components) {
    // If the copy already has a rectangle, because a UIElement brought one along, Attach returns
    // that one instead of making a second.
    Component& twin = copy->Attach(component->componentClass());
    twin._enabled = component->_enabled;
    map.Add(*component, twin);
  }
  copy->_children.reserve(_children.size());
  for (const SceneObject* child : _children) {
    SceneObject* twin = child->Clone(map);
    twin->_parent = copy;
    copy->_children.push_back(twin);
  }
  return copy;
}

SceneObject* SceneObject::CopyInto(SceneObject* parent) const {
  CopyMap map;
  SceneObject* copy = Clone(map);
  // Fields are filled before the copy joins the tree, so no search finds it half done. Joining
  // last also keeps Clone from meeting its own copy when `parent` lies within the original.
  map.CopyFields();
  copy->Attach(parent);
  return copy;
}

Ref<SceneObject> SceneObject::Copy(const Ref<SceneObject>& parent, Keep keep) const {
  SceneObject* copy = CopyInto(Above(parent));
  // The clone has the original's local values, which mean another place below another parent. The
  // world values are set before Refresh, so callbacks already see the final place.
  if (keep == Keep::world)
    copy->_transform.SetWorld(_transform.position(), _transform.rotation(), _transform.scale());
  TheComponentScheduler().Refresh(*copy);
  ComponentScheduler::ChildrenChanged(copy->_parent);
  return copy;
}

Ref<SceneObject> SceneObject::CopyAt(const Vector3& position, const Quaternion& rotation,
                                     const Ref<SceneObject>& parent) const {
  SceneObject* copy = CopyInto(Above(parent));
  copy->_transform.SetPose(position, rotation);
  TheComponentScheduler().Refresh(*copy);
  ComponentScheduler::ChildrenChanged(copy->_parent);
  return copy;
}

void SceneObject::Destroy() { TheComponentScheduler().DestroyLater(*this); }
void SceneObject::DestroyNow() { TheComponentScheduler().DestroyNow(*this); }

void SceneObject::KeepAcrossScenes() {
  SceneObject& top = *root();
  if (!top._scene) return;
  top.Detach();
  // Attach would put the object into the active scene, so the kept scene is entered by hand.
  top._scene = &TheScenes().kept();
  top._scene->_roots.push_back(&top);
}

// ---- name and layer

std::string SceneObject::path() const { return _parent ? _parent->path() + "/" + _name : _name; }

void SceneObject::SetLayerBelow(int layer) {
  _layer = layer;
  for (SceneObject* child : _children) child->SetLayerBelow(layer);
}

int SceneObject::LayerNamed(std::string_view name) {
  std::vector<std::string>& names = ResettableSingleton<LayerNames>().names;
  auto place = std::find(names.begin(), names.end(), name);
  if (place != names.end()) return int(place - names.begin());
  // Layers are numbered by their place in this list, so the limit keeps numbers between 0 and 63.
  if (names.size() == 64) throw InvalidOperationError(Format("No room for the layer \"{0}\"", name));
  names.emplace_back(name);
  return int(names.size() - 1);
}

void SceneObject::SetActive(bool active) {
  if (_active == active) return;
  _active = active;
  TheComponentScheduler().Refresh(*this);
  ComponentScheduler::ChildrenChanged(_parent);
}

// ---- place in the tree

Scene* SceneObject::scene() const {
  const SceneObject* top = this;
  while (top->_parent) top = top->_parent;
  // Only the top object of a tree has `_scene`; Attach sets it to null for all others.
  return top->_scene;
}

Ref<SceneObject> SceneObject::root() const {
  const SceneObject* top = this;
  while (top->_parent) top = top->_parent;
  return const_cast<SceneObject*>(top);
}

std::vector<SceneObject*>& SceneObject::siblings() const {
  // Stands in for the list of an object that has neither a parent nor a scene. All such objects
  // share it, so it must stay empty.
  static std::vector<SceneObject*> none;
  return _parent ? _parent->_children : _scene ? _scene->_roots : none;
}

void SceneObject::Attach(SceneObject* parent) {
  _parent = parent;
  _scene = parent ? nullptr : &TheScenes().active();
  // siblings() chooses the list by `_parent` and `_scene`, so both must be set by now. Detach goes
  // the other way round and leaves the list before it clears them.
  siblings().push_back(this);
  _transform.Changed();
}

void SceneObject::Detach() {
  std::erase(siblings(), this);
  _parent = nullptr;
  _scene = nullptr;
}

void SceneObject::SetParent(const Ref<SceneObject>& parent, Keep keep) {
  SceneObject* to = Above(parent);
  // Nothing to do if the parent stays the same. An object without parent and scene still goes on,
  // and joins the active scene.
  if (to == _parent && (to || _scene)) return;
  // IsBelow also returns true for the object itself, so it can't become its own parent. All checks
  // come before the first change, so an error leaves the tree as it was.
  if (to && to->IsBelow(*this)) throw InvalidOperationError(Format("\"{0}\" can't go below itself", path()));
  if (_stage != Stage::living) throw InvalidOperationError(Format("\"{0}\" is being destroyed", path()));
  // World values depend on the old parents and must be read before Detach.
  Vector3 position = _transform.position(), scale = _transform.scale();
  Quaternion rotation = _transform.rotation();
  // Callbacks in Refresh may destroy this object or its old parent. The Refs notice that, where
  // plain pointers would dangle.
  Ref<SceneObject> self = this, from = _parent;

  Detach();
  if (_transform.rect()) _transform.rect()->SetShrink(1);  // the old layout may have shrunk the object
  Attach(to);
  if (keep == Keep::world) _transform.SetWorld(position, rotation, scale);

  TheComponentScheduler().Refresh(*this);
  if (self) ComponentScheduler::ParentChanged(*this);
  ComponentScheduler::ChildrenChanged(from.get());
  ComponentScheduler::ChildrenChanged(parent.get());
}

bool SceneObject::IsBelow(const SceneObject& other) const {
  for (const SceneObject* above = this; above; above = above->_parent)
    if (above == &other) return true;
  return false;
}

Ref<SceneObject> SceneObject::child(size_t index) const {
  return index < _children.size() ? Ref<SceneObject>(_children[index]) : Ref<SceneObject>();
}

std::vector<Ref<SceneObject>> SceneObject::children() const { return {_children.begin(), _children.end()}; }

size_t SceneObject::siblingIndex() const {
  const std::vector<SceneObject*>& all = siblings();
  return size_t(std::find(all.begin(), all.end(), this) - all.begin());
}

void SceneObject::SetSiblingIndex(size_t index) {
  std::vector<SceneObject*>& all = siblings();
  if (all.empty()) return;
  // `index` is the final place, counted without the object itself. Moving A to 2 in A, B, C, D
  // first leaves B, C, D, then gives B, C, A, D. An index that is too large means the last place.
  size_t from = siblingIndex(), to = std::min(index, all.size() - 1);
  if (from == to) return;
  all.erase(all.begin() + ptrdiff_t(from));
  all.insert(all.begin() + ptrdiff_t(to), this);
  ComponentScheduler::ChildrenChanged(_parent);
}

// ---- components

Component& SceneObject::Attach(const ComponentClass& wanted) {
  static const ComponentClass& rectangle = ComponentClass::Of<RectTransform>();
  // An object has at most one RectTransform, since `_rect` can refer to only one. Asking for
  // another returns the first.
  if (&wanted == &rectangle && _transform._rect) return *_transform._rect;
  Component* component = wanted.Make();
  component->_object = this;
  component->_id = TheComponentScheduler().NextId();
  if (&wanted == &rectangle) _transform._rect = static_cast<RectTransform*>(component);
  // A UIElement needs a rectangle. It is attached before the element joins `_components`, so it
  // precedes the element in the list and in searches.
  if (CastTo::Type<UIElement>()(*component)) Attach(rectangle);
  _components.push_back(component);
  return *component;
}

Component& SceneObject::Add(const ComponentClass& wanted) {
  Component& component = Attach(wanted);
  // Unlike Clone, which attaches without callbacks, this runs them at once: first Create, then
  // Refresh.
  TheComponentScheduler().Create(component);
  TheComponentScheduler().Refresh(component);
  return component;
}

// Looks at the object's own components first, then either up through the parents or depth first
// through the children. With belowActive, inactive children are skipped with all below them, but
// the starting object is searched even if it is inactive.
Component* SceneObject::First(Where where, const CastTo& cast) const {
  for (Component* component : _components)
    if (cast(*component)) return component;
  if (where == Where::above) return _parent ? _parent->First(where, cast) : nullptr;
  if (where == Where::here) return nullptr;
  for (SceneObject* child : _children) {
    if (where == Where::belowActive && !child->_active) continue;
    if (Component* found = child->First(where, cast)) return found;
  }
  return nullptr;
}

std::vector<Component*> SceneObject::All(Where where, const CastTo& cast) const {
  std::vector<Component*> found;
  // A lambda can't name itself, so it gets itself as an argument for the recursion.
  auto add = [&](const auto& add, const SceneObject& object) -> void {
    for (Component* component : object._components)
      if (cast(*component)) found.push_back(component);
    if (where == Where::here) return;
    for (SceneObject* child : object._children)
      if (where == Where::below || child->_active) add(add, *child);
  };
  add(add, *this);
  return found;
}

std::vector<Component*> SceneObject::AllInScenes(const CastTo& cast) {
  std::vector<Component*> found;
  VisitScenes([&](SceneObject& object) {
    for (Component* component : object._components)
      if (cast(*component)) found.push_back(component);
    return false;
  });
  // Ids grow with each new component, so this is the order of creation, wherever the objects stand
  // in the tree.
  std::sort(found.begin(), found.end(), [](Component* a, Component* b) { return a->id() < b->id(); });
  return found;
}

// ---- searches by name

Ref<SceneObject> SceneObject::Find(std::string_view path) const {
  size_t end = std::min(path.find('/'), path.size());
  // "a/b" gives "a" and "b"; "a" alone gives an empty rest. The second min keeps substr from
  // starting past the end, which would throw.
  std::string_view name = path.substr(0, end), rest = path.substr(std::min(end + 1, path.size()));
  SceneObject* next = nullptr;
  if (name == "..") {
    next = _parent;
  } else if (name == "." || name.empty()) {
    // An empty name stays at this object, so an empty path returns the object itself, and "a//b"
    // means the same as "a/b".
    next = const_cast<SceneObject*>(this);
  } else {
    // Takes the first child with this name and never tries another: if that child has no match for
    // the rest, the result is null, even if a later child of the same name has one.
    auto place = std::find_if(_children.begin(), _children.end(),
                              [&](SceneObject* child) { return child->_name == name; });
    if (place != _children.end()) next = *place;
  }
  return next && !rest.empty() ? next->Find(rest) : Ref<SceneObject>(next);
}

Ref<SceneObject> SceneObject::FindDeep(std::string_view name) const {
  SceneObject* found = nullptr;
  // Starts with the children, so the object itself is never the result.
  for (SceneObject* child : _children) {
    bool done = VisitTree(*child, [&](SceneObject& object) {
      if (object._name == name) found = &object;
      return found != nullptr;
    });
    if (done) break;
  }
  return found;
}

std::vector<Ref<SceneObject>> SceneObject::FindAllByTag(std::string_view tag) {
  return FindInScenes([tag](SceneObject& object) { return object._tag == tag; });
}

Ref<SceneObject> SceneObject::FindByTag(std::string_view tag) {
  std::vector<Ref<SceneObject>> all = FindAllByTag(tag);
  return all.empty() ? Ref<SceneObject>() : all.front();
}

Ref<SceneObject> SceneObject::FindByName(std::string_view nameOrPath) {
  size_t end = std::min(nameOrPath.find('/'), nameOrPath.size());
  std::string_view name = nameOrPath.substr(0, end),
                   rest = nameOrPath.substr(std::min(end + 1, nameOrPath.size()));
  // Tries each object with the first name, active ones first, until one leads to the rest of the
  // path. For "A/B", an A without a child B is passed over for the next A.
  for (const Ref<SceneObject>& found :
       FindInScenes([name](SceneObject& object) { return object._name == name; }))
    if (Ref<SceneObject> target = rest.empty() ? found : found->Find(rest)) return target;
  return {};
}

bool SceneObject::Call(std::string_view method, const Json& argument) {
  bool heard = false;
  // Every component gets the call, even after one has answered. A method may destroy components
  // that come later in the list, so each Ref is checked just before its call.
  for (const Ref<Component>& component : GetAll<Component>())
    if (component && TheComponentList().Call(*component, method, argument)) heard = true;
  return heard;
}

}  // namespace engine
