#pragma once

#include <memory>

#include "engine/scene/SceneObject.h"
#include "gui/hud/topbar/ITopBarPresenter.h"

namespace gui {

// Makes the widget for each flag of the top bar.
struct TopBarWidgetsFactory {
  // A flag without a widget raises an error.
  static std::shared_ptr<ITopBarPresenter> CreateWidget(TopBarMode mode, const Ref<SceneObject>& root);
};

}  // namespace gui
