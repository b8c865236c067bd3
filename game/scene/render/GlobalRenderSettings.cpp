/*
 * Copies light presets, material switches and portrait values into the shaders and the renderer.
 * RenderSettings::Apply sets a whole light: first the materials of its group, then the global
 * shader values, then the frame renderer's light, and last the overrides that ImageEffects keeps.
 * Nothing is undone when another preset follows, so each one writes its full set of globals.
 * Portrait values are applied separately and take a scale.
 */
#include "game/scene/render/GlobalRenderSettings.h"

#include <algorithm>

#include "game/scene/render/RenderConstants.h"
#include "game/scene/render/ShaderProperies.h"
#include "game/scene/render/effects/ImageEffects.h"

namespace scene {
namespace {

using Shader = ShaderProperies;

constexpr Color GroundReflection{0.86f, 0.72f, 0.62f};  // the share of the light that floors reflect

}  // namespace

void MaterialsSettings::Apply() const {
  for (const MaterialSettings& one : settings) {
    if (!one.material) continue;
    one.material->SetKeyword(Shader::USE_VOLUME_LIGHT, one.useVolumeLight);
    // Materials with an outline get the value of the common rarity, 0.9568, and the others 0.
    one.material->SetFloat(Shader::Write_Alpha_Value,
                           one.useOutline ? RenderConstants::rarityValue(Rarity::common) : 0);
    one.material->SetKeyword(Shader::USE_PIXEL_RIM, one.usePixelRim);
  }
}

bool MaterialsSettings::Apply(const std::vector<MaterialsSettings>& all, RenderSettingsGroup group) {
  auto found = std::ranges::find(all, group, &MaterialsSettings::group);
  if (found != all.end()) found->Apply();
  return found != all.end();
}

SceneLight RenderSettings::light() const {
  // The renderer gets the colour already multiplied by the intensity, while the globals in Apply
  // get the two apart. A red ambient of 0.5 comes back from the ground as 0.5 * 0.86 = 0.43.
  return {staticLightDirection, staticColor * staticLightIntensity, staticAmbient,
          staticAmbient * GroundReflection};
}

void RenderSettings::Apply() const {
  // The result is ignored: a group without an entry leaves its materials as they are.
  MaterialsSettings::Apply(RenderConstants::settings().materialSettings, group);
  ShaderGlobals& globals = TheShaderGlobals();
  const Vector3& way = staticLightDirection;
  globals.SetColor(Shader::AmbientColor_Static, staticAmbient);
  globals.SetColor(Shader::LightColor_Static, staticColor);
  globals.SetVector(Shader::LightDirection_Static, {way.x, way.y, way.z});
  globals.SetFloat(Shader::Light_Intensity_Static, staticLightIntensity);
  globals.SetFloat(Shader::ColorCorrectionStrength, colorCorrectionValue);
  // Both keywords are set each time, so that none stays on from the preset before; NoFillUp
  // switches both off.
  globals.SetKeyword(Shader::AlphaFillUpModeOne, fillUpAlphaMode == FillUpAlphaMode::FillUpAlphaOne);
  globals.SetKeyword(Shader::AlphaFillUpModeStep, fillUpAlphaMode == FillUpAlphaMode::FillUpAlphaStep);
  TheFrameRenderer().light = light();
  if (Ref<ImageEffects> effects = ImageEffects::instance()) effects->LoadSceneSettings(imageEffect);
}

void PhotoShaderSettings::Apply(float scale) const {
  ShaderGlobals& globals = TheShaderGlobals();
  globals.SetColor(Shader::SpecularColor, specular_color);
  globals.SetFloat(Shader::Glossiness, glossiness);
  globals.SetColor(Shader::RimColor, rim_color);
  globals.SetFloat(Shader::RimAmount, rim_amount);
  globals.SetFloat(Shader::RimThreshold, rim_threshold);
  globals.SetTexture(Shader::HalftoneTex, halftone_tex);
  globals.SetColor(Shader::HalftoneColor, halftone_color);
  globals.SetFloat(Shader::HalftoneScale, halftone_scale);
  globals.SetColor(Shader::ShadowIntensity, shadow_intencity);
  // Outline sizes and shifts follow the scale: size 4 at scale 0.5 is sent as 2.
  globals.SetFloat(Shader::OutlineSizeInner, outline_size_inner * scale);
  globals.SetColor(Shader::OutlineColorInner, outline_color_inner * scale);
  globals.SetFloat(Shader::OutlineSizeOuter, outile_size_outer * scale);
  globals.SetFloat(Shader::OutlineShiftInnerX, outline_shift_inner_x * scale);
  globals.SetFloat(Shader::OutlineShiftInnerY, outline_shift_inner_y * scale);
  globals.SetFloat(Shader::OutlineShiftOuterX, outline_shift_outer_x * scale);
  globals.SetFloat(Shader::OutlineShiftOuterY, outline_shift_outer_y * scale);
  globals.SetTexture(Shader::BackTex, backgroundTexture);
}

const RenderSettings* GlobalRenderSettings::Find(std::string_view name) const {
  // The pointer leads into the vector, so it is valid only while the settings stay unchanged.
  auto found = std::ranges::find(settings, name, &RenderSettings::name);
  return found == settings.end() ? nullptr : &*found;
}

Ref<Material> GlobalRenderSettings::GetFloorMaterial(SceneType sceneType) const {
  if (sceneType == SceneType::outpost_1) return outpostFloorMaterial;
  return sceneType == SceneType::outpost_2 ? outpostFloorMaterial2 : floorMaterial;
}

}  // namespace scene
