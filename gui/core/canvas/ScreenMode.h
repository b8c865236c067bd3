#pragma once

#include "engine/assets/Assets.h"
#include "gui/core/canvas/IUIScreenModeManager.h"

namespace gui {

struct GUIScreenModeSettings : SettingsAsset {
  // The highest ratio of height to width for each GUIScreenMode except the last.
  std::vector<float> aspects{1.6f};
  std::vector<std::string> windows, widgets;  // windows and widgets that have variants for tablets
  FIELDS(aspects, windows, widgets)

  GUIScreenMode GetMode(float currentAspect) const;
};

class UIScreenModeManager final : public IUIScreenModeManager {
 public:
  GUIScreenMode screenMode() const override;

  std::optional<std::string> TryGetTemplateVariantName(std::string_view) const override { return {}; }
  std::optional<std::string> TryGetWidgetTemplateVariantName(std::string_view) const override { return {}; }
  std::string GetTemplateName(std::string_view source) const override { return std::string(source); }
};

}  // namespace gui
