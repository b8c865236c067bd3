#pragma once

#include <memory>

#include "engine/scene/SceneObject.h"
#include "gui/hud/topbar/ITopBarPresenter.h"

namespace gui {

struct TopBarWidgetsFactory {
  // Creates the widget for one flag. Throws InvalidOperationError if there is none.
  static std::shared_ptr<ITopBarPresenter> CreateWidget(TopBarMode mode, const Ref<SceneObject>& root);
};

}  // namespace gui
