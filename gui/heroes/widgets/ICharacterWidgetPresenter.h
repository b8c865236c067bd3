#pragma once

#include <memory>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace heroes {
class Character;
using CharacterPtr = std::shared_ptr<Character>;
}  // namespace heroes

namespace heroes_gui {

// Fills one widget from a character, again at each change. It is a part of a window's presenter, and closed
// by being destroyed.
class ICharacterWidgetPresenter : public Tracked {
 public:
  virtual ~ICharacterWidgetPresenter() = default;
  virtual void Show(const CharacterPtr& character) = 0;
};

}  // namespace heroes_gui
