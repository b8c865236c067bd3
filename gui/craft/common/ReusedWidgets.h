#pragma once

#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"

namespace craft_gui {

// A group of widgets of the same class. The widgets are created when needed, and used again by the next Show.
template <class Widget>
class ReusedWidgets {
 public:
  // Shows one widget for each item, filled by `fill(widget, item)`, and hides the other widgets.
  template <class Items, class Fill>
  void Show(const std::string& templatePath, SceneObject& parent, const Items& items, Fill fill) {
    size_t used = 0;
    for (const auto& item : items) {
      if (used == _all.size()) _all.push_back(TheTemplates().Copy<Widget>(templatePath, &parent));
      Widget& widget = *_all[used++];
      widget.object().SetActive(true);
      fill(widget, item);
    }
    for (; used < _all.size(); ++used) _all[used]->object().SetActive(false);
  }

  const std::vector<Ref<Widget>>& all() const { return _all; }

 private:
  std::vector<Ref<Widget>> _all;
};

}  // namespace craft_gui
