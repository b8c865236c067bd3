#pragma once

#include <functional>
#include <memory>

#include "gui/controls/previews/PreviewItemPresenter.h"

namespace data {
struct Reward;
}

namespace gui {

// Shows the 3D models of rewards, one at a time.
class PreviewRewardPresenter {
 public:
  // If the reward has no model, returns false and keeps the previous one. Then show the reward's icon.
  bool TryInit(const Reward& reward);
  void Show();
  void Hide();

 private:
  template <class Preview, class... Others>
  bool Use(PreviewSceneName scene, std::function<void(Preview&)> show, Others... others);

  std::unique_ptr<PreviewItemPresenter> _internalPresenter;
  std::function<void()> _show;
};

}  // namespace gui
