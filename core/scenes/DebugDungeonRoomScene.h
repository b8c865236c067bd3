#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Button;
class InputField;
}  // namespace engine

namespace core {

// For developers: opens the dungeon room whose name is typed in, or returns to the city.
class DebugDungeonRoomScene final : public Component {
 protected:
  void Created() override;

 private:
  void OnLoad();
  void OnBack();

  AUTHORED(InputField, _sceneName);
  AUTHORED(Button, _loadButton);
  AUTHORED(Button, _backButton);
};

}  // namespace core
