#pragma once

#include <string>
#include <vector>

#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
}

namespace inventory_gui {

class ShowcaseTypeView final : public UIElement {
 public:
  void LoadIcon(const std::string& icon);  // `icon` is a subtype of items, such as "blade"

  AUTHORED(Image, typeImage);
};

// The kinds of items that a showcase takes, as a row of icons. In templates it is `showcaseTypes`.
class ShowcaseTypesGridLineWidget final : public UIElement {
 public:
  void Refresh(const std::vector<std::string>& icons);

 private:
  AUTHORED(ShowcaseTypeView, _showcaseTypeViewRef);
  AUTHORED(SceneObject, _iconsParent);
  std::vector<Ref<ShowcaseTypeView>> _createdTypes;
};

}  // namespace inventory_gui
