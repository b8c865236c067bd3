/*
 * Keeps the positions of a room's checks by index, and derives from them the picture area around a
 * check. It also plays the animation that shows the map. Created collects the positions that the
 * template brings along, and MakePlaces adds those that a run needs beyond them. Both write to
 * `_checks`, which is what the presenter reads to place its cards.
 */
#include "gui/dungeons/map/DungeonView.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Texture.h"
#include "gui/dungeons/map/ManualRawImage.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

void DungeonView::Created() {
  // If two positions have the same index, the later one replaces the earlier. The map is filled
  // before the command goes out, so its receivers can already use checks().
  for (const Ref<DungeonCheckPosition>& check : object().GetAllInChildren<DungeonCheckPosition>())
    _checks[check->index] = check;
  if (LazyInjection<IRKCommandDispatcher> dispatcher; dispatcher)
    dispatcher->DispatchCommand(RKDungeonWalkthroughtReadyCommand{.dungeonView = this});
}

void DungeonView::MakePlaces(int32_t count) {
  std::vector<Vector3> rooms;
  for (const auto& [index, check] : _checks) rooms.push_back(check->statPosition());
  const auto corners = _mapImage->rectTransform().worldCorners();
  // At least two points are needed, or `ways` would be 0 and the division below would fail.
  // Without any card the line is a diagonal of the picture. With one card it runs from there to
  // the farthest corner.
  if (rooms.empty()) rooms.push_back(corners[0]);
  const auto fromFirst = [&](const Vector3& corner) { return Distance(corner, rooms[0]); };
  if (rooms.size() == 1) rooms.push_back(*std::ranges::max_element(corners, {}, fromFirst));

  std::vector<int32_t> missing;
  for (int32_t i = 0; i < count; ++i)
    if (!_checks.contains(i)) missing.push_back(i);
  const size_t ways = rooms.size() - 1, onEachWay = (missing.size() + ways - 1) / ways;
  for (size_t i = 0; i < missing.size(); ++i) {
    const Vector3 &from = rooms[i % ways], &to = rooms[i % ways + 1];
    const float part = float(i / ways + 1) / float(onEachWay + 1);
    auto check = SceneObject::Create("check", &_mapImage->object())->Add<DungeonCheckPosition>();
    check->index = missing[i];
    // The new position has no separate place for its card, so StandAt makes the position itself
    // serve as that.
    check->StandAt(from + (to - from) * part);
    _checks[missing[i]] = check;
  }
}

const Ref<Texture>& DungeonView::mapTexture() const { return _mapImage->texture(); }

Rect DungeonView::GetUVImageRect(const DungeonCheckPosition& checkPosition) const {
  const Vector3 local = _mapImage->transform().PointToLocal(checkPosition.checkPosition());
  const Vector2 size = _mapImage->rectTransform().size();
  const Vector2 half{std::floor(_checkImageSize.x / 2), std::floor(_checkImageSize.y / 2)};
  // Moves the origin from the picture's centre to its corner. For a picture 1024 wide, a check at
  // x = 0 lies at 512. With an area of 256 the result starts at (512 - 128) / 1024 = 0.375 and is
  // 0.25 wide.
  const Vector2 fromCorner{local.x + size.x / 2, local.y + size.y / 2};
  CustomLog::LogDebug(Format("mapSize ({0}, {1})", size.x, size.y));
  CustomLog::LogDebug(Format("localPos ({0}, {1})", local.x, local.y));
  CustomLog::LogDebug(Format("deformed ({0}, {1})", fromCorner.x, fromCorner.y));
  return {(fromCorner.x - half.x) / size.x, (fromCorner.y - half.y) / size.y, 2 * half.x / size.x,
          2 * half.y / size.y};
}

void DungeonView::SetStartAnimationState() { _animationController->SetStartAnimationState(); }

Sequence DungeonView::PlayShowAnimation(float finalScale, Sequence parentSequence) {
  MapAnimationController& how = *_animationController;
  // Folds the map at once, so that it isn't seen unfolded during a delay before the tweens.
  how.SetStartAnimationState();
  Ref<RectTransform> image = &_mapImage->rectTransform();
  const Vector2 place = image->anchoredPosition();
  // Unfolding, growing and moving run at the same time. With a final scale of 0.6 and a start
  // share of 0.5 the map grows from 0.3 to 0.6. A `fromCenterPosNormalized` of 0 starts at
  // `place`, so the map doesn't move.
  return parentSequence.Append(how.StartAnimation())
      .Join(TweenScale(this, finalScale, how.duration)
                .From(how.fromScaleNormalized * finalScale)
                .SetEase(how.scaleEase))
      .Join(TweenAnchored(image, place, how.duration)
                .From(place * (1 - Clamp01(how.fromCenterPosNormalized)))
                .SetEase(how.fromCenterEase));
}

}  // namespace dungeons_gui
