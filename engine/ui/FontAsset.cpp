/*
 * Looks typefaces up by name, creating those that don't exist yet, and builds the codec for
 * references on the same function.
 */
#include "engine/ui/FontAsset.h"

#include "engine/render/NamedCodec.h"

namespace engine {

Ref<FontAsset> FontAsset::Named(std::string_view name) {
  return detail::NamedAsset<FontAsset>(name,
                                       [](std::string name) { return Keep(new FontAsset(std::move(name))); });
}

}  // namespace engine

const base::Codec& base::detail::CodecFor<base::Ref<engine::FontAsset>>::Get() {
  return engine::NamedCodec<engine::FontAsset, engine::FontAsset::Named>::codec;
}
