#pragma once

#include <string_view>

#include "gui/widgets/bubbles/BubbleTag.h"
#include "libs/base/Ref.h"
#include "libs/base/TypeNames.h"

namespace gui {

class UIBubble;
struct BubbleParameters;

// Creates, shows, sorts and destroys bubbles: small widgets that follow objects of the scene.
class IBubbleManager {
 public:
  virtual ~IBubbleManager() = default;

  // Creates a bubble. By default, the widget template has the same name as the class.
  template <class T>
  Ref<T> AddNewBubble(const BubbleParameters& parameters, std::string_view customUiName = NameOfType<T>()) {
    return AddBubble(parameters, customUiName).template As<T>();
  }
  virtual void DeleteBubble(const Ref<UIBubble>& bubble, bool immidiately = false) = 0;
  virtual void ClearAllBubbles() = 0;

  // Shows or hides the bubbles with these tags.
  virtual void EnableBubbleWithTag(bool enable, BubbleTag tagsFlags) = 0;
  // Shows the bubbles with these tags, and hides all others.
  virtual void SetVisibleBubbleTags(BubbleTag tagsFlags) = 0;

 protected:
  virtual Ref<UIBubble> AddBubble(const BubbleParameters& parameters, std::string_view uiName) = 0;
};

}  // namespace gui
