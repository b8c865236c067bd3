#pragma once

#include <string>

#include "core/scenes/IRenderSettings.h"
#include "game/scene/render/IRenderContainer.h"

namespace scene {

struct GlobalRenderSettings;
struct RenderSettings;

// Sets the light of the 3D scene: one for the place where the player is, another for models in windows. The
// lights are in the asset "Settings/GlobalRenderSettings".
struct RenderConstants {
  static const GlobalRenderSettings& settings();

  // ---- light
  // If `isSceneSettings` is true, SetSceneMode uses this light from now on.
  static void SetRenderSettings(const std::string& name, bool isSceneSettings);
  // Sets the light of the place where the player is, unless one of the group `Scene` is already set.
  static void SetSceneMode();
  // Sets the light for models in windows, unless one of the group `UI` is already set.
  static void SetUIMode();
  // The light that SetSceneMode uses, or null.
  static const RenderSettings* sceneSettings();
  // Called when the player comes back from another app. Only RestoreSceneMode applies the light again.
  static void RestoreSceneMode();
  static void RestoreUIMode();
  static void RestoreGrid();  // the floor's grid while the player furnishes his shop

  // ---- rarity
  static Color rimColor(Rarity rarity);  // transparent if the rarity has no rim
  static float rarityValue(Rarity rarity);
  static void SetRenderListRarity(const Renderers& renderers, Rarity rarity);
};

// Offers RenderConstants to code that isn't allowed to include this header.
class RenderSettingsService final : public IRenderSettings {
 public:
  void SetRenderSettings(const std::string& name, bool isSceneSettings) override {
    RenderConstants::SetRenderSettings(name, isSceneSettings);
  }
  Color rimColor(Rarity rarity) const override { return RenderConstants::rimColor(rarity); }
  float rarityValue(Rarity rarity) const override { return RenderConstants::rarityValue(rarity); }
};

}  // namespace scene
