#include "gui/core/Presenter.h"

#include <algorithm>

#include "engine/scene/FrameLoop.h"
#include "libs/base/ResettableSingleton.h"

namespace gui {

// Owns the presenters. In each frame it destroys those that have ended, at a moment when none of their
// functions is running.
class LivingPresenters final : public Tracked {
 public:
  LivingPresenters() { TheFrameLoop().at(FramePhase::beforeDraw).Add(this, &LivingPresenters::Sweep); }

  void Add(std::shared_ptr<Presenter> presenter) { _all.push_back(std::move(presenter)); }

 private:
  void Sweep() {
    // The presenters are destroyed outside the list, because they may make new ones.
    std::vector<std::shared_ptr<Presenter>> ended;
    for (std::shared_ptr<Presenter>& presenter : _all) {
      std::erase_if(presenter->_holders, [](const AliveFlag& holder) { return !holder.alive(); });
      if (!presenter->_holders.empty()) continue;
      presenter->_isKept = false;
      ended.push_back(std::move(presenter));
    }
    std::erase(_all, nullptr);
  }

  std::vector<std::shared_ptr<Presenter>> _all;
};

IGUIManager& Presenter::guiManager() { return TheGame::ioc().Require<IGUIManager>(); }

void Presenter::Present(const Ref<IGUIDialog>& window) {
  if (!window) return;
  LiveWith(window);
  // A window that is kept and used again isn't destroyed. The presenter ends when such a window closes.
  if (window->isHighPriority()) window->onClosing.Add(this, [this, window] { LetGoOf(window); });
}

void Presenter::AddHolder(const AliveFlag& holder) {
  _holders.push_back(holder);
  Keep();
}

// In the presenter's constructor there is no shared_ptr yet. OnCreated calls this again.
void Presenter::Keep() {
  if (std::shared_ptr<Presenter> self = weak_from_this().lock(); self && !std::exchange(_isKept, true))
    ResettableSingleton<LivingPresenters>().Add(std::move(self));
}

}  // namespace gui
