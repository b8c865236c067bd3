#pragma once

#include <map>
#include <vector>

#include "core/loop/ITickTackManager.h"
#include "gui/core/IGUIDialog.h"

namespace gui {

class GUIDialog;

// What GUIManagerMessageWindowsExtension needs of the window manager.
class IGUIManagerInternal {
 public:
  virtual Ref<IGUIDialog> currentWindow() = 0;
  virtual void SetCanvasAlpha(float alpha) = 0;
  // Applies the window's UIMode to the screen. `isHighPriority` means that the window is a popup. Once a
  // popup has set the top bar, only another popup or a call with `force` can change it.
  virtual void UpdateUIMode(const Ref<IGUIDialog>& window, bool isHighPriority, bool force) = 0;

 protected:
  ~IGUIManagerInternal() = default;
};

// Keeps a queue of popups, such as rewards, offers and news, and shows one at a time. A popup interrupts a
// less urgent one that is being shown.
class GUIManagerMessageWindowsExtension final : public ITicktackable, public Tracked {
 public:
  explicit GUIManagerMessageWindowsExtension(IGUIManagerInternal& manager) : _manager(manager) {}

  Event<bool> showMessageFlagChanged;
  Event<> onWindowChanged;

  Ref<GUIDialog> currentWindow() const;
  // Whether popups make the other windows invisible. The windows disappear when a popup is shown and no other
  // popup is waiting. They reappear when all popups have closed.
  bool showMessage() const { return _showMessage; }

  void Enqueue(const Ref<GUIDialog>& window, MessagePriority priority);
  void StartHandlingMessages() { _startHandlingMessages = true; }
  void Reset();

 private:
  using MessageWindowsPriorityQueue = std::multimap<MessagePriority, Ref<GUIDialog>>;

  void TickTack() override;
  bool CanShowNextMessage() const;
  Ref<GUIDialog> Dequeue();
  void OnShow(GUIDialog& window);
  void OnClosed(const GUIDialog& window);
  void Remove(const GUIDialog& window);
  void SetMessageMode(bool on);

  IGUIManagerInternal& _manager;
  MessageWindowsPriorityQueue _waiting;
  // The last popup is the current one. The others were interrupted by more urgent popups.
  std::vector<Ref<GUIDialog>> _messagesDequeued;
  bool _startHandlingMessages = false, _showMessage = false;
};

}  // namespace gui
