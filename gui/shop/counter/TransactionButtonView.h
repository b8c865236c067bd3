#pragma once

#include <optional>
#include <string>

#include "engine/ui/UIElement.h"
#include "game/customers/deals/ICustomerActionsUnavailabilityReasonProvider.h"
#include "gui/controls/ILockHandleStrategy.h"
#include "gui/hud/WarningCode.h"

namespace engine {
class Button;
class CanvasGroup;
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace shop_gui {

// The button for an action in a deal. Below its label, it shows the energy that the action costs or gives, or
// why the action isn't possible. A tap on the locked button explains the reason.
class TransactionButtonView final : public UIElement, public ILockHandleStrategy {
 public:
  using Provider = Ref<customers::ICustomerActionsUnavailabilityReasonProvider>;

  OPTIONAL(Image, icon);
  AUTHORED(Text, title);
  const Ref<ButtonProxy>& button() const { return _buttonProxy; }

  // Prepares the button for a new deal, and removes the warning that SetWaningPopupCode has set.
  void Init(CustomerActionType action, Provider provider);
  void SetEnergyPriceContainer(bool shown);
  void SetEnergyPriceText(const std::string& text, const Color& color);
  void SetWarningText(const std::string& text);
  void SetInteractive(bool interactive);
  // Sets the warning that every tap shows. Without it, only a locked button shows one: why the customer's
  // action isn't possible.
  void SetWaningPopupCode(std::optional<WarningCode> code) { _customWaningPopupCode = code; }

  void OnButtonClicked(bool isLocked, ButtonLockReasons) override;
  void OnChangeLockState(bool, ButtonLockReasons) override {}

 private:
  void Created() override;
  std::string GetWarningCode(std::optional<customers::UnavailabilityReason> reason) const;

  AUTHORED(ButtonProxy, _buttonProxy);
  AUTHORED(SceneObject, _energyPriceContainer);
  AUTHORED(SceneObject, _energyIconContainer);
  AUTHORED(Text, _energyPrice);
  AUTHORED(Text, _errorContainer);
  AUTHORED_LIST(CanvasGroup, _fadeContents, 1);
  OPTIONAL(Button, _changeButtonAdditionalButton);
  SETTING(float, _textOnlyFontSize, 46);
  SETTING(float, _withEnergyTextFontSize, 40);

  Provider _reasonProvider;
  CustomerActionType _actionType = CustomerActionType::unknown;
  std::optional<WarningCode> _customWaningPopupCode;
};

}  // namespace shop_gui
