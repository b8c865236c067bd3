#pragma once

#include <functional>

#include "engine/scene/SceneObject.h"
#include "gui/controls/switches/ISortButton.h"
#include "libs/base/OrderedMap.h"

namespace gui {

// Makes a row of buttons from one template, which has an ISortButton:
//
//   _tabs = SortButtonFactory{.parent = _row, .templatePath = "GUI/Craft/Tab", .sortElements = types,
//                             .clickSortButton = {this, &CraftPresenter::OnTab}}.Create();
struct SortButtonFactory {
  Ref<SceneObject> parent;
  std::string templatePath;
  std::vector<std::string> sortElements;  // the ids of the buttons
  // The icon's path and the title's text key for each id. Without a text key, a button shows the id.
  OrderedMap<std::string, std::string> iconsPath, localizedKeys;
  Delegate<const std::string&> clickSortButton;
  std::function<void(SceneObject& button, const std::string& id)> init;

  std::vector<Ref<ISortButton>> Create() const;
};

}  // namespace gui
