#pragma once

#include <vector>

#include "engine/assets/AssetKind.h"
#include "engine/render/RenderAsset.h"
#include "libs/base/Records.h"

namespace engine {

// A typeface as the game's content names it. Texts can be written in it if there is a packed file of its name
// (Font.h); the engine's own font knows the letters of every language of the game.
class FontAsset final : public RenderAsset {
 public:
  // The typeface of this name, always the same in one run.
  static Ref<FontAsset> Named(std::string_view name);

  // Searched for letters that this typeface lacks, the first ones first.
  std::vector<Ref<FontAsset>> fallbacks;

 private:
  explicit FontAsset(std::string name) : RenderAsset(std::move(name)) {}
};

template <>
struct AssetKind<FontAsset> {
  static Ref<FontAsset> Find(const std::string& name) { return FontAsset::Named(name); }
};

}  // namespace engine

// In files a font is its name.
template <>
struct base::detail::CodecFor<base::Ref<engine::FontAsset>> {
  static const Codec& Get();
};
