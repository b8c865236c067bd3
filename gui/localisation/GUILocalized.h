#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {
class Text;
}

namespace gui {

// Lists which label of a window shows which key. It is for keys with placeholders that code fills in. For a
// fixed key, "@key" in the template is shorter. Only labels with fixed keys follow a change of language.
//
//   "GUILocalized": { "localizedItems": [
//     { "target": "board/hint", "localizationPath": { "value": "hint/{0}" } }] }
class GUILocalized : public Component {
 public:
  struct MultiLocalizablePaths {
    std::string value;  // the key; "#empty" for no text
    FIELDS(value)
    bool parametrized() const { return value.find("{0}") != value.npos; }
  };
  struct Localizable {
    Ref<SceneObject> target;
    std::optional<MultiLocalizablePaths> localizationPath;
    FIELDS(target, localizationPath)
    bool translated = false;  // whether the last look-up found a text
  };
  using Injections = std::vector<std::string>;

  const std::vector<Localizable>& localizedItems() const { return _localizedItems; }
  // Updates all labels whose keys have no placeholders.
  void update();

  // Returns the text for an object of the list. For other objects it logs an error and returns none.
  std::optional<std::string> localized(const SceneObject& targetGO, const Injections& pathInjections = {});
  std::optional<std::string> localized(const Component& target, const Injections& pathInjections = {}) {
    return localized(target.object(), pathInjections);
  }
  std::string localized(std::string_view localizationPath) const;
  // Writes the text into the label.
  Ref<Text> translate(const Ref<Text>& target, const Injections& pathInjections = {});
  bool translated(const SceneObject& targetGO) const;

 protected:
  void Created() override;

 private:
  SETTING(std::vector<Localizable>, _localizedItems);
};

}  // namespace gui
