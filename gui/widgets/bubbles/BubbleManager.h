#pragma once

#include <vector>

#include "gui/widgets/bubbles/BubbleParameters.h"
#include "gui/widgets/bubbles/IBubbleManager.h"

namespace core {
class ISceneController;
}

namespace gui {

class IGUILoader;
class IUIScreenModeManager;

class BubbleManager final : public IBubbleManager, public Tracked {
 public:
  BubbleManager(ISceneController& sceneController, IGUILoader& loader,
                IUIScreenModeManager& screenModeManager);

  void DeleteBubble(const Ref<UIBubble>& bubble, bool immidiately) override;
  void ClearAllBubbles() override;
  void EnableBubbleWithTag(bool enable, BubbleTag tagsFlags) override;
  void SetVisibleBubbleTags(BubbleTag tagsFlags) override;

 private:
  Ref<UIBubble> AddBubble(const BubbleParameters& parameters, std::string_view uiName) override;
  void OnBubbleGoingToDestroy(UIBubble& bubble);
  void OnSceneChanged(SceneType scene);
  bool IsInActiveScene(const UIBubble& bubble) const;
  bool HasVisibleTag(const UIBubble& bubble) const;
  // The only bubble of the group that may be visible (the lowest `bubblePriority`), or null.
  Ref<UIBubble> FirstOf(BubbleGroup group) const;
  void RefreshGroupOf(const UIBubble& bubble);
  void CheckOverWindowsCanvas();
  void PlaceBubbles();
  void FollowScreen();
  void Restack();

  ISceneController& _sceneController;
  IGUILoader& _loader;
  IUIScreenModeManager& _screenModeManager;

  std::vector<Ref<UIBubble>> _allBubbles;       // the oldest first
  std::vector<Ref<UIBubble>> _bubbleDistances;  // the bubbles to sort in this frame
  SceneType _lastActiveScene;
  Vector2 _screenSize;  // when the bubbles last measured it, in units of the canvas
  BubbleTag _disableTags = BubbleTag::None;
};

}  // namespace gui
