/*
 * A dialog with a number picker, whose choice leaves through Confirm. InitItem sets the range and
 * must run before the window is shown.
 */
#pragma once

#include "engine/motion/Routines.h"
#include "game/inventory/ItemStack.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace inventory_gui {

// Asks how many items of a stack the player wants to take apart.
class ConfirmRemoveItemWindow final : public GUIDialog {
 public:
  static constexpr std::string_view DESCRIPTION_KEY = "gui/window/disassemble/description";

  Event<int32_t> Confirm;

  void InitItem(const InventoryStack& stack);
  void PlusInvest(int32_t count);
  void MinusInvest(int32_t count) { PlusInvest(-count); }

 private:
  void OnCreated() override;
  // Without this, a button held while the window closes could go on changing the number.
  void CloseImpl() override { _hold.Stop(); }
  void BindStep(ButtonProxy& button, int32_t direction);
  Routine PeriodicInvestProcess(int32_t direction);

  AUTHORED(Image, _icon);
  AUTHORED(Image, _rarityImage);
  AUTHORED(Text, _itemCount);
  AUTHORED(Text, _confirmItemCount);
  AUTHORED(ButtonProxy, _minus);
  AUTHORED(ButtonProxy, _plus);
  AUTHORED(ButtonProxy, _confirm);
  AUTHORED(ButtonProxy, _cancel);

  // 1 <= _currentValue <= _maxValue holds from the start and after each step.
  int32_t _maxValue = 1, _currentValue = 1;
  RunningRoutine _hold;
};

}  // namespace inventory_gui
