/*
 * Once per frame, finds the places where the active bubbles would stand side by side on the screen
 * and moves each of them a step towards its place. The places are worked out afresh from the
 * bubbles' anchors. Only the shift reached so far is kept between frames, which makes the motion
 * smooth.
 */
#include "gui/customers/BubbleFan.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Inspection.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/widgets/bubbles/UIBubble.h"
#include "libs/base/Clock.h"

namespace customers_gui {
namespace {

constexpr int Rounds = 12;
constexpr float Speed = 6;  // bubble widths per second

}  // namespace

void BubbleFan::Add(Ref<UIBubble> bubble) {
  _entries.push_back({std::move(bubble)});
  TheFrameLoop().at(FramePhase::animators).Add(this, &BubbleFan::Spread);
}

void BubbleFan::Spread() {
  // Also drops an empty reference that was passed to Add.
  std::erase_if(_entries, [](const Entry& entry) { return !entry.bubble; });
  Ref<scene::CameraManager> cameras = scene::CameraManager::instance();
  if (_entries.empty() || !cameras) return;
  const Camera& camera = *cameras->MainCamera();

  struct Place {
    // Points into `_entries`, so that vector mustn't grow or shrink while the places are in use.
    Entry* entry;
    Vector3 anchor;  // in pixels of the screen
    float x;
  };
  std::vector<Place> places;
  for (Entry& entry : _entries)
    if (entry.bubble->object().isActive()) {
      Vector3 anchor = camera.WorldToScreen(entry.bubble->worldTargetPosition());
      places.push_back({&entry, anchor, anchor.x});
    }
  if (places.empty()) return;
  // Stable, so bubbles with the same x keep their order and don't swap sides from frame to frame.
  std::ranges::stable_sort(places, {}, &Place::x);

  // The first bubble's width stands for the size of all, in height too.
  float size = PixelRectOf(places.front().entry->bubble->object()).width;
  // Parting one pair can push a bubble into its other neighbour, hence several rounds.
  for (int round = 0; round < Rounds; ++round)
    for (auto left = places.begin(); left != places.end(); ++left)
      for (auto right = left + 1; right != places.end(); ++right) {
        float overlap = size - (right->x - left->x);
        if (overlap <= 0 || std::abs(right->anchor.y - left->anchor.y) >= size) continue;
        // With a size of 100, bubbles at 0 and 60 overlap by 40 and move to -20 and 80.
        left->x -= overlap / 2;
        right->x += overlap / 2;
      }

  // Unscaled time keeps the bubbles moving when the game's time is slowed or stopped. At 100
  // pixels and 0.02 s, a step is 12 pixels.
  float step = Speed * size * TheClock().unscaledDeltaTime();
  for (const auto& [entry, anchor, x] : places) {
    entry->shift += std::clamp(x - anchor.x - entry->shift, -step, step);
    // The difference of two points at the same depth turns the shift from pixels into a world
    // offset.
    entry->bubble->SetOffset(camera.ScreenToWorld(anchor + Vector3(entry->shift, 0)) -
                             camera.ScreenToWorld(anchor));
  }
}

}  // namespace customers_gui
