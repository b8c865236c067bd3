#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

ENUM(GUIScreenMode, int32_t, Tablet = 0, Reference)

// Tells tablets from phones by the shape of their screens. It is the place to choose other templates for
// them; so far there are none.
class IUIScreenModeManager {
 public:
  virtual ~IUIScreenModeManager() = default;

  virtual GUIScreenMode screenMode() const = 0;

  virtual std::optional<std::string> TryGetTemplateVariantName(std::string_view source) const = 0;
  virtual std::optional<std::string> TryGetWidgetTemplateVariantName(std::string_view source) const = 0;
  // The variant, or else the name itself.
  virtual std::string GetTemplateName(std::string_view source) const = 0;
};

}  // namespace gui
