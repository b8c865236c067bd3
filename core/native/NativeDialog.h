#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "libs/base/Enums.h"

namespace core {

ENUM(NativeButtonType, int32_t, Positive = 0, Neutral, Negative)

// A question of the device, outside of the game's own windows. A button without a title isn't shown.
struct NativeDialogParams {
  std::string Title, Description;
  std::string PositiveButtonTitle, NeutralButtonTitle, NegativeButtonTitle;
  bool Cancelable = true;  // whether the player may close it without a choice
  // Buttons that leave it open: they show more to read, and the question remains.
  bool CloseOnPositive = true, CloseOnNeutral = true, CloseOnNegative = true;
  // Called for each button that is pressed: later, on the main thread.
  std::function<void(NativeButtonType)> ResultCallback;
};

class IDialogContext {
 public:
  virtual ~IDialogContext() = default;
  // Asks once. The button that was pressed, or none when there was no choice, goes to `answer`, from any
  // thread.
  using Answer = std::function<void(std::optional<NativeButtonType>)>;
  virtual void Show(const NativeDialogParams& params, Answer answer) = 0;
};

class NativeDialogHelper {
 public:
  // A dialog that should stay open is shown again after each button. Raises an error when the device can't
  // show dialogs.
  static void Show(NativeDialogParams params);
  // Replaces the device's own dialogs: tests and demonstrations answer by themselves.
  static void SetContext(std::unique_ptr<IDialogContext> context);
};

}  // namespace core
