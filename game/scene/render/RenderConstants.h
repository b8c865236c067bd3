#pragma once

#include <string>

#include "core/scenes/IRenderSettings.h"
#include "game/scene/render/IRenderContainer.h"

namespace scene {

struct GlobalRenderSettings;
struct RenderSettings;

// Switches between the lights of "Settings/GlobalRenderSettings": that of the place where the player is, and
// that of the models in windows.
struct RenderConstants {
  static const GlobalRenderSettings& settings();

  // ---- light
  // With `isSceneSettings`, SetSceneMode returns to this light later.
  static void SetRenderSettings(const std::string& name, bool isSceneSettings);
  // These keep the present light if it already belongs to that group.
  static void SetSceneMode();
  static void SetUIMode();
  // The light of the place where the player is. Null until a place has set one.
  static const RenderSettings* sceneSettings();
  // Called when the player comes back to the game.
  static void RestoreSceneMode();
  static void RestoreUIMode();
  static void RestoreGrid();  // the grid on the floor, while the player furnishes

  // ---- rarity
  static Color rimColor(Rarity rarity);  // transparent if the rarity has no rim
  static float rarityValue(Rarity rarity);
  static void SetRenderListRarity(const Renderers& renderers, Rarity rarity);
};

// RenderConstants for code that may not include this header.
class RenderSettingsService final : public IRenderSettings {
 public:
  void SetRenderSettings(const std::string& name, bool isSceneSettings) override {
    RenderConstants::SetRenderSettings(name, isSceneSettings);
  }
  Color rimColor(Rarity rarity) const override { return RenderConstants::rimColor(rarity); }
  float rarityValue(Rarity rarity) const override { return RenderConstants::rarityValue(rarity); }
};

}  // namespace scene
