#pragma once

#include "core/container/LazyInjection.h"
#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace commands {
class IRKCommandServer;
}

namespace gui {

// A sign above everything else, which says that the server is slow to answer: what the player does now may
// still be lost. The sign takes no touches.
class WaitingSign final : public Component {
 public:
  static constexpr const char* TemplatePath = "GlobalCanvas/WaitingSign";

 private:
  void Frame() override;

  AUTHORED(SceneObject, _sign);
  SETTING(float, _patience, 3);  // seconds of waiting before the sign appears
  LazyInjection<IRKCommandServer> _server;
};

}  // namespace gui
