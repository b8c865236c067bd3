#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "libs/base/Ref.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

// The base of textures, materials and meshes. The engine owns an asset until Destroy is called. The code that
// created the asset has to call Destroy.
class RenderAsset : public Tracked {
 public:
  virtual ~RenderAsset() = default;

  uint64_t id() const { return _id; }  // never reused
  const std::string& name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }
  // Destroys the asset at once. All references to it become null.
  void Destroy();
  // Whether the asset still exists. For code that stores only the id, because a Ref would prevent the asset
  // from being unloaded.
  static bool Exists(uint64_t id);
  // Whether the asset was made for one object of the scene, and is destroyed with it.
  bool isOwned() const { return _owned; }

 protected:
  friend class MeshFilter;
  friend class Renderer;
  explicit RenderAsset(std::string name);
  RenderAsset(const RenderAsset& from) : RenderAsset(from._name) {}
  // From now on the engine owns `made`, until Destroy is called.
  template <class T>
  static Ref<T> Keep(T* made) {
    Keep(std::unique_ptr<RenderAsset>(made));
    return made;
  }

 private:
  static void Keep(std::unique_ptr<RenderAsset> made);

  uint64_t _id;
  std::string _name;
  bool _owned = false;
};

namespace detail {

template <class T>
struct NamedAssets {
  std::unordered_map<std::string, Ref<T>> all;
};
// Returns the same asset for the same name. `make` creates the asset at the first call, or if the asset was
// destroyed since.
template <class T, class Make>
Ref<T> NamedAsset(std::string_view name, const Make& make) {
  Ref<T>& known = ResettableSingleton<NamedAssets<T>>().all[std::string(name)];
  if (!known) known = make(std::string(name));
  return known;
}
// Destroys the asset with this name, if there is one. If other code has a Ref to it, returns false instead.
template <class T>
bool UnloadNamedAsset(const std::string& name) {
  auto& all = ResettableSingleton<NamedAssets<T>>().all;
  auto known = all.find(name);
  if (known == all.end()) return true;
  // Two holders don't count: the asset itself and the Ref in `all`.
  if (known->second && known->second.life().holders() > 2) return false;
  if (known->second) known->second->Destroy();
  all.erase(name);
  return true;
}

}  // namespace detail
}  // namespace engine
