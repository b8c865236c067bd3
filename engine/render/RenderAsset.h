#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "libs/base/Ref.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

// What pictures are made of: a texture, a material, a mesh. Whoever creates one destroys it when it is done
// with it; until then the engine keeps it, and everyone holds a Ref.
class RenderAsset : public Tracked {
 public:
  virtual ~RenderAsset() = default;

  uint64_t id() const { return _id; }  // never used twice
  const std::string& name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }
  // Destroys the asset at once: references read as none.
  void Destroy();
  // For callers who must not hold a reference: an asset that somebody refers to is never unloaded.
  static bool Exists(uint64_t id);
  // Made for one object of the scene, and gone with it.
  bool isOwned() const { return _owned; }

 protected:
  friend class MeshFilter;
  friend class Renderer;
  explicit RenderAsset(std::string name);
  RenderAsset(const RenderAsset& from) : RenderAsset(from._name) {}
  // Makes the engine the owner of a new asset.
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
// The asset of this name, always the same in one run; made when it is first asked for, or was destroyed.
template <class T, class Make>
Ref<T> NamedAsset(std::string_view name, const Make& make) {
  Ref<T>& known = ResettableSingleton<NamedAssets<T>>().all[std::string(name)];
  if (!known) known = make(std::string(name));
  return known;
}
// Destroys the asset of this name unless somebody refers to it. False when it stays.
template <class T>
bool UnloadNamedAsset(const std::string& name) {
  auto& all = ResettableSingleton<NamedAssets<T>>().all;
  auto known = all.find(name);
  if (known == all.end()) return true;
  if (known->second && known->second.life().holders() > 2) return false;  // itself, and this list
  if (known->second) known->second->Destroy();
  all.erase(name);
  return true;
}

}  // namespace detail
}  // namespace engine
