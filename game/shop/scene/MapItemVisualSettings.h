/*
 * Collects the colours, times and curves for selecting, moving and upgrading furniture. The values
 * in the code are defaults, which apply as a whole when no settings asset is found. Callers read
 * them through Settings().
 */
#pragma once

#include <string>

#include "engine/Math.h"
#include "engine/assets/Assets.h"
#include "engine/motion/Ease.h"

namespace shop {

// How furniture looks while the player handles it. Times are seconds.
struct MapItemVisualSettings : SettingsAsset {
  struct SelectedMapItemsColors {
    // The fourth number is the alpha: the normal colour is white at half opacity, so it makes a
    // piece translucent without tinting it.
    Color normalMapItemColor{1, 1, 1, 0.5f}, movingMapItemColor{0.45f, 0.95f, 0.4f, 0.6f};
    Color movingArrowsColor{0.45f, 0.95f, 0.4f}, wrongMapItemColor{1, 0.3f, 0.25f, 0.7f};
    // SelectorDrawHelper gives this alpha to the white fill on tiles that an upgrade adds.
    float extensionAreaAlpha = 0.3f;
    // Names each member of the struct, as the other FIELDS lists here do, so a new member has to
    // be added in both places.
    FIELDS(normalMapItemColor, movingMapItemColor, movingArrowsColor, wrongMapItemColor, extensionAreaAlpha)
  };
  struct MovingMapItemsAnimation {
    float takeUpDuration = 0.2f, upDuration = 0.15f, downDuration = 0.2f;
    // The rise starts fast and slows down, and the descent starts slowly and speeds up, as with a
    // thrown object.
    Ease upCurve = Ease::outQuad, downCurve = Ease::inQuad;
    float flyDuration = 2, flyOffsetAmplutude = 0.15f;  // how a lifted piece hovers
    std::string effectName = "furniture_landing";       // shown when the piece lands
    float fxDelay = 0.05f;                              // from the effect's beginning until the landing
    float dragDetectionDelay = 0.15f;                   // from the touch until the piece rises
    FIELDS(takeUpDuration, upDuration, downDuration, upCurve, downCurve, flyDuration, flyOffsetAmplutude,
           effectName, fxDelay, dragDetectionDelay)
  };
  struct MapItemsPulseAnimation {
    float intensity = 0, speed = 0;
    Color color;
    FIELDS(intensity, speed, color)
  };
  struct MapItemArrowsAnimation {
    float interval = 0.15f, upDuration = 0.2f, downDuration = 0.2f;
    Ease upCurve = Ease::outQuad, downCurve = Ease::inQuad;
    FIELDS(interval, upDuration, downDuration, upCurve, downCurve)
  };

  SelectedMapItemsColors selectedMapItemsColors;
  MovingMapItemsAnimation movingMapItemsAnimation;
  // The values follow the member order intensity, speed, color. The selection pulse gives only the
  // first two and so keeps the default colour.
  MapItemsPulseAnimation selectionPulseAnimation{0.3f, 4}, upgradePulseAnimation{0.25f, 2, {1, 0.8f, 0.25f}};
  MapItemArrowsAnimation mapItemArrowsAnimation;
  FIELDS(selectedMapItemsColors, movingMapItemsAnimation, selectionPulseAnimation, upgradePulseAnimation,
         mapItemArrowsAnimation)

  static const MapItemVisualSettings& Settings() {
    // Created at the first call and kept until the program ends, so the returned reference stays
    // valid when there is no asset.
    static const MapItemVisualSettings defaults;
    // Looked up at each call, so two calls can return different objects if the asset becomes
    // available in between.
    Ref<MapItemVisualSettings> found = FindAsset<MapItemVisualSettings>("Settings/MapItemVisualSettings");
    return found ? *found : defaults;
  }
};

}  // namespace shop
