/*
 * Ties a request to a button that cancels it: the button appears after three seconds of game time,
 * and cancelling drops the click handler and hides the button again.
 */
#include "gui/common/splash/ScreenBlockerRequest.h"

#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/Instructions.h"
#include "gui/common/splash/windows/ScreenBlockerWindow.h"

namespace gui {

void ButtonCancellableRequest::SetButton(const Ref<ButtonContainerView>& buttonContainer,
                                         IHomeThreadHelper& homeThread) {
  _buttonContainer = buttonContainer;
  _onClick = buttonContainer->onClick.Add([this] { Cancel(); });
  homeThread.ExecuteCoroutine(OfferButton(this));
}

Routine ButtonCancellableRequest::OfferButton(Ref<ButtonCancellableRequest> request) {
  co_yield WaitGameSeconds(3);
  // Cancel empties `_buttonContainer`, so a request cancelled during the three seconds doesn't
  // bring the button up.
  if (request && request->_buttonContainer) request->_buttonContainer->SetVisible(true);
}

void ButtonCancellableRequest::Cancel() {
  _onClick = {};
  if (Ref<ButtonContainerView> button = std::exchange(_buttonContainer, {})) button->SetVisible(false);
  DefaultCancellable::Cancel();  // the last who keeps this may let go of it here
}

}  // namespace gui
