#pragma once

#include <functional>
#include <memory>

#include "gui/controls/previews/PreviewItemPresenter.h"

namespace data {
struct Reward;
}

namespace gui {

// Shows a window's rewards in 3D, one after the other, if they have models.
class PreviewRewardPresenter {
 public:
  // Returns false if the reward has no model. The previous preview then stays, and the caller should show the
  // reward's icon.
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
