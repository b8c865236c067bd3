#pragma once

#include <functional>
#include <memory>

#include "gui/controls/previews/PreviewItemPresenter.h"

namespace data {
struct Reward;
}

namespace gui {

// Shows the rewards of a window in 3D, one after the other, as far as they have models.
class PreviewRewardPresenter {
 public:
  // False when the reward has no model: show its icon then. The preview before stays.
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
