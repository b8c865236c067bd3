#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Text;
}

namespace gui {

// Keeps a label's text in the player's language. Each "@key" in a template adds this component to its label.
// If other code changes the text, this component doesn't change the label any more.
class Caption final : public Component {
 public:
  static void Attach(Text& label, const std::string& key);

 private:
  void Created() override;
  void Refresh();

  SETTING(std::string, _key);
  SETTING(std::string, _written);
};

}  // namespace gui
