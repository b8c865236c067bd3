#pragma once

#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/ViewCompanions.h"

namespace heroes_gui {

// A popup inside a window that explains one stat.
class StatPopupWidget final : public BasePopup {
 public:
  void Init(std::string title, std::string description, const std::string& iconName) {
    GUIConstants::LoadStatIcon(_icon, iconName);
    _statTitle->SetText(std::move(title));
    _statDescrition->SetText(std::move(description));
  }

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _statTitle);
  AUTHORED(Text, _statDescrition);
};

}  // namespace heroes_gui
