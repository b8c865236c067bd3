/*
 * Ties C++ names to the texts by which the shaders know a value or a keyword. Only the text in
 * quotes has to match the shaders, so spellings such as "_BloomTreshold" and "_AlphaChanelValue"
 * must stay, even where the C++ name differs. Properties are objects that take a value; keywords
 * are plain strings that are switched on or off. RenderSettings and PhotoShaderSettings write
 * globals, Blurrer writes its kernel, and ImageEffects writes mostly to its own material.
 */
#pragma once

#include "engine/render/ShaderValues.h"

namespace scene {

// The names that the game and its shaders share: properties, and the keywords that switch features on.
//
//   renderer->properties().SetColor(ShaderProperies::Recolor_Color, red);
struct ShaderProperies {
  // Column n starts at n / 32, so column 3 starts at 0.09375.
  static constexpr float COLOR_COLUMN_SHIFT = 1.0f / 32;  // the width of one column in a colour texture

  // ---- image effects
  static inline const ShaderProperty PixelOffset{"_PixelOffset"}, HalfPixelSize{"_HalfPixelSize"},
      KawaseFilterIteration{"_KawaseFilterIteration"}, BlurTintColor{"_BlurTintColor"},
      OutlineSizeX{"_OutlineSizeX"}, OutlineSizeY{"_OutlineSizeY"}, AlphaThreshold{"_AlphaThreshold"},
      OutlineColor{"_OutlineColor"}, OutlineColor1{"_OutlineColor1"}, OutlineColor2{"_OutlineColor2"},
      OutlineColor3{"_OutlineColor3"}, OutlineColor4{"_OutlineColor4"}, BloomTreshold{"_BloomTreshold"},
      BloomIntensity{"_BloomIntensity"}, BloomTint{"_BloomTint"}, WinBloomIntensity{"_WinBloomIntensity"},
      WinBloomTint{"_WinBloomTint"}, LutTex{"_LutTex"}, LutContribution{"_LutContribution"};
  // One weight for each tap of a Gaussian blur. Blurrer fills two for a kernel of 7 pixels and
  // four for 17, so a wider kernel would need more elements here.
  static inline const ShaderProperty gWeight[]{"_gWeight0", "_gWeight1", "_gWeight2", "_gWeight3"};
  // Element i belongs to the weight with the same index. It is a distance from the middle in
  // pixels; PixelOffset gives the size of one pixel along x or y.
  static inline const ShaderProperty gOffset[]{"_gOffset0", "_gOffset1", "_gOffset2", "_gOffset3"};
  // ImageEffects::Initialize picks one of these by the value of OutlineQuality and switches the
  // others off.
  static constexpr std::string_view ImgEffectQualityLow = "_QUALITY_LOW",
                                    ImgEffectQualityMid = "_QUALITY_MID",
                                    ImgEffectQualityHigh = "_QUALITY_HIGH";
  // For colour grading.
  static inline const ShaderProperty UserLutParams{"_UserLutParams"}, UserLutTex{"_UserLutTex"},
      WhiteBalance{"_WhiteBalance"}, Lift{"_Lift"}, Gamma{"_Gamma"}, Gain{"_Gain"},
      ContrastGainGamma{"_ContrastGainGamma"}, Vibrance{"_Vibrance"}, HSV{"_HSV"},
      ChannelMixerRed{"_ChannelMixerRed"}, ChannelMixerGreen{"_ChannelMixerGreen"},
      ChannelMixerBlue{"_ChannelMixerBlue"}, CurveTex{"_CurveTex"}, Scale{"_Scale"};

  // ---- the world's light, rims for rarities, the floor's grid
  static constexpr std::string_view AlphaFillUpModeOne = "_ALPHA_FILL_UP_ONE",
                                    AlphaFillUpModeStep = "_ALPHA_FILL_UP_STEP",
                                    USE_VOLUME_LIGHT = "USE_VOLUME_LIGHT", USE_PIXEL_RIM = "USE_PIXEL_RIM",
                                    Grid_key = "SHOW_GRID";
  // RenderSettings::Apply writes the values with Static in their names as globals, and
  // ColorCorrectionStrength too. Write_Alpha_Value is set on materials and Rarity_RimColor on
  // single renderers, so objects can differ in them.
  static inline const ShaderProperty AmbientColor_Static{"_AmbientColor_Static"},
      LightColor_Static{"_LightColor_Static"}, LightDirection_Static{"_LightDirection_Static"},
      Write_Alpha_Value{"_AlphaChanelValue"}, Light_Intensity_Static{"_Light_Intensity_Static"},
      Rarity_Value{"_Rarity_Value"}, Rarity_RimColor{"_Rarity_RimColor"},
      ColorCorrectionStrength{"_ColorCorrectionStrength"};
  // These texts lack the ending "_Static", so setting them leaves the world's light above
  // untouched.
  static inline const ShaderProperty VolumeLightColor{"_LightColor"}, VolumeLightDirection{"_LightDirection"},
      AmbientColor{"_AmbientColor"}, LightTexture{"_LightTexture"};

  // ---- portraits
  static inline const ShaderProperty SpecularColor{"_SpecularColor"}, Glossiness{"_Glossiness"},
      RimColor{"_RimColor"}, RimAmount{"_RimAmount"}, RimThreshold{"_RimThreshold"},
      HalftoneTex{"_HalftoneTex"}, HalftoneColor{"_HalftoneColor"}, HalftoneScale{"_Halftone_Scale"},
      ShadowIntensity{"_ShadowIntensity"}, LightDir4{"_LightDir4"}, OutlineColorOuter{"_Color_Outer"},
      ColorG{"_ColorG"}, ColorR{"_ColorR"}, OutlineSizeInner{"_Size_Inner"},
      OutlineColorInner{"_Color_Inner"}, OutlineSizeOuter{"_Size_Outer"},
      OutlineShiftInnerX{"_Shift_Inner_X"}, OutlineShiftInnerY{"_Shift_Inner_Y"},
      OutlineShiftOuterX{"_Shift_Outer_X"}, OutlineShiftOuterY{"_Shift_Outer_Y"}, BackTex{"_BackTex"};

  // ---- objects in the world
  static inline const ShaderProperty MainColor{"_Color"}, MainTex{"_MainTex"}, UvShift{"_UvShift"},
      Recolor_Color{"_Recolor"}, ReflectionTex{"_ReflectionTex"}, SpeedZ{"_SpeedZ"},
      PulseSelectionIntensity{"_PulseSelectionIntensity"}, PulseSelectionSpeed{"_PulseSelectionSpeed"},
      PulseSelectionColor{"_PulseSelectionColor"}, World_Bend_Curve_X{"_CurveX"};

  // ---- windows
  static inline const ShaderProperty RawImageMaskCorrection{"_MaskCorrection"}, FlashStrength{"_Strength"},
      ArcadeProgressBarSpeed{"_Speed"}, ArcadeProgressBarSaturate{"_Saturate"},
      DisplayLinePos{"_DisplayLinePos"}, DisplayLineStrength{"_DisplayLineStrength"},
      DisplayOnOff{"_DisplayOnOff"};
};

}  // namespace scene
