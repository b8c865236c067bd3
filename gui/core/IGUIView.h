#pragma once

#include <string>

#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The interface of windows, widgets and rows of lists. See GUIView.
class IGUIView {
 public:
  // Raised when the view has started. Windows raise these events again each time that they are shown.
  // Listeners of onReadyOnce are called only once.
  Event<> onReady, onReadyOnce;
  // Raised while the view is being destroyed. Its components and children still exist.
  Event<> onClosed;

  virtual const std::string& name() const = 0;
  virtual bool isHighPriority() const = 0;
  virtual bool isReady() const = 0;
  virtual bool isShowed() const = 0;  // active, and not hidden
  virtual bool isActive() const = 0;
  virtual bool isAlive() const = 0;  // false once the view is being destroyed

  virtual void Show() = 0;
  virtual void Hide() = 0;
  virtual void Close() = 0;
  virtual void OnBackButton() = 0;

 protected:
  ~IGUIView() = default;
};

// Whether the view was loaded, and hasn't been destroyed since.
template <class View>
bool isLoaded(const Ref<View>& view) {
  return view && view->isAlive();
}

}  // namespace gui
