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
  // Applies the window's UIMode to the screen. `isHighPriority`: the window is a popup. After a popup, only
  // another one or `force` changes the top bar.
  virtual void UpdateUIMode(const Ref<IGUIDialog>& window, bool isHighPriority, bool force) = 0;

 protected:
  ~IGUIManagerInternal() = default;
};

// Shows one popup at a time, such as a reward, an offer or news. A more urgent one interrupts it.
class GUIManagerMessageWindowsExtension final : public ITicktackable, public Tracked {
 public:
  explicit GUIManagerMessageWindowsExtension(IGUIManagerInternal& manager) : _manager(manager) {}

  Event<bool> showMessageFlagChanged;
  Event<> onWindowChanged;

  Ref<GUIDialog> currentWindow() const;
  // Whether popups hide the other windows. This begins when no more popups are waiting.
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
  // Only the last popup is shown. More urgent ones interrupted the others.
  std::vector<Ref<GUIDialog>> _messagesDequeued;
  bool _startHandlingMessages = false, _showMessage = false;
};

}  // namespace gui
