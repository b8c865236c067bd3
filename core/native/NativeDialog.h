#pragma once

#include <functional>
#include <memory>
#include <string>

#include "libs/base/Enums.h"

namespace core {

ENUM(NativeButtonType, int32_t, Positive = 0, Neutral, Negative)

// A question of the device, outside of the game's own windows. A button without a title isn't shown.
struct NativeDialogParams {
  std::string Title, Description;
  std::string PositiveButtonTitle, NeutralButtonTitle, NegativeButtonTitle;
  bool Cancelable = true;  // else it stays until a button is pressed
  // Called once, later, on the main thread; never when the player closes the dialog without a choice.
  std::function<void(NativeButtonType)> ResultCallback;
};

class IDialogContext {
 public:
  virtual ~IDialogContext() = default;
  // The button that was pressed goes to `answer`, from any thread.
  virtual void Show(const NativeDialogParams& params, std::function<void(NativeButtonType)> answer) = 0;
};

class NativeDialogHelper {
 public:
  // Raises an error when the device can't show dialogs.
  static void Show(NativeDialogParams params);
  // In place of the device's own dialogs: tests and demonstrations answer by themselves.
  static void SetContext(std::unique_ptr<IDialogContext> context);
};

}  // namespace core
