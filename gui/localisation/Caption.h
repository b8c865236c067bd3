#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Text;
}

namespace gui {

// Keeps the label of its object saying a key's text, in whatever language: what "@key" in a template makes.
// It leaves a label alone that code has given another text.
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
