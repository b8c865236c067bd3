/*
 * Adds the rename window's class to the component list that the caller passes in.
 */
#include "gui/heroes/HeroComponents.h"

#include "engine/scene/ComponentList.h"
#include "gui/heroes/rename/RenameCharacterWindow.h"

namespace heroes_gui {

void ListHeroComponents(engine::ComponentList& list) { list.Add<RenameCharacterWindow>(); }

}  // namespace heroes_gui
