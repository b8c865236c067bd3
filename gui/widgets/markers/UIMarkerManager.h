/*
 * Implements the marker interface with a loader for the templates and a window manager as fallback
 * for finding the window.
 */
#pragma once

#include "gui/widgets/markers/IUIMarkerManager.h"

namespace gui {

class IGUIManager;

class UIMarkerManager final : public IUIMarkerManager {
 public:
  static constexpr std::string_view LoadPath = "GUI/UIMarker/";

  UIMarkerManager(IGUIManager& guiManager, IGUILoader& guiLoader)
      : _guiManager(guiManager), _guiLoader(guiLoader) {}

 private:
  Ref<Component> AddMarker(ViewClass marker, const Ref<RectTransform>& anchor) override;
  Ref<Component> Load(ViewClass marker, const Ref<SceneObject>& root);

  // Neither is owned, so both must outlive this manager.
  IGUIManager& _guiManager;
  IGUILoader& _guiLoader;
};

}  // namespace gui
