#pragma once

#include "core/container/LazyInjection.h"
#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace commands {
class IRKCommandServer;
}

namespace gui {

// Warns the player that the server is slow to answer, and that his latest actions may be lost. The player can
// continue to play while the sign is visible.
class WaitingSign final : public Component {
 public:
  static constexpr const char* TemplatePath = "GlobalCanvas/WaitingSign";

 private:
  void Frame() override;

  AUTHORED(SceneObject, _sign);
  SETTING(float, _patience, 3);  // seconds without an answer before the sign appears
  LazyInjection<IRKCommandServer> _server;
};

}  // namespace gui
