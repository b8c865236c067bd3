/*
 * Serves packaged files from the engine's text assets; a file counts as existing exactly when such
 * an asset is found, even if its text is empty.
 */
#include "core/storage/ResourceLoader.h"

#include "engine/assets/Assets.h"

namespace core {

std::optional<std::string> ResourceLoader::readText(std::string_view fileName) const {
  Ref<engine::TextAsset> asset = engine::FindAsset<engine::TextAsset>(fileName);
  return asset ? std::optional(asset->text) : std::nullopt;
}

bool ResourceLoader::fileExists(std::string_view fileName) const {
  return bool(engine::FindAsset<engine::TextAsset>(fileName));
}

}  // namespace core
