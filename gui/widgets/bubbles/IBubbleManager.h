#pragma once

#include <string_view>

#include "gui/widgets/bubbles/BubbleTag.h"
#include "libs/base/Ref.h"
#include "libs/base/TypeNames.h"

namespace gui {

class UIBubble;
struct BubbleParameters;

// Makes, shows, sorts and destroys the small widgets that follow objects of the scene.
class IBubbleManager {
 public:
  virtual ~IBubbleManager() = default;

  // Makes a bubble from the widget template that has its class's name, or from another.
  template <class T>
  Ref<T> AddNewBubble(const BubbleParameters& parameters, std::string_view customUiName = NameOfType<T>()) {
    return AddBubble(parameters, customUiName).template As<T>();
  }
  virtual void DeleteBubble(const Ref<UIBubble>& bubble, bool immidiately = false) = 0;
  virtual void ClearAllBubbles() = 0;

  // The first changes only these tags; the second shows these and hides all others.
  virtual void EnableBubbleWithTag(bool enable, BubbleTag tagsFlags) = 0;
  virtual void SetVisibleBubbleTags(BubbleTag tagsFlags) = 0;

 protected:
  virtual Ref<UIBubble> AddBubble(const BubbleParameters& parameters, std::string_view uiName) = 0;
};

}  // namespace gui
