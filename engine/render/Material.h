#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/render/RenderAsset.h"
#include "engine/render/ShaderValues.h"

namespace engine {

// How the surface of an object looks. "_Color" is its colour, "_MainTex" its texture.
class Material final : public RenderAsset, public ShaderValues, public ShaderKeywords {
 public:
  static Ref<Material> Create(std::string shader = "Lit", std::string name = {});
  // Returns the same material for the same name. It shows the texture with this name, or else one colour: the
  // name itself, such as "#B4483A", or one computed from it.
  static Ref<Material> Named(std::string_view name);
  Ref<Material> Copy() const;

  const std::string& shader() const { return _shader; }
  void SetShader(std::string shader) { _shader = std::move(shader); }

  Color color() const;  // white unless set
  void SetColor(const Color& color) { ShaderValues::SetColor("_Color", color); }
  Ref<Texture> mainTexture() const { return GetTexture("_MainTex"); }
  void SetMainTexture(const Ref<Texture>& texture) { SetTexture("_MainTex", texture); }

 private:
  Material(std::string shader, std::string name) : RenderAsset(std::move(name)), _shader(std::move(shader)) {}
  Material(const Material& from) = default;

  std::string _shader;
};

template <>
struct AssetKind<Material> {
  static Ref<Material> Find(const std::string& name) { return Material::Named(name); }
};

}  // namespace engine

// In files a material is given by its name.
template <>
struct base::detail::CodecFor<base::Ref<engine::Material>> {
  static const Codec& Get();
};
