/*
 * Gives the tutorial the buttons of the carousel's cells.
 */
#include "gui/dungeons/picker/SelectCharacterWindowBase.h"

#include "gui/dungeons/picker/DungeonCharacterCarouselView.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace dungeons_gui {

SelectCharacterWindowBase::Elements SelectCharacterWindowBase::GetElements() const {
  Elements elements;
  int index = 0;
  for (const auto& cell : carouselView->object().GetAllInChildren<DungeonCharacterCarouselView>()) {
    // An uninitialised cell is skipped but still counted: with cells 0 and 2 ready, the keys are
    // "0" and "2".
    if (cell->IsInit()) elements.Set(std::to_string(index), &cell->Button());
    ++index;
  }
  return elements;
}

}  // namespace dungeons_gui
