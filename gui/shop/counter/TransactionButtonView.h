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

// The button for one action in a deal. Below its label stands the energy that it brings or costs, or why it
// can't be done; a tap on it while it is locked says more.
class TransactionButtonView final : public UIElement, public ILockHandleStrategy {
 public:
  using Provider = Ref<customers::ICustomerActionsUnavailabilityReasonProvider>;

  OPTIONAL(Image, icon);
  AUTHORED(Text, title);
  const Ref<ButtonProxy>& button() const { return _buttonProxy; }

  // Prepares the button for another deal, without the warning code of the one before.
  void Init(CustomerActionType action, Provider provider);
  void SetEnergyPriceContainer(bool shown);
  void SetEnergyPriceText(const std::string& text, const Color& color);
  void SetWarningText(const std::string& text);
  void SetInteractive(bool interactive);
  // Every tap shows this warning, whatever the deal says.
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
