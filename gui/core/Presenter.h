#pragma once

#include <memory>
#include <vector>

#include "core/container/ICreationListener.h"
#include "core/container/IoCUtility.h"
#include "core/container/TheGame.h"
#include "gui/core/IGUIManager.h"

namespace gui {

// Fills a window and reacts to its events. The caller needn't store the presenter:
//
//   NewPresenter<HealPresenter>()->Show(hero);
//
// A presenter lives until all windows that it has loaded are destroyed. Without any, it ends before the next
// frame is drawn. Its listeners, ticks, tasks and callbacks end with it.
class Presenter : public Tracked, public ICreationListener, public std::enable_shared_from_this<Presenter> {
 protected:
  // These functions call IGUIManager's functions of the same name, and keep the presenter alive until the
  // window is gone. The presenter's constructor may call them, too.
  template <class T>
  Ref<T> LoadWindow(std::string_view customUIName = {}) {
    return Presenting(guiManager().LoadWindow<T>(customUIName));
  }
  template <class T>
  Ref<T> EnqueueMessageWindow(MessagePriority priority = MessagePriority::normal,
                              std::string_view customUIName = {}) {
    return Presenting(guiManager().EnqueueMessageWindow<T>(priority, customUIName));
  }
  static IGUIManager& guiManager();

  // LiveWith keeps the presenter alive as long as `thing` exists: a widget, a bubble, or a window that other
  // code has loaded. LetGoOf undoes this, for example when another presenter takes over the window.
  template <class T>
  void LiveWith(const Ref<T>& thing) {
    AddHolder(thing.life());
  }
  template <class T>
  void LetGoOf(const Ref<T>& thing) {
    std::erase(_holders, thing.life());
  }

  // Stay and StayingFor are for answers that must reach the presenter even after its window has closed. The
  // presenter lives as long as the token or the callback exists. When the answer comes, check whether the
  // window still exists. Don't store a token or callback in a member: the presenter would never end.
  //
  //   _ads.Show(placement, StayingFor(&HealPresenter::OnAdShown));
  //   auto stay = Stay();  // in a coroutine, before its first co_await
  struct Token {
    const std::shared_ptr<Presenter> presenter;
  };
  [[nodiscard]] Token Stay() { return {shared_from_this()}; }
  template <class Self, class... Args>
  auto StayingFor(void (Self::*method)(Args...)) {
    return [self = std::static_pointer_cast<Self>(shared_from_this()), method](Args... args) {
      (*std::shared_ptr(self).*method)(std::forward<Args>(args)...);
    };
  }

 private:
  friend class LivingPresenters;

  void OnCreated(IIoC&) final { Keep(); }
  template <class T>
  Ref<T> Presenting(const Ref<T>& window) {
    Present(window);
    return window;
  }
  void Present(const Ref<IGUIDialog>& window);
  void AddHolder(const AliveFlag& holder);
  void Keep();

  std::vector<AliveFlag> _holders;
  bool _isKept = false;
};

// Makes a presenter. The parameters of its constructor are the services that it needs, followed by `others`.
// The result becomes empty when the presenter ends.
template <std::derived_from<Presenter> T, class... Others>
Ref<T> NewPresenterIn(IIoC& ioc, Others&&... others) {
  return IoCUtility::InstantiateWithDependencies<T>(ioc, others...).get();
}
template <std::derived_from<Presenter> T, class... Others>
Ref<T> NewPresenter(Others&&... others) {
  return NewPresenterIn<T>(TheGame::ioc(), others...);
}

}  // namespace gui
