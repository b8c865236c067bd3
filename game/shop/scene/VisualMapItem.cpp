/*
 * Shows the state of one piece of furniture through bubbles, a pulse and a video, and edits the
 * piece's data while the player moves it. Init stores the wrapper; for the player's own piece,
 * InitSelf then rebuilds badge, timer, arrow and pulse from it, and Enabled repeats this after
 * Disabled has removed badge and arrow. Two flags, for selection and for upgrade, decide the
 * pulse. Moving and turning write to the wrapper only.
 */
#include "game/shop/scene/VisualMapItem.h"

#include "core/commands/time/SchedulerConstants.h"
#include "engine/device/services/VideoPlayer.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/render/Renderer.h"
#include "engine/render/VisibilityStateComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/IMapItemBubbles.h"
#include "game/shop/scene/MapItemVisualSettings.h"
#include "game/shop/scene/SelectorDrawHelper.h"
#include "libs/logging/CustomLog.h"

namespace shop {
namespace {

// Empties the field before it calls Delete(), so code that runs during the deletion already finds
// null. On an empty field nothing happens, so callers needn't check.
template <class Bubble>
void Delete(Ref<Bubble>& bubble) {
  if (Ref<Bubble> gone = std::exchange(bubble, nullptr)) gone->Delete();
}

}  // namespace

void VisualMapItem::Created() {
  _videoPlayer = object().GetInChildren<VideoPlayer>();
  if (!_videoPlayer) return;
  Ref<VisibilityStateComponent> sight = _videoPlayer->object().GetOrAdd<VisibilityStateComponent>();
  // The listener hears only of later changes, so the current state is applied once by hand.
  ToggleVideo(sight->isVisible());
  sight->onChangeState.Add(this, &VisualMapItem::ToggleVideo);
}

void VisualMapItem::Enabled() {
  if (_isSelfPlayer && _mapItemWrapper) InitSelf();
}

void VisualMapItem::Disabled() {
  ClearBubbles();
  // The timer widget itself stays until DeleteUpgradeTimer or Destroyed; only its listeners go.
  // ListenToTimer adds them again when ShowUpgrade runs.
  if (!_upgradeTimerWidget) return;
  _upgradeTimerWidget->onOpenUpgrade.Remove(this, &VisualMapItem::OnOpenUpgrade);
  _upgradeTimerWidget->onTimerComplete.Remove(this, &VisualMapItem::CreateCompleteArrowIndicator);
  _upgradeTimerWidget->onVisualChanged.Remove(this, &VisualMapItem::OnVisualChanged);
  onUpgradeBubbleChanged.Raise();
}

void VisualMapItem::Destroyed() {
  onUpgradeBubbleChanged.Clear();
  Delete(_upgradeTimerWidget);
}

void VisualMapItem::Init(MapItemType type, MapItemWrapperPtr wrapper, bool isSelfPlayer,
                         SceneType ownerSceneType) {
  _type = type;
  _mapItemWrapper = std::move(wrapper);
  _isSelfPlayer = isSelfPlayer;
  _ownerSceneType = ownerSceneType;
  if (isSelfPlayer) return InitSelf();
  _upgradeAnimation = false;
  ClearBubbles();
  TryStopSelectEffect();
}

bool VisualMapItem::movable() const { return _mapItemWrapper && _mapItemWrapper->template_().IsMovable(); }

// ---- bubbles

void VisualMapItem::InitSelf() {
  Delete(_mapItemLevelBubble);
  _upgradeAnimation = _mapItemWrapper->upgInProgress() || _mapItemWrapper->upgComplete();
  if (_upgradeAnimation)
    ShowUpgrade();
  else
    DeleteUpgradeTimer();
  ShowPulse();

  if (_bubbles && _mapItemWrapper->IsAvailableForUpgrade())
    _mapItemLevelBubble = _bubbles->AddLevelBadge(transform(), _ownerSceneType, _mapItemWrapper);
  // A new badge or timer doesn't know that the piece is selected, so this comes after both have
  // been created.
  if (_selectAnimation) SelectBubble(true);
  SelectorDrawHelper::GenerateSelector(*_selector, *_mapItemWrapper);
  onUpgradeBubbleChanged.Raise();
}

void VisualMapItem::ShowUpgrade() {
  // An existing timer is reused. In the shop scene a new one hangs on the piece itself, elsewhere
  // on the authored anchor.
  if (!_upgradeTimerWidget && _bubbles)
    _upgradeTimerWidget = _bubbles->AddUpgradeTimer(
        _ownerSceneType == SceneType::shopScene ? transform() : *_upgradeBubbleAnchor, _ownerSceneType);
  if (!_upgradeTimerWidget) return;
  ListenToTimer();
  if (_mapItemWrapper->upgComplete()) CreateCompleteArrowIndicator();
  _upgradeTimerWidget->ShowUpgrade(SchedulerConstants::GetRunTimerName(_mapItemWrapper->id),
                                   _mapItemWrapper->upgComplete(), _mapItemWrapper->currentLvl());
}

void VisualMapItem::ListenToTimer() {
  _upgradeTimerWidget->onOpenUpgrade.Add(this, &VisualMapItem::OnOpenUpgrade);
  _upgradeTimerWidget->onTimerComplete.Add(this, &VisualMapItem::CreateCompleteArrowIndicator);
  _upgradeTimerWidget->onVisualChanged.Add(this, &VisualMapItem::OnVisualChanged);
}

void VisualMapItem::DeleteUpgradeTimer() {
  // The arrow was created with a reference to the timer, so it goes first.
  RemoveCompleteArrowIndicator();
  if (!_upgradeTimerWidget) return;
  Delete(_upgradeTimerWidget);
  onUpgradeBubbleChanged.Raise();
}

void VisualMapItem::SelectBubble(bool select) {
  if (_mapItemLevelBubble) _mapItemLevelBubble->Select(select);
  if (_upgradeTimerWidget) _upgradeTimerWidget->Select(select);
}

void VisualMapItem::ClearBubbles() {
  RemoveCompleteArrowIndicator();
  Delete(_mapItemLevelBubble);
}

void VisualMapItem::CreateCompleteArrowIndicator() {
  if (_ownerSceneType != SceneType::shopScene) return;
  if (!_mapItemWrapper) return CustomLog::LogError("wrapper or template is null!");
  if (!_upgradeTimerWidget) return;
  RemoveCompleteArrowIndicator();
  _upgradeCompleteArrowIndicator =
      _bubbles->AddCompleteArrow(transform(), _mapItemWrapper->template_().type, *_upgradeTimerWidget,
                                 {this, &VisualMapItem::OnArrowClick});
}

void VisualMapItem::RemoveCompleteArrowIndicator() { Delete(_upgradeCompleteArrowIndicator); }

void VisualMapItem::OnArrowClick() {
  Vector3 place = transform().position();
  scene::CameraManager::instance()->MoveToPoint({place.x, place.z}, 0.5f);
}

// ---- effects and animations

void VisualMapItem::RunSelectEffect() {
  _selectAnimation = true;
  ShowPulse();
  SelectBubble(true);
}

void VisualMapItem::StopSelectEffect() {
  _selectAnimation = false;
  ShowPulse();
  SelectBubble(false);
}

void VisualMapItem::TryStopSelectEffect() {
  if (!_selectAnimation && !_upgradeAnimation) ShowPulse();
}

// Writes the pulse to all renderers below the object, inactive ones too. Selection wins over
// upgrade: when a piece that is being upgraded is deselected, it falls back to the upgrade pulse.
void VisualMapItem::ShowPulse() {
  bool pulses = _selectAnimation || _upgradeAnimation;
  // Skips the work only if there was no pulse and there is none now. When a pulse ends, the loop
  // must still run once, to write intensity 0.
  if (!std::exchange(_isPulsing, pulses) && !pulses) return;
  const MapItemVisualSettings& settings = MapItemVisualSettings::Settings();
  const auto& pulse = _selectAnimation ? settings.selectionPulseAnimation : settings.upgradePulseAnimation;
  for (const Ref<Renderer>& renderer : object().GetAllInChildren<Renderer>(Inactive::included)) {
    renderer->properties().SetFloat("_PulseSelectionIntensity", pulses ? pulse.intensity : 0);
    renderer->properties().SetFloat("_PulseSelectionSpeed", pulse.speed);
    renderer->properties().SetColor("_PulseSelectionColor", pulse.color);
  }
}

void VisualMapItem::PlayAnimation(AnimationType type) {
  for (const AnimationData& data : _animations)
    if (data.type == type) return data.animation->Play();
  CustomLog::LogError(Format("no animation on {0} for type {1}", object().name(), type));
}

void VisualMapItem::ToggleVideo(bool isVisible) {
  if (_videoPlayer) {
    if (isVisible)
      _videoPlayer->Play();
    else
      _videoPlayer->Pause();
  }
}

// ---- while the player moves the piece

void VisualMapItem::RememberPlace() {
  // This is the starting point for all turns until the piece is moved, reset or resized.
  _lastAnchorAndRotation = {_mapItemWrapper->anchor_position, _mapItemWrapper->mapPosition.rotation,
                            _mapItemWrapper->size};
}

void VisualMapItem::ChangePosition(const Vector3& newPosition) {
  if (!_mapItemWrapper) return;
  _mapItemWrapper->ChangePosition({newPosition.x, newPosition.z});
  RememberPlace();
}

// Leaves the remembered place alone, because each turn is calculated from it and ends here.
void VisualMapItem::ChangeAnchorPosition(Vector2 anchorPosition) {
  _mapItemWrapper->anchor_position = anchorPosition;
  _mapItemWrapper->CalculatePosition();
}

void VisualMapItem::ResetLastPosition() {
  if (!_mapItemWrapper) return;
  _mapItemWrapper->RevertPositionOnStart();
  RememberPlace();
}

// A turn starts from the remembered place, not from the last result, so half-tile shifts can't add
// up. At the fourth turn the rotation equals from.rotation, the two rotated vectors cancel out,
// and the piece is back on its first anchor.
void VisualMapItem::ChangeRotationNearMassCenter() {
  Vector2 size = _mapItemWrapper->size;
  if (!_lastAnchorAndRotation || _lastAnchorAndRotation->size != size) RememberPlace();
  const AnchorAndRotation& from = *_lastAnchorAndRotation;
  int32_t rotation = (_mapItemWrapper->mapPosition.rotation + 1) % 4;

  // If only one side has an odd number of tiles, a quarter turn about the exact centre would end between
  // tiles. So the centre is moved by half a tile.
  Vector2 center = (size - Vector2{1, 1}) / 2;
  // A piece of 3 by 2 has its centre at (1, 0.5), and a quarter turn uses (1, 0). A piece of 2 by
  // 1 goes from (0.5, 0) to (0, 0) and so turns about its anchor tile. After a half turn the sum
  // of the rotations is even, and the exact centre is used.
  if (ToInt32(size.x + size.y) % 2 != 0 && (rotation + from.rotation) % 2 != 0)
    (0 < center.y && center.y < center.x ? center.y : center.x) -= 0.5f;

  _mapItemWrapper->mapPosition.rotation = rotation;
  ChangeAnchorPosition(from.anchorPosition + MapArithmetic::RotateVector(center, from.rotation) -
                       MapArithmetic::RotateVector(center, rotation));
}

}  // namespace shop
