#pragma once

#include <optional>

#include "core/localisation/TextValueFormatter.h"
#include "engine/ui/Text.h"

namespace data {
struct PriceContainer;
}

namespace gui {

// Shows the amount of a price, in a colour that tells whether the player can pay it. The number's style is
// set by the first call of Init.
class PriceText final : public Component {
 public:
  // Uses the currency's colour. With `useNotEnoughColor`, a price that the player can't pay has a different
  // one.
  void Init(const PriceContainer& price, bool useNotEnoughColor = true, localisation::NumberStyle style = {});
  void Init(const PriceContainer& price, const Color& normalColor, const Color& notEnoughColor,
            localisation::NumberStyle style = {});
  Ref<Text> rawText() const;

 private:
  void Show(int64_t count, const Color& color, localisation::NumberStyle style);

  OPTIONAL(Text, _text);  // if missing, the label on this component's own object shows the amount
  std::optional<localisation::TextValueFormatter> _textFormatted;
};

}  // namespace gui
