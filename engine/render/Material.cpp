/*
 * Makes materials, either afresh from a shader or looked up by name, and lets files refer to them
 * by that name. Reading a name from a file ends in Named, so equal names lead to one shared
 * material.
 */
#include "engine/render/Material.h"

#include "engine/assets/Assets.h"
#include "engine/render/NamedCodec.h"
#include "engine/render/Texture.h"
#include "engine/ui/Palette.h"
#include "engine/ui/looks/Theme.h"

namespace engine {

Ref<Material> Material::Create(std::string shader, std::string name) {
  return Keep(new Material(std::move(shader), std::move(name)));
}

Ref<Material> Material::Named(std::string_view name) {
  return detail::NamedAsset<Material>(name, [](const std::string& name) {
    Ref<Material> made = Create("Lit", name);
    // A texture with this name wins over a colour. The theme comes last, so that it can replace
    // what was chosen here.
    if (Ref<Texture> picture = FindAsset<Texture>(name))
      made->SetMainTexture(picture);
    else
      made->SetColor(Color::Parse(name).value_or(palette::ColorOfName(name)));
    TheTheme().ApplyMaterial(name, *made);
    return made;
  });
}

Ref<Material> Material::Copy() const { return Keep(new Material(*this)); }

Color Material::color() const {
  static const ShaderProperty color("_Color");
  return Has(color) ? GetColor(color) : Color::White();
}

}  // namespace engine

const base::Codec& base::detail::CodecFor<base::Ref<engine::Material>>::Get() {
  return engine::NamedCodec<engine::Material, &engine::Material::Named>::codec;
}
