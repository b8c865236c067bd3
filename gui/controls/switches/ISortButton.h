#pragma once

#include <string>

#include "gui/controls/ButtonLockReasons.h"
#include "libs/base/Event.h"

namespace engine {
class SceneObject;
}

namespace gui {

// One of the buttons that sort or filter a list.
class ISortButton {
 public:
  Event<const std::string&> onClickSortButton;  // raised with the button's id

  virtual const std::string& SortItemId() const = 0;
  virtual void Init(const std::string& sortItemId, const std::string& localizedText,
                    const std::string& iconName, bool enableAlreadyShowName) = 0;
  virtual void SetSelected(int enableIndex, int index, int maxIndex) = 0;
  virtual SceneObject& sceneObject() const = 0;
  virtual void SetLocked(bool isLocked, ButtonLockReasons reason) = 0;

 protected:
  ~ISortButton() = default;
};

}  // namespace gui
