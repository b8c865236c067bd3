/*
 * Copies the template once for each id, in the order of sortElements, and returns the buttons
 * without selecting one.
 */
#include "gui/controls/switches/SortButtonFactory.h"

#include "engine/scene/Templates.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Errors.h"

namespace gui {

std::vector<Ref<ISortButton>> SortButtonFactory::Create() const {
  std::vector<Ref<ISortButton>> buttons;
  for (const std::string& id : sortElements) {
    Ref<ISortButton> button = TheTemplates().Copy<ISortButton>(templatePath, parent);
    if (!button) throw InvalidOperationError("There is no sort button in the template " + templatePath);
    // An id without an icon path gets an empty name, and SortButtonView then leaves its icon
    // alone.
    const std::string *key = localizedKeys.Find(id), *icon = iconsPath.Find(id);
    button->Init(id, key ? Localized(*key) : id, icon ? *icon : "", false);
    button->onClickSortButton.Add(clickSortButton).Keep();
    // Runs after Init, so the callback can change the title and icon.
    if (init) init(button->sceneObject(), id);
    buttons.push_back(button);
  }
  return buttons;
}

}  // namespace gui
