#pragma once

#include <vector>

#include "engine/assets/AssetKind.h"
#include "engine/render/RenderAsset.h"
#include "libs/base/Records.h"

namespace engine {

// A typeface that the game's content refers to by name. Font::Use (drawing/Font.h) decides which font files
// texts are really drawn with.
class FontAsset final : public RenderAsset {
 public:
  // Finds the typeface of this name, or creates it.
  static Ref<FontAsset> Named(std::string_view name);

  // Typefaces for letters that this one lacks. Texts use them only if Font::Use names them, too.
  std::vector<Ref<FontAsset>> fallbacks;

 private:
  explicit FontAsset(std::string name) : RenderAsset(std::move(name)) {}
};

template <>
struct AssetKind<FontAsset> {
  static Ref<FontAsset> Find(const std::string& name) { return FontAsset::Named(name); }
};

}  // namespace engine

// Files refer to a typeface by its name.
template <>
struct base::detail::CodecFor<base::Ref<engine::FontAsset>> {
  static const Codec& Get();
};
