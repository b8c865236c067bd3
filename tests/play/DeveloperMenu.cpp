#include "debug/menu/DebugMenuView.h"
#include "debug/pages/AllPages.h"
#include "engine/scene/SceneObject.h"
#include "tests/support/PlayedGame.h"

namespace debug {

TEST_CASE("every page of the developer menu opens") {
  demo::PlayedGame game("as veteran", "developer-pages");
  game.Play("key tab \n expect DebugMenuView");
  Ref<DebugMenuView> menu = SceneObject::FindAll<DebugMenuView>().at(0);
  for (const std::string& path : AllPages().paths()) {
    CAPTURE(path);
    menu->Open(path);
    game.Play("wait 0.1");
  }
}

}  // namespace debug
