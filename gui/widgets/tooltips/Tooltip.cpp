#include "gui/widgets/tooltips/Tooltip.h"

#include <algorithm>
#include <limits>

#include "core/audio/AudioHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/input/InputModule.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScreenPoint.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/Sorting.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/canvas/UIBlocker.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/tooltips/TooltipItem.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

constexpr float SafeArea = 18;  // minimum distance between the panel and the upper edge of the screen
constexpr float OFFSET_X = 56;  // distance from the arrow to the nearer side of a panel that isn't centred
constexpr float OFFSET_Y_UP = 32, OFFSET_Y_DOWN = 29;
// If the target is closer than this (less for wide panels) to the middle of the screen, the panel is centred
// on it.
constexpr float MidleAreaWidth = 240;
constexpr float BottomShadowHeight = 9;

struct Tooltips : Tracked {
  Tooltips() { TheFrameLoop().at(FramePhase::home).Add(this, &Tooltips::Forget); }
  // A press on the target closes the tooltip. `target` stays set, so that the following click doesn't open it
  // again. If no click follows, the next press clears `target`.
  void Forget() {
    const Input& input = TheInput();
    bool isPressed =
        input.mouseWentDown() || std::ranges::count(input.touches(), TouchPhase::began, &Touch::phase) > 0;
    if (isPressed && !current) target = {};
  }

  Ref<Tooltip> current;
  Ref<SceneObject> target;
  bool afterError = false;
};

// Returns where the player presses, or nothing if he doesn't. If he presses a key, returns the position of
// the mouse.
std::optional<Vector2> PointerPosition() {
  const Input& input = TheInput();
  for (const Touch& touch : input.touches())
    if (touch.phase != TouchPhase::ended && touch.phase != TouchPhase::canceled) return touch.position;
  if (input.isMouseHeld() || input.anyWentDown()) return input.mousePosition();
  return {};
}

// Returns whether the press is on the target, or on the invisible border around it that also reacts to taps.
bool IsOn(const SceneObject& target, Vector2 press) {
  if (IsInside(*target.transform().rect(), press)) return true;
  const Ref<EventSystem> events = EventSystem::current();
  const std::vector<RaycastHit> hits = events ? events->RaycastAll(press) : std::vector<RaycastHit>();
  return !hits.empty() && hits.front().object->IsBelow(target);
}

bool IsNearTap(Vector2 press) {
  const Ref<EventSystem> events = EventSystem::current();
  return events && events->currentInputModule() && events->currentInputModule()->IsNearTap(press);
}

}  // namespace

// ---- static functions

Ref<Tooltip> Tooltip::ShowTooltip(const Ref<SceneObject>& appendToGO, const TooltipRows& data,
                                  TooltipOptions options) {
  Tooltips& all = ResettableSingleton<Tooltips>();
  if (!options.overrideTargetRectGo) options.overrideTargetRectGo = appendToGO;
  if (all.afterError) {
    CustomLog::LogError("Can't show tooltip after error");
  } else if (!options.canReopen && all.target && all.target == options.overrideTargetRectGo) {
    all.target = {};
    // Frame ignores a press that quickly follows a tap in the same place, so the tooltip may still be open.
    if (all.current && !all.current->_animationSetterHide->isPlaying()) all.current->Hide(false);
  } else if (Ref<Tooltip> tooltip = LazyInjection<IGUILoader>()->LoadWidget<Tooltip>(appendToGO)) {
    if (!options.showBlock) InputModule::RenewTapped();  // a quick second tap must not close the tooltip
    tooltip->_options = std::move(options);
    tooltip->Init(data);
    AudioHelper::PlayGUISound(GUISound::tooltip_show);
    return tooltip;
  }
  options.onHide();
  return {};
}

void Tooltip::Clear(bool afterError) {
  ResettableSingleton<Tooltips>().afterError = afterError;
  ResettableSingleton<Tooltips>().target = {};
  if (Ref<Tooltip> current = std::exchange(ResettableSingleton<Tooltips>().current, {})) current->Hide(true);
}

bool Tooltip::hasActiveTooltip() {
  const Ref<Tooltip>& current = ResettableSingleton<Tooltips>().current;
  return current && current->isActive();
}

Ref<SceneObject>& Tooltip::currentTooltipTargetGo() { return ResettableSingleton<Tooltips>().target; }

// ---- rows

void Tooltip::OnCreated() { _tooltipCanvas->SetSortingOrder(int(Sorting::Tooltip)); }

void Tooltip::Init(const TooltipRows& data) {
  float min = _options.minWidth, max = _options.maxWidth != 0 ? _options.maxWidth : TheScreen().size().x;
  float border = _options.border, padding = 2 * border + BottomShadowHeight, preferred = 0;
  _tooltipRect->SetAnchoredPosition({-20000, -20000});  // out of sight until it is placed
  std::vector<Ref<TooltipItem>> rows;
  for (const TooltipRow& row : data) {
    rows.push_back(row.data->InstatiateTemplate(&_content->object()));
    preferred = std::max(preferred, rows.back()->GetPreferedWidth(min, max));
  }

  float rowWidth = !_options.flexible ? max - 2 * border : preferred < min ? min : std::min(preferred, max);
  float y = border;
  for (const Ref<TooltipItem>& row : rows) {
    row->SetMaxWidth(rowWidth);
    float height = row->GetPreferedHeight();
    row->SetHeight(height);
    row->SetPosition({0, -y - height / 2});
    y += height;
  }

  float width = !_options.flexible          ? max
                : preferred + padding < min ? min
                                            : std::min(preferred, max) + padding;
  Vector2 size{width, y - border + padding};
  _tooltipRect->SetSize(size);
  _content->SetSize(size);
  _background->SetSize(size + Vector2{0, 10});
  _framesUntilPlaced = 2;
  _options.onShow();
}

// ---- position

void Tooltip::Place() {
  Ref<RectTransform> target = object().parent()->transform().rect();
  if (_options.showBlock) {
    _blockRequest = UIBlocker::BlockFor(this, std::numeric_limits<float>::max(), target);
    _blockRequest->onBlockClick = {this, &Tooltip::OnScreenBlockedClick};
  }
  PlaceBeside(*target);
  _animationSetterShow->Init();
  Show();
  currentTooltipTargetGo() = _options.overrideTargetRectGo;
  if (Ref<Tooltip> before = std::exchange(ResettableSingleton<Tooltips>().current, this)) before->Hide(false);
}

void Tooltip::PlaceBeside(const RectTransform& target) {
  Ref<Canvas> canvas = GUIUtils::FindRoot<Canvas>(&object());
  Vector2 place = GUIUtils::GetScreenPosition(target, canvas);  // in pixels
  Vector3 scale = target.transform().scale();
  Vector2 screen = canvas->rectTransform().size();
  float top = place.y + target.height() * scale.y * (1 - target.pivot().y);
  bool isAbove = screen.y / 2 - top / canvas->scaleFactor() > _background->height() + SafeArea;

  // From here on, positions are in the target's units.
  float width = _tooltipRect->width(), x = place.x / scale.x;
  bool isMiddle = std::abs(x) < MidleAreaWidth - std::max(0.0f, width - WidthMax) / 2;
  float shift = isMiddle ? 0 : x > 0 ? OFFSET_X - width / 2 : width / 2 - OFFSET_X;
  float centre = x + (0.5f - target.pivot().x) * target.width();
  float reach = std::max(0.0f, (screen.x * canvas->scaleFactor() / scale.x - width) / 2);
  shift = std::clamp(centre + shift, -reach, reach) - centre;

  // The pivot is at the arrow, so that the panel grows out of it.
  Vector2 edge{0.5f, isAbove ? 1.0f : 0.0f};
  _tooltipRect->SetAnchors(edge, edge);
  _tooltipRect->SetPivot({0.5f - shift / width, 1 - edge.y});
  _tooltipRect->SetAnchoredPosition({0, isAbove ? OFFSET_Y_UP : -OFFSET_Y_DOWN});
  RectTransform& arrow = isAbove ? *_downArrow : *_upArrow;
  arrow.SetAnchoredPosition({-shift, arrow.anchoredPosition().y});
  arrow.object().SetActive(true);
}

// ---- closing

void Tooltip::Frame() {
  if (_framesUntilPlaced > 0 && --_framesUntilPlaced == 0) Place();
  std::optional<Vector2> press = PointerPosition();
  if (!press || _options.showBlock || IsNearTap(*press)) return;
  // If the press was on the target, `target` stays set, so that the following click doesn't open the tooltip
  // again.
  Ref<SceneObject>& target = currentTooltipTargetGo();
  if (target && !IsOn(*target, *press)) target = {};
  Hide(false);
}

void Tooltip::Hide(bool force) {
  _framesUntilPlaced = 0;
  Unblock();
  if (force) {
    Close();
  } else if (!_animationSetterHide->isPlaying()) {
    _animationSetterShow->Cancel();
    _animationSetterHide->Init({this, &Tooltip::Close});
  }
  _options.onHide();
}

void Tooltip::Disabled() {
  if (object().isActive()) Hide(true);
}

void Tooltip::OnScreenBlockedClick() {
  _options.showBlock = false;
  Hide(false);
}

void Tooltip::Unblock() {
  if (_blockRequest) std::exchange(_blockRequest, nullptr)->Cancel();
}

}  // namespace gui
