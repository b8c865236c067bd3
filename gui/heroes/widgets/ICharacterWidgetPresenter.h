#pragma once

#include <memory>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace heroes {
class Character;
using CharacterPtr = std::shared_ptr<Character>;
}  // namespace heroes

namespace heroes_gui {

// Fills one widget of a window with a character's data. The window's presenter owns it, and repeats Show
// after changes.
class ICharacterWidgetPresenter : public Tracked {
 public:
  virtual ~ICharacterWidgetPresenter() = default;
  virtual void Show(const CharacterPtr& character) = 0;
};

}  // namespace heroes_gui
