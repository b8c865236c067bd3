#pragma once

#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"

namespace gui {

// Fits the caption of a login button: if it is too wide, it is broken after its second word, and shrunk if
// necessary.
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
