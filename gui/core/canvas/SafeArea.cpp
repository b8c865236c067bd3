/*
 * Measures the unusable strip at the top of the screen and resizes the rectangles that depend on
 * it. At each tick the manager compares the screen height and the safe height with the last ones,
 * and only after a change does it compute the indent and anchors and raise the event. A client
 * applies the current indent when it is created and then follows the event.
 */
#include "gui/core/canvas/SafeArea.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/device/Screen.h"
#include "engine/ui/Canvas.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// The height up to which the screen is usable: the lower edge of a notch at the top, or else the top of the
// safe area. Cutouts in the corners don't count.
float UsableTop(const Screen& screen) {
  // On a screen 1000 wide, a cutout from x = 400 to 600 that reaches the top counts; one that
  // starts at 0 or ends at 1000 is skipped.
  for (const Rect& cutout : screen.cutouts())
    if (cutout.x != 0 && cutout.xMax() != screen.size().x && cutout.yMax() >= screen.size().y)
      return cutout.y;
  return screen.safeArea().yMax();
}

}  // namespace

UISafeAreaManager::UISafeAreaManager(ITickTackManager& ticks) {
  ticks.Register(this);
  // Gives the anchors values before the first tick. The indent stays 0 until then.
  RefreshAnchors();
}

void UISafeAreaManager::TickTack() {
  const Screen& screen = TheScreen();
  int safeZone = ToInt32(screen.safeArea().height);
  if (screen.height() == _lastHeight && safeZone == _lastSafeZone) return;
  _lastHeight = screen.height();
  _lastSafeZone = safeZone;

  Ref<Canvas> canvas = GUICanvasGlobalContainer::canvas();
  float scale = canvas ? canvas->scaleFactor() : 1;
  // With a height of 2400, a usable top of 2280 and a scale of 2, the indent is -60. The minimum
  // keeps it from becoming positive.
  _indent = std::min(-ToInt32((screen.size().y - UsableTop(screen)) / scale), 0);
  CustomLog::Log(
      Format("UISafeAreaManager init. Indent = {0}, height = {1}, safe = {2}, cutouts = {3}, scale = {4}",
             _indent, screen.height(), safeZone, screen.cutouts().size(), scale));
  // Comes before the event, so that listeners read anchors that match the new indent.
  RefreshAnchors();
  IndentChange.Raise(_indent);
}

void UISafeAreaManager::RefreshAnchors() {
  Vector2 size = TheScreen().size();
  const Rect& safe = TheScreen().safeArea();
  _anchorMin = {safe.x / size.x, safe.y / size.y};
  _anchorMax = {safe.xMax() / size.x, safe.yMax() / size.y};
}

void SafeAreaClient::Created() {
  LazyInjection<IUISafeAreaManager> manager;
  if (!manager) return;
  manager->IndentChange.Add(this, &SafeAreaClient::Apply);
  Apply(manager->Indent());
}

void SafeAreaClient::Apply(int indent) {
  int growth = GrowthFor(indent);
  rectTransform().SetSizeDelta({0, float(growth)});
  // An indent of -60 gives a growth of -30 and a shift of -15. With a centered pivot the lower
  // edge then stays in place and the upper one drops by 30.
  rectTransform().SetAnchoredPosition({0, float(growth / 2)});
}

}  // namespace gui
