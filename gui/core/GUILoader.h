/*
 * Declares the loader that turns a type and a name into a template's path and copies that
 * template.
 */
#pragma once

#include "gui/core/IGUILoader.h"

namespace gui {

class GUILoader final : public IGUILoader {
 public:
  // The type's name ends the folder's name, so renaming a UIType also changes where its templates
  // are looked for.
  static std::string PathForType(UIType type) { return "GUI/GUI" + NameOf(type); }

  Ref<Component> LoadUI(ViewClass view, std::string_view uiName, Ref<SceneObject> parent,
                        UIType type) override;
  Ref<SceneObject> Load(std::string_view uiName, UIType type, const Ref<SceneObject>& parent) override;
  Ref<SceneObject> Load(std::string_view uiName, std::string_view path,
                        const Ref<SceneObject>& parent) override;
};

}  // namespace gui
