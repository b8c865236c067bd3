#pragma once

namespace engine {
class ComponentList;
}  // namespace engine

namespace heroes_gui {

void ListHeroComponents(engine::ComponentList& list);

}  // namespace heroes_gui
