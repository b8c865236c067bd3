#pragma once

#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "libs/base/Routine.h"

namespace core {
class IHomeThreadHelper;
}

namespace gui {

class ButtonContainerView;

// A request to block the screen that the player may cancel himself when it takes long.
class ButtonCancellableRequest final : public DefaultCancellable, public Tracked {
 public:
  void Cancel() override;
  // For the splash screen.
  void SetButton(const Ref<ButtonContainerView>& buttonContainer, IHomeThreadHelper& homeThread);

 private:
  static Routine OfferButton(Ref<ButtonCancellableRequest> request);

  Ref<ButtonContainerView> _buttonContainer;
  Subscription _onClick;
};

}  // namespace gui
