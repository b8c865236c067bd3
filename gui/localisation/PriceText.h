#pragma once

#include <optional>

#include "core/localisation/TextValueFormatter.h"
#include "engine/ui/Text.h"

namespace data {
struct PriceContainer;
}

namespace gui {

// The amount of a price, in a colour that tells whether the player can pay it. The style of the first call
// stays.
class PriceText final : public Component {
 public:
  // Uses the colour of what the price is paid with.
  void Init(const PriceContainer& price, bool useNotEnoughColor = true, localisation::NumberStyle style = {});
  void Init(const PriceContainer& price, const Color& normalColor, const Color& notEnoughColor,
            localisation::NumberStyle style = {});
  Ref<Text> rawText() const;

 private:
  void Show(int64_t count, const Color& color, localisation::NumberStyle style);

  OPTIONAL(Text, _text);  // else the label of its own object
  std::optional<localisation::TextValueFormatter> _textFormatted;
};

}  // namespace gui
