/*
 * Places an arrow over another widget instead of a scene anchor. The base Init runs first, while
 * the bubble is being added; the Init here then supplies the target, and from then on
 * UpdatePosition follows it.
 */
#include "gui/widgets/bubbles/UpgradeCompleteArrowIndicator.h"

#include <cmath>
#include <numbers>

#include "engine/ui/Image.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/assets/GOUtils.h"

namespace gui {

void UpgradeCompleteArrowIndicator::OnAwake() {
  _button1->AddClickListener(this, &UpgradeCompleteArrowIndicator::OnClick);
  _button2->AddClickListener(this, &UpgradeCompleteArrowIndicator::OnClick);
}

void UpgradeCompleteArrowIndicator::Init(std::string_view kind, const Ref<RectTransform>& target,
                                         Delegate<> onTapped) {
  _target = target;
  _onClick = std::move(onTapped);
  GOUtils::LoadAddressableIcon(_icon, "Content/PrioritizedCache/0/Filters/{0}", kind, {.isPool = true});
}

// Replaces the base method completely, so the distance to the camera stays 0 and the arrow is
// sorted in front of others with its multiplier.
void UpgradeCompleteArrowIndicator::UpdatePosition() {
  // The base Init already calls this method, before there is a target.
  if (!_target) return;
  Vector2 size = _target->sizeDelta() * Vector2(_target->transform().localScale());
  Vector2 point = _target->anchoredPosition() + Vector2{0, size.y / 2};
  Vector2 clamped = ClampToScreen(point), beyond = point - ClampToScreenWithSize(point, 0);
  // Small overlaps don't count: with widths of 50 and 60, the horizontal limit is 49.5.
  bool isOffScreen =
      std::abs(beyond.y) > size.y || std::abs(beyond.x) > (size.x + rectTransform().width()) * 0.45f;
  // Counterclockwise, in degrees. At 0 the arrow points down.
  float angle =
      isOffScreen ? Repeat(std::atan2(beyond.x, -beyond.y) * 180 / std::numbers::pi_v<float>, 360) : 0;
  offscreenDirectionIndicator()->transform().SetLocalEuler({0, 0, angle});
  rectTransform().SetAnchoredPosition(
      {ClampToScreenWithSize(point, angle).x, clamped.y + (isOffScreen ? 0 : size.y / 2)});
  // Done last, so that the buttons follow the turn and the move in the same frame.
  _button1->transform().SetPosition(_circleTransform->position());
  _button2->transform().SetPosition(_arrowsCenter->position());
}

}  // namespace gui
