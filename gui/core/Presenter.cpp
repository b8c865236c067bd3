#include "gui/core/Presenter.h"

#include <algorithm>

#include "engine/scene/FrameLoop.h"
#include "libs/base/ResettableSingleton.h"

namespace gui {

// Owns all presenters. Once per frame, it destroys those whose windows are gone. No function of a presenter
// is running at that time.
class LivingPresenters final : public Tracked {
 public:
  LivingPresenters() { TheFrameLoop().at(FramePhase::beforeDraw).Add(this, &LivingPresenters::Sweep); }

  void Add(std::shared_ptr<Presenter> presenter) { _all.push_back(std::move(presenter)); }

 private:
  void Sweep() {
    // Destroying a presenter may add a new one to `_all`, so it is done after the loop.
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
  // A high-priority window isn't destroyed when it closes. Without LetGoOf, the presenter would never end.
  if (window->isHighPriority()) window->onClosing.Add(this, [this, window] { LetGoOf(window); });
}

void Presenter::AddHolder(const AliveFlag& holder) {
  _holders.push_back(holder);
  Keep();
}

// Does nothing inside the presenter's constructor, where no shared_ptr exists yet. OnCreated calls Keep
// again.
void Presenter::Keep() {
  if (std::shared_ptr<Presenter> self = weak_from_this().lock(); self && !std::exchange(_isKept, true))
    ResettableSingleton<LivingPresenters>().Add(std::move(self));
}

}  // namespace gui
