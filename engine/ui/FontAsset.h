#pragma once

#include <vector>

#include "engine/assets/AssetKind.h"
#include "engine/render/RenderAsset.h"
#include "libs/base/Records.h"

namespace engine {

// A typeface that the game's content refers to by name. If there is a font file of that name among the
// program's resources, texts can use it (Font.h). Otherwise the engine's own fonts are used, which have the
// letters of all the game's languages.
class FontAsset final : public RenderAsset {
 public:
  // The typeface of this name, always the same in one run.
  static Ref<FontAsset> Named(std::string_view name);

  // These are searched in order for letters that this typeface lacks.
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
