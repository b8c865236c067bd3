#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Button;
class InputField;
}  // namespace engine

namespace core {

// For developers: leads to the dungeon's room of the name that they type, and back to the city.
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
