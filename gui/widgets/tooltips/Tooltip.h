#pragma once

#include <memory>

#include "gui/core/GUIView.h"
#include "gui/widgets/tooltips/TooltipData.h"

namespace gui {

class GUIAnimationSetter;
struct BlockRequest;

struct TooltipOptions {
  bool canReopen = false;  // if false, another tap on the target only closes the tooltip
  bool showBlock = false;  // everything except the target is darkened and can't be touched
  float minWidth = 0, maxWidth = 540, border = 30;  // a maximum of 0 means the screen's width
  bool flexible = false;                            // if true, the panel is only as wide as its rows need
  Ref<SceneObject> overrideTargetRectGo;            // taps on this object count as taps on the target
  Delegate<> onShow, onHide;  // onHide may be called several times, and also if no tooltip opens
};

// A small panel that explains an object on the screen, and points at this object (the target). The tooltip
// closes at the next touch, when another tooltip opens, or when the target is destroyed. TooltipLibrary has
// ready-made tooltips for the game's items.
//
//   Tooltip::ShowTooltip(&object(), {TooltipTextIconData(title, icon), TooltipSpaceData(9),
//   TooltipTextData(text)});
class Tooltip final : public GUIView {
 public:
  static constexpr float WidthMax = 540, Border = 30;

  // Returns null if no tooltip was opened.
  static Ref<Tooltip> ShowTooltip(const Ref<SceneObject>& appendToGO, const TooltipRows& data,
                                  TooltipOptions options = {});
  // Closes the tooltip at once. After Clear(true), no tooltip can be opened until Clear(false) is called.
  static void Clear(bool afterError = false);
  static bool hasActiveTooltip();
  static Ref<SceneObject>& currentTooltipTargetGo();

  void Hide() override { Hide(false); }
  void Hide(bool force);

 private:
  void OnCreated() override;
  void Frame() override;
  void Disabled() override;

  void Init(const TooltipRows& data);
  void Place();
  void PlaceBeside(const RectTransform& target);
  void OnScreenBlockedClick();
  void Unblock();

  AUTHORED(Canvas, _tooltipCanvas);
  AUTHORED(RectTransform, _tooltipRect);
  AUTHORED(RectTransform, _background);
  AUTHORED(RectTransform, _content);
  AUTHORED(RectTransform, _upArrow);
  AUTHORED(RectTransform, _downArrow);
  AUTHORED(GUIAnimationSetter, _animationSetterShow);
  AUTHORED(GUIAnimationSetter, _animationSetterHide);

  TooltipOptions _options;
  std::shared_ptr<BlockRequest> _blockRequest;
  int32_t _framesUntilPlaced = 0;
};

}  // namespace gui
