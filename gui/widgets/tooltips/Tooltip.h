#pragma once

#include <memory>

#include "gui/core/GUIView.h"
#include "gui/widgets/tooltips/TooltipData.h"

namespace gui {

class GUIAnimationSetter;
struct BlockRequest;

struct TooltipOptions {
  bool canReopen = false;  // if not, a tap on the target of the open tooltip only closes it
  bool showBlock = false;  // everything but the target is darkened, and takes no touches
  float minWidth = 0, maxWidth = 540, border = 30;  // a maximum of 0 is the screen's width
  bool flexible = false;                            // as wide as its rows need, else the maximum
  Ref<SceneObject> overrideTargetRectGo;            // where a tap counts as one on the target
  Delegate<> onShow, onHide;  // onHide is also called when the tooltip is refused, and maybe several times
};

// The one small panel that explains something on the screen. It points at its target, is destroyed with it,
// and closes at the next touch. TooltipLibrary has those of the game's things.
//
//   Tooltip::ShowTooltip(&object(), {TooltipTextIconData(title, icon), TooltipSpaceData(9),
//   TooltipTextData(text)});
class Tooltip final : public GUIView {
 public:
  static constexpr float WidthMax = 540, Border = 30;

  // None when the tooltip is refused.
  static Ref<Tooltip> ShowTooltip(const Ref<SceneObject>& appendToGO, const TooltipRows& data,
                                  TooltipOptions options = {});
  // Closes the tooltip at once. After an error no other opens until the next Clear.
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
