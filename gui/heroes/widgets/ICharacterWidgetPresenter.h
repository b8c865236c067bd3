#pragma once

#include <memory>

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace heroes {
class Character;
using CharacterPtr = std::shared_ptr<Character>;
}  // namespace heroes

namespace heroes_gui {

// Fills one widget with a character's data. Show is called again at each change. The window's presenter owns
// this object.
class ICharacterWidgetPresenter : public Tracked {
 public:
  virtual ~ICharacterWidgetPresenter() = default;
  virtual void Show(const CharacterPtr& character) = 0;
};

}  // namespace heroes_gui
