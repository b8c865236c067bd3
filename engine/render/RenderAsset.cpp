#include "engine/render/RenderAsset.h"

namespace engine {
namespace {

struct RenderAssets {
  std::unordered_map<uint64_t, std::unique_ptr<RenderAsset>> all;
  uint64_t lastId = 0;
};

}  // namespace

RenderAsset::RenderAsset(std::string name)
    : _id(++ResettableSingleton<RenderAssets>().lastId), _name(std::move(name)) {}

void RenderAsset::Keep(std::unique_ptr<RenderAsset> made) {
  uint64_t id = made->id();
  ResettableSingleton<RenderAssets>().all[id] = std::move(made);
}

bool RenderAsset::Exists(uint64_t id) { return ResettableSingleton<RenderAssets>().all.contains(id); }

void RenderAsset::Destroy() {
  // The asset is removed from the map first, because its destructor may search the map.
  auto node = ResettableSingleton<RenderAssets>().all.extract(_id);
}

}  // namespace engine
