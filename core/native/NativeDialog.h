#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "libs/base/Enums.h"

namespace core {

ENUM(NativeButtonType, int32_t, Positive = 0, Neutral, Negative)

// A dialog of the device, outside of the game's own windows. Buttons without a title aren't shown.
struct NativeDialogParams {
  std::string Title, Description;
  std::string PositiveButtonTitle, NeutralButtonTitle, NegativeButtonTitle;
  bool Cancelable = true;  // whether the player can close it without a choice
  // Whether each button closes the dialog. Some buttons only open more information.
  bool CloseOnPositive = true, CloseOnNeutral = true, CloseOnNegative = true;
  // Called on the main thread each time the player presses a button.
  std::function<void(NativeButtonType)> ResultCallback;
};

class IDialogContext {
 public:
  virtual ~IDialogContext() = default;
  // Shows the dialog once. Then calls `answer`, from any thread, with the button that the player pressed, or
  // with none.
  using Answer = std::function<void(std::optional<NativeButtonType>)>;
  virtual void Show(const NativeDialogParams& params, Answer answer) = 0;
};

class NativeDialogHelper {
 public:
  // Shows the dialog, and again if the pressed button shouldn't close it, or if the player has closed it
  // without a button although `Cancelable` is false. Raises an error if the device can't show dialogs.
  static void Show(NativeDialogParams params);
  // Replaces the device's dialogs, so that tests and demonstrations can answer automatically.
  static void SetContext(std::unique_ptr<IDialogContext> context);
};

}  // namespace core
