#pragma once

#include <string>
#include <string_view>

#include "engine/scene/SceneObject.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

ENUM(UIType, int32_t, Dialog = 0, Widget, SubDialog)

// The class of a view, for functions that aren't C++ templates. `find` returns its component on an object.
struct ViewClass {
  std::string_view name;
  Ref<Component> (*find)(const SceneObject& object);

  template <class T>
  static ViewClass Of() {
    return {NameOfType<T>(), [](const SceneObject& object) -> Ref<Component> { return object.Get<T>(); }};
  }
};

// Copies windows and widgets from their templates in GUI/GUIDialog and GUI/GUIWidget. A template has the name
// of the view's class, unless `uiName` is given. If it is missing, the result is null.
class IGUILoader {
 public:
  virtual ~IGUILoader() = default;

  // The view is hidden at first. Without a parent, it is added to the layer of the windows.
  template <class T>
  Ref<T> LoadDialog(const Ref<SceneObject>& parent = {}, std::string_view uiName = {}) {
    return LoadUI(ViewClass::Of<T>(), uiName, parent, UIType::Dialog).template As<T>();
  }
  template <class T>
  Ref<T> LoadSubDialog(const Ref<SceneObject>& parent, std::string_view uiName = {}) {
    return LoadDialog<T>(parent, uiName);
  }
  // The template decides whether the view is shown at first.
  template <class T>
  Ref<T> LoadWidget(const Ref<SceneObject>& parent, std::string_view uiName = {}) {
    return LoadUI(ViewClass::Of<T>(), uiName, parent, UIType::Widget).template As<T>();
  }

  virtual Ref<Component> LoadUI(ViewClass view, std::string_view uiName, Ref<SceneObject> parent,
                                UIType type) = 0;
  // Copies the template `uiName` from the folder for `type`, or from the folder `path`.
  virtual Ref<SceneObject> Load(std::string_view uiName, UIType type, const Ref<SceneObject>& parent) = 0;
  virtual Ref<SceneObject> Load(std::string_view uiName, std::string_view path,
                                const Ref<SceneObject>& parent) = 0;
};

}  // namespace gui
