#pragma once

#include <vector>

#include "engine/motion/Ease.h"
#include "engine/render/Texture.h"

namespace scene {

struct BlurSettings {
  MEMBER_ENUM(BlurFilter, int32_t, Gaussian7x7 = 0, Gaussian9x9, Gaussian11x11, Gaussian13x13, Gaussian15x15,
              Gaussian17x17, Kawase2Pass, Kawase3Pass, Kawase4Pass)
  MEMBER_ENUM(BlurDownsample, int32_t, Downsample2x2 = 2, Downsample4x4 = 4, Downsample8x8 = 8,
              Downsample16x16 = 16)
  BlurFilter blurFilter = BlurFilter::Gaussian7x7;
  Color blurTint;  // of each pass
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
  float previewSize = 0, normalSize = 0;  // in windows, and in the world
  Color color, color1, color2, color3, color4;
  OutlineQuality outlineQuality = OutlineQuality::Low;
  FIELDS(previewSize, normalSize, color, color1, color2, color3, color4, outlineQuality)
};

// What the look-up texture was made from. The game doesn't read it.
struct ColorGradingSettings {
  struct ColorWheelsSettings {
    Color shadows, midtones, highlights;
    FIELDS(shadows, midtones, highlights)
  };
  struct BasicsSettings {
    float temperatureShift = 0, tint = 0, hue = 0, saturation = 1, vibrance = 0, value = 1, contrast = 1,
          gain = 1, gamma = 1;
    FIELDS(temperatureShift, tint, hue, saturation, vibrance, value, contrast, gain, gamma)
  };
  struct ChannelMixerSettings {
    int32_t currentChannel = 0;
    std::vector<Vector3> channels{Vector3::Right(), Vector3::Up(), Vector3::Forward()};
    FIELDS(currentChannel, channels)
  };
  struct CurvesSettings {
    Curve master{{0, 0, 1, 1}, {1, 1, 1, 1}};
    Curve red = master, green = master, blue = master;
    FIELDS(master, red, green, blue)
  };
  bool enabled = false, showDebug = false;
  ColorWheelsSettings colorWheels;
  BasicsSettings basics;
  ChannelMixerSettings channelMixer;
  CurvesSettings curves;
  FIELDS(enabled, showDebug, colorWheels, basics, channelMixer, curves)

  void Reset() { curves = {}; }
};

}  // namespace scene
