#pragma once

#include <optional>

#include "core/container/LazyInjection.h"
#include "core/scenes/SceneType.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/shop/MapEnums.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Event.h"

namespace engine {
class ClipPlayer;
class VideoPlayer;
}  // namespace engine

namespace shop {

class IMapItemBubble;
class IMapItemBubbles;
class IMapItemUpgradeBubble;

// A piece of furniture in the scene, with its bubbles and animations. Its object faces -z, and the object's
// origin is in the middle of the tiles that the piece covers.
class VisualMapItem final : public Component {
 public:
  MEMBER_ENUM(AnimationType, int32_t, Interaction = 0, Idle)
  struct AnimationData {
    Ref<ClipPlayer> animation;
    AnimationType type = AnimationType::Interaction;
    FIELDS(animation, type)
  };

  Event<const MapItemWrapperPtr&> onOpenUpgrade;  // the upgrade's timer was tapped
  Event<> onUpgradeBubbleChanged;

  // Must be called whenever the piece has changed. Only the player's own furniture gets bubbles.
  void Init(MapItemType type, MapItemWrapperPtr wrapper, bool isSelfPlayer, SceneType ownerSceneType);
  const MapItemWrapperPtr& data() const { return _mapItemWrapper; }
  MapItemType type() const { return _type; }
  bool movable() const;

  // ---- bubbles
  const Ref<Transform>& resourceBubbleAnchor() const { return _resourceBubbleAnchor; }
  const Ref<Transform>& upgradeBubbleAnchor() const { return _upgradeBubbleAnchor; }
  const Ref<IMapItemUpgradeBubble>& upgradeTimerWidget() const { return _upgradeTimerWidget; }
  void SelectBubble(bool select);
  void ClearBubbles();
  void CreateCompleteArrowIndicator();
  void RemoveCompleteArrowIndicator();

  // ---- effects and animations
  void RunSelectEffect();
  void StopSelectEffect();
  // Ends the pulse, unless the piece is selected or being upgraded.
  void TryStopSelectEffect();
  void PlayAnimation(AnimationType type);
  void ToggleVideo(bool isVisible);

  // ---- while the player moves the piece. These change its data, not its object in the scene.
  void ChangePosition(const Vector3& newPosition);
  void ChangeAnchorPosition(Vector2 anchorPosition);
  void ResetLastPosition();
  // Turns the piece by 90 degrees about its centre. Four calls bring it back to its old place.
  void ChangeRotationNearMassCenter();

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Destroyed() override;

 private:
  struct AnchorAndRotation {
    Vector2 anchorPosition;
    int32_t rotation = 0;
    Vector2 size;
  };

  void InitSelf();
  void ShowUpgrade();
  void DeleteUpgradeTimer();
  void ListenToTimer();
  void ShowPulse();
  void RememberPlace();
  void OnOpenUpgrade() { onOpenUpgrade.Raise(MapItemWrapperPtr(_mapItemWrapper)); }
  void OnVisualChanged() { onUpgradeBubbleChanged.Raise(); }
  void OnArrowClick();

  AUTHORED(Transform, _selector);
  AUTHORED(Transform, _resourceBubbleAnchor);
  AUTHORED(Transform, _upgradeBubbleAnchor);
  SETTING(std::vector<AnimationData>, _animations);

  LazyInjection<IMapItemBubbles> _bubbles;
  MapItemWrapperPtr _mapItemWrapper;
  MapItemType _type = MapItemType::ShopItem;
  bool _isSelfPlayer = false;
  SceneType _ownerSceneType = SceneType::Default;
  std::optional<AnchorAndRotation> _lastAnchorAndRotation;  // where the piece was before it was turned

  Ref<IMapItemUpgradeBubble> _upgradeTimerWidget;
  Ref<IMapItemBubble> _upgradeCompleteArrowIndicator, _mapItemLevelBubble;
  bool _selectAnimation = false, _upgradeAnimation = false, _isPulsing = false;
  Ref<VideoPlayer> _videoPlayer;
};

}  // namespace shop
