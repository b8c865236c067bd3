#pragma once

#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"

namespace gui {

// Fits the caption of a login button into the button. A caption that is too wide gets a line break after its
// second word, and a smaller font if it is still too wide.
class LoginButtonFormatting final : public Component {
 private:
  void Frame() override;

  AUTHORED(Text, _controlText);
  AUTHORED(SizeFitter, _contentSizeFitter);
  SETTING(int32_t, _maxRectControl, 520);
  SETTING(int32_t, _defaultFont, 42);

  std::string _lastSaveText;
};

}  // namespace gui
