#pragma once

#include "engine/ui/UIElement.h"
#include "game/outposts/OutpostState.h"
#include "libs/base/Delegate.h"

namespace engine {
class Image;
}
namespace gui {
class ButtonProxy;
class CustomProgressBar;
}  // namespace gui

namespace outposts_gui {

// Shows how much of one resource an outpost has gathered, and how much it can store.
class ResourceGrowItem final : public UIElement {
 public:
  void Init(const std::string& iconPath);
  void Refresh(const ResourceInfo& info);

 private:
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(Image, _icon);
};

// Shows everything that an outpost has gathered, with one row for each resource.
class ResourceGrowWidget final : public UIElement {
 public:
  void Init(const Resources& resourceInfos, Delegate<> onClick);
  void Refresh(const Resources& resourceInfos);

  AUTHORED_LIST(Transform, rewardAnchors, 3);  // where the icons of claimed resources begin to fly

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _selector);
  AUTHORED_LIST(ResourceGrowItem, _resourceItems, 3);
  Delegate<> _onClick;
};

}  // namespace outposts_gui
