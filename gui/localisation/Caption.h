#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Text;
}

namespace gui {

// Shows a key's text in the label of its object, in the player's language: this is what "@key" in a template
// makes. If code gives the label another text, that stays.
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
