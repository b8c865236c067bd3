#pragma once

#include "engine/render/Texture.h"

namespace scene {

struct BlurSettings {
  MEMBER_ENUM(BlurFilter, int32_t, Gaussian7x7 = 0, Gaussian9x9, Gaussian11x11, Gaussian13x13, Gaussian15x15,
              Gaussian17x17, Kawase2Pass, Kawase3Pass, Kawase4Pass)
  MEMBER_ENUM(BlurDownsample, int32_t, Downsample2x2 = 2, Downsample4x4 = 4, Downsample8x8 = 8,
              Downsample16x16 = 16)
  BlurFilter blurFilter = BlurFilter::Gaussian7x7;
  Color blurTint;  // applied in each pass of the blur
  BlurDownsample blurDownsample = BlurDownsample::Downsample4x4;
  FIELDS(blurFilter, blurTint, blurDownsample)
};

struct BloomSettings {
  Color tint, windowGlowTint;
  float treshold = 0.46f, intensity = 1.4f, windowGlowIntensity = 25;
  int32_t bloomDownSample = 4;
  FIELDS(tint, windowGlowTint, treshold, intensity, windowGlowIntensity, bloomDownSample)
};

struct LUTSettings {
  Ref<Texture> texture;
  float contribution = 1;
  FIELDS(texture, contribution)
};

struct OutlineSettings {
  MEMBER_ENUM(OutlineQuality, int32_t, Low = 0, Mid, High)
  // The width of outlines in windows and in the world. 0: the engine's default.
  float previewSize = 0, normalSize = 0;
  Color color = Color::Clear();  // transparent: each outline is a darker shade of the object's colour
  Color color1, color2, color3, color4;
  OutlineQuality outlineQuality = OutlineQuality::Low;
  FIELDS(previewSize, normalSize, color, color1, color2, color3, color4, outlineQuality)
};

}  // namespace scene
