#pragma once

#include <string>
#include <vector>

#include "core/scenes/SceneType.h"
#include "engine/assets/Assets.h"
#include "engine/render/FrameRenderer.h"
#include "game/data/Rarity.h"

namespace scene {

// What a RenderSettings lights: a place of the world, or the models that windows show.
ENUM(RenderSettingsGroup, int32_t, Scene = 0, UI)
ENUM(FillUpAlphaMode, int32_t, NoFillUp = 0, FillUpAlphaOne, FillUpAlphaStep)

struct ImageEffectOverrideValue {
  bool useOverride = false;
  float value = 0;
  FIELDS(useOverride, value)

  float Or(float otherwise) const { return useOverride ? value : otherwise; }
};

struct SceneImageEffectSettings {
  ImageEffectOverrideValue lutContribution, bloomIntensity, bloomThreshold, previewOutlineSize;
  FIELDS(lutContribution, bloomIntensity, bloomThreshold, previewOutlineSize)
};

struct MaterialSettings {
  Ref<Material> material;
  bool useOutline = false, useVolumeLight = false, usePixelRim = false;
  FIELDS(material, useOutline, useVolumeLight, usePixelRim)
};

// The settings that materials get when a light of this group is applied.
struct MaterialsSettings {
  RenderSettingsGroup group = RenderSettingsGroup::Scene;
  std::vector<MaterialSettings> settings;
  FIELDS(group, settings)

  void Apply() const;
  // Applies the group's first element in `all`. Returns false if there is none.
  static bool Apply(const std::vector<MaterialsSettings>& all, RenderSettingsGroup group);
};

// The light and image effects for a place of the world, or for models in windows.
struct RenderSettings {
  std::string name;
  RenderSettingsGroup group = RenderSettingsGroup::Scene;
  Color staticColor, staticAmbient = Color::Black();
  Vector3 staticLightDirection{0, -1, 0};
  float staticLightIntensity = 1, colorCorrectionValue = 0;
  FillUpAlphaMode fillUpAlphaMode = FillUpAlphaMode::NoFillUp;
  SceneImageEffectSettings imageEffect;
  FIELDS(name, group, staticColor, staticAmbient, staticLightDirection, staticLightIntensity,
         colorCorrectionValue, fillUpAlphaMode, imageEffect)

  void Apply() const;
  SceneLight light() const;
};

// How portraits of characters are drawn.
struct PhotoShaderSettings {
  Color specular_color, rim_color, halftone_color, shadow_intencity, outline_color_inner;
  float glossiness = 0, rim_amount = 0, rim_threshold = 0, halftone_scale = 0;
  Ref<Texture> halftone_tex, backgroundTexture;
  Vector3 fake_light_direction;  // from the face to the light: x is its left, y up, z ahead
  float outline_size_inner = 0, outile_size_outer = 0;
  float outline_shift_inner_x = 0, outline_shift_inner_y = 0;
  float outline_shift_outer_x = 0, outline_shift_outer_y = 0;
  FIELDS(specular_color, rim_color, halftone_color, shadow_intencity, outline_color_inner, glossiness,
         rim_amount, rim_threshold, halftone_scale, halftone_tex, backgroundTexture, fake_light_direction,
         outline_size_inner, outile_size_outer, outline_shift_inner_x, outline_shift_inner_y,
         outline_shift_outer_x, outline_shift_outer_y)

  void Apply(float scale) const;
};

struct RimColor {
  Rarity rarity = Rarity::common;
  Color color;
  FIELDS(rarity, color)
};

// The content of the asset "Settings/GlobalRenderSettings".
struct GlobalRenderSettings : SettingsAsset {
  std::vector<RimColor> rimColors;
  std::string previewSettingsName;  // the name of the light for models that windows show
  std::vector<RenderSettings> settings;
  std::vector<MaterialsSettings> materialSettings;
  PhotoShaderSettings photoSettings;
  Ref<Material> floorMaterial, outpostFloorMaterial, outpostFloorMaterial2;
  FIELDS(rimColors, previewSettingsName, settings, materialSettings, photoSettings, floorMaterial,
         outpostFloorMaterial, outpostFloorMaterial2)

  // The first settings with this name, or null.
  const RenderSettings* Find(std::string_view name) const;
  Ref<Material> GetFloorMaterial(SceneType sceneType) const;
};

}  // namespace scene
