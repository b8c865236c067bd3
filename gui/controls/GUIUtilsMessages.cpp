/*
 * Opens the dialog windows for messages, questions and item warnings. The dialog functions
 * describe their window in a TwoButtonsPopup and hand it to Load, which gets the window from the
 * GUI manager and sets its texts, buttons and callbacks. The caller then adds what the popup can't
 * express and calls the window's Show() last, so that the player sees only a finished window. A
 * lack of resources takes another path: it is dispatched as a command.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/data/LocalizationUtils.h"
#include "game/data/PriceContainer.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/ShowNotEnoughResourcesCommand.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/messages/MessageDialogWindow.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

// The functions of GUIUtils that open a window.
namespace gui {
namespace {

// Loads a window and fills it, but doesn't show it yet.
template <class Window>
Ref<Window> Load(const TwoButtonsPopup& popup) {
  Ref<Window> window = LazyInjection<IGUIManager>()->LoadWindow<Window>();
  if (!window) {
    // Whoever waits for an answer gets a refusal, even if `cancelOnClose` is false. `onOk` isn't
    // called, so a failed load never counts as consent. Callers leave some of these delegates
    // empty, so an empty one must be callable.
    popup.onCancel();
    popup.onClose();
    return {};
  }
  window->Initialize(popup.title, popup.message, popup.okButton, popup.cancelButton, popup.onClose,
                     popup.closeOnAction, popup.cancelOnClose);
  window->SetOnOkButtonAction(popup.onOk);
  window->SetOnCancelButtonAction(popup.onCancel);
  window->ShowCloseButton(popup.closeButtonState);
  return window;
}

// The popup's other fields keep their defaults: there is a close button, OK closes the window, and
// closing it without an answer counts as `onCancel`. `onClose` stays empty.
Ref<ItemMessageDialogWindow> ShowItemPopupInternal(std::string_view titleKey, std::string_view messageKey,
                                                   const InventoryItemTemplate& item, Rarity rarity,
                                                   bool isLocked, Delegate<> onOk, Delegate<> onCancel) {
  auto window = Load<ItemMessageDialogWindow>({.title = Localized(titleKey),
                                               .message = Localized(messageKey),
                                               .okButton = Localized("gui/general/button/use"),
                                               .cancelButton = Localized("gui/general/button/not_use"),
                                               .onOk = std::move(onOk),
                                               .onCancel = std::move(onCancel)});
  // Load has already called `onCancel` here, so it mustn't be called again.
  if (!window) return {};
  window->SetInventoryItemIcon(item, rarity);
  window->SetRarity(rarity);
  // The template holds a key for the title, not the text itself.
  window->SetIconTitle(Localized(item.client.title));
  window->SetIconSubTitle(Localized(LocalizationUtils::GetRarityNameKey(rarity)));
  window->SetLockedState(isLocked);
  window->Show();
  return window;
}

}  // namespace

// The message is shown as it is, so the caller must localise it. The title and the button are
// localised here.
void GUIUtils::ShowError(std::string message, Delegate<> onClose) {
  Show(Localized("error/client/title"), std::move(message), Localized("gui/general/button/accept"),
       std::move(onClose));
}

// `onClose` comes before `onOk`, so a single delegate passed by a caller is the one for closing.
Ref<MessageDialogWindow> GUIUtils::Show(std::string title, std::string message, std::string okButton,
                                        Delegate<> onClose, Delegate<> onOk) {
  auto window = Load<MessageDialogWindow>({.title = std::move(title),
                                           .message = std::move(message),
                                           .okButton = std::move(okButton),
                                           .onOk = std::move(onOk),
                                           .onClose = std::move(onClose),
                                           .closeButtonState = false});
  if (!window) return {};
  // TwoButtonsPopup has no field for hiding the cancel button, so this has to follow Load. As the
  // close button is off too, OK is the only one of the three left.
  window->ShowCancelButton(false);
  window->Show();
  return window;
}

Ref<MessageDialogWindow> GUIUtils::ShowTwoButtonsPopup(TwoButtonsPopup popup) {
  // Load copies nothing back into `popup`, and its failure callbacks run before this returns.
  auto window = Load<MessageDialogWindow>(popup);
  if (window) window->Show();
  return window;
}

// Differs from ShowRarityItemWarningPopup only in the texts and in the locked state passed to the
// window.
Ref<ItemMessageDialogWindow> GUIUtils::ShowLockedItemWarningPopup(const InventoryItemTemplate& item,
                                                                  Rarity rarity, Delegate<> onOk,
                                                                  Delegate<> onCancel) {
  return ShowItemPopupInternal("gui/warning/item_lock/title", "gui/warning/item_lock/description", item,
                               rarity, true, std::move(onOk), std::move(onCancel));
}

Ref<ItemMessageDialogWindow> GUIUtils::ShowRarityItemWarningPopup(const InventoryItemTemplate& item,
                                                                  Rarity rarity, Delegate<> onOk,
                                                                  Delegate<> onCancel) {
  return ShowItemPopupInternal("gui/warning/item_rarity/title", "gui/warning/item_rarity/description", item,
                               rarity, false, std::move(onOk), std::move(onCancel));
}

void GUIUtils::ShowNotEnoughResources(std::span<const PriceContainer> prices) {
  // An empty list opens nothing and leaves only a log entry. The caller isn't told, as there is
  // neither a result nor a callback.
  if (prices.empty()) return CustomLog::LogError("Can't show window for empty prices");
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      ShowNotEnoughResourcesCommand{.prices = {prices.begin(), prices.end()}});
}

}  // namespace gui
