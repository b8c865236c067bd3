#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {
class Text;
}

namespace gui {

// Translates labels whose text keys have placeholders, such as "hint/{0}". Call translate() to fill in the
// placeholders, and again after a change of language. For a fixed key, use "@key" in the template instead.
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

  // Returns the text for an object in `localizedItems`. For other objects, logs an error and returns nullopt.
  std::optional<std::string> localized(const SceneObject& targetGO, const Injections& pathInjections = {});
  std::optional<std::string> localized(const Component& target, const Injections& pathInjections = {}) {
    return localized(target.object(), pathInjections);
  }
  std::string localized(std::string_view localizationPath) const;
  // Writes the translation of the label's key, completed by `pathInjections`, into the label.
  Ref<Text> translate(const Ref<Text>& target, const Injections& pathInjections = {});
  bool translated(const SceneObject& targetGO) const;

 protected:
  void Created() override;

 private:
  SETTING(std::vector<Localizable>, _localizedItems);
};

}  // namespace gui
