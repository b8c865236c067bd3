#pragma once

#include "gui/controls/previews/PreviewItemPresenter.h"
#include "gui/core/GUIDialog.h"

namespace data {
struct MapItemLevel;
}
namespace engine {
class Image;
class Text;
}  // namespace engine
namespace shop {
struct ExtensionRegionData;
class MapItemWrapper;
}  // namespace shop

namespace gui {

class ResourceChangePanel;
class ResourcePanel;

// Shows the tiles that a piece of furniture will take up, with the new ones marked. In templates it is
// `footprint`.
class PlaceSizeState final : public UIElement {
 public:
  void SetSizeChanges(int32_t oldW, int32_t oldH, int32_t newW, int32_t newH);

 private:
  AUTHORED(Image, _cell);
  AUTHORED(SceneObject, _cells);
  SETTING(Color, _oldColor);
  SETTING(Color, _newColor);
};

// Shows a 3D model of what has been built. The button accepts the result and closes the window.
class CompleteWindow : public GUIDialog {
 public:
  Event<> onCompleteUpgrade;

 protected:
  explicit CompleteWindow(PreviewSceneName scene) : _previewPresenter(scene) {}
  void OnCreated() override;
  void OnDestroyed() override;
  void ShowModel(const std::string& name, PreviewItemPresenter::InstantiateObjectType type, float scale);

  PreviewItemPresenter _previewPresenter;

 private:
  AUTHORED(ButtonProxy, _completeUpgrade);
  bool _hasPreview = false;
};

// Shows a piece of furniture after its upgrade, and the values that have changed.
class UpgradeCompleteWindow final : public CompleteWindow {
 public:
  UpgradeCompleteWindow() : CompleteWindow(PreviewSceneName::MapItems) {}
  void InitMapItemFinish(const shop::MapItemWrapper& data);

 private:
  void AddOutpostResources(const MapItemLevel& from, const MapItemLevel& to);
  void AddSize(const MapItemLevel& from, const MapItemLevel& to);
  // Adds a panel for a value that changes, and returns its part for the new value. The first two panels are
  // in the upper row, the others in the lower one.
  ResourcePanel& AddPanel(const Ref<ResourceChangePanel>& original, std::string name, std::string from);

  AUTHORED(Text, _subTitle);
  AUTHORED(Text, _lvlCur);
  AUTHORED(Text, _lvlNext);
  AUTHORED(Text, _lvlNextTitle);
  AUTHORED(SceneObject, _resourceParent);
  AUTHORED(SceneObject, _sizeParent);
  AUTHORED(ResourceChangePanel, _changeTemplate);
  AUTHORED(ResourceChangePanel, _sizeChangeTemplate);
  SETTING(scene::CameraPositions, _cameraPositions, scene::CameraPositions::Close);
};

// Shows the shop after an expansion, and its old and new limit for furniture.
class ExpandCompleteWindow final : public CompleteWindow {
 public:
  ExpandCompleteWindow() : CompleteWindow(PreviewSceneName::ShopExpansionScene) {}
  void InitRegionFinish(const shop::ExtensionRegionData& regionData);

 private:
  void OnCreated() override;
  AUTHORED(ResourceChangePanel, _resourceChangePanel);
};

}  // namespace gui
