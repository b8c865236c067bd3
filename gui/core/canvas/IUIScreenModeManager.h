#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

ENUM(GUIScreenMode, int32_t, Tablet = 0, Reference)

// Distinguishes tablets from phones by the shape of the screen. Windows and widgets may have special
// templates for tablets.
class IUIScreenModeManager {
 public:
  virtual ~IUIScreenModeManager() = default;

  virtual GUIScreenMode screenMode() const = 0;

  virtual std::optional<std::string> TryGetTemplateVariantName(std::string_view source) const = 0;
  virtual std::optional<std::string> TryGetWidgetTemplateVariantName(std::string_view source) const = 0;
  // The name of the template's variant for this screen, or `source` itself if there is no variant.
  virtual std::string GetTemplateName(std::string_view source) const = 0;
};

}  // namespace gui
