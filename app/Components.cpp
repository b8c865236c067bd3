#include "app/Components.h"

#include "app/StartScreen.h"
#include "core/CoreComponents.h"
#include "engine/scene/ComponentList.h"

namespace app {

void NameComponents() {
  ComponentList& list = TheComponentList();
  core::ListCoreComponents(list);
  list.Add<StartScreen>();
}

}  // namespace app
