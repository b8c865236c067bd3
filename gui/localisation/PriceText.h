#pragma once

#include <optional>

#include "core/localisation/TextValueFormatter.h"
#include "engine/ui/Text.h"

namespace data {
struct PriceContainer;
}

namespace gui {

// Shows the amount of a price. Only the first call of Init sets the number's style.
class PriceText final : public Component {
 public:
  // Uses the currency's colour or, with `useNotEnoughColor`, a warning colour if the player can't pay.
  void Init(const PriceContainer& price, bool useNotEnoughColor = true, localisation::NumberStyle style = {});
  void Init(const PriceContainer& price, const Color& normalColor, const Color& notEnoughColor,
            localisation::NumberStyle style = {});
  Ref<Text> rawText() const;

 private:
  void Show(int64_t count, const Color& color, localisation::NumberStyle style);

  // The label for the number; by default, the first label on or below this object.
  OPTIONAL(Text, _text);
  std::optional<localisation::TextValueFormatter> _textFormatted;
};

}  // namespace gui
