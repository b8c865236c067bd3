#pragma once

#include <map>
#include <vector>

#include "core/loop/ITickTackManager.h"
#include "gui/core/IGUIDialog.h"

namespace gui {

class GUIDialog;

// The part of the window manager that the popups need.
class IGUIManagerInternal {
 public:
  virtual Ref<IGUIDialog> currentWindow() = 0;
  virtual void SetCanvasAlpha(float alpha) = 0;
  // `isHighPriority`: the window is a popup. A popup controls the top bar until UpdateUIMode is called with
  // `force`.
  virtual void UpdateUIMode(const Ref<IGUIDialog>& window, bool isHighPriority, bool force) = 0;

 protected:
  ~IGUIManagerInternal() = default;
};

// Shows one popup at a time, such as a reward, an offer or news. The most urgent one comes first, and may
// interrupt another one.
class GUIManagerMessageWindowsExtension final : public ITicktackable, public Tracked {
 public:
  explicit GUIManagerMessageWindowsExtension(IGUIManagerInternal& manager) : _manager(manager) {}

  Event<bool> showMessageFlagChanged;
  Event<> onWindowChanged;

  Ref<GUIDialog> currentWindow() const;
  // True from the moment when the last waiting popup is shown until all have closed.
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
  std::vector<Ref<GUIDialog>> _messagesDequeued;  // the last one is shown, the others were interrupted
  bool _startHandlingMessages = false, _showMessage = false;
};

}  // namespace gui
