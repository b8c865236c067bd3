/*
 * Enters the widget classes of this folder tree into a ComponentList that the caller supplies. The
 * classes are passed as template arguments, which is why so many headers are included: they bring
 * the definitions. The function keeps no state and doesn't hold on to the list.
 */
#include "gui/widgets/WidgetComponents.h"

#include "engine/scene/ComponentList.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/bubbles/BubbleDrags.h"
#include "gui/widgets/bubbles/UIBubble.h"
#include "gui/widgets/bubbles/UpgradeCompleteArrowIndicator.h"
#include "gui/widgets/effects/GradientAnimation.h"
#include "gui/widgets/effects/ParticleData.h"
#include "gui/widgets/effects/SmallEffects.h"
#include "gui/widgets/effects/UIBlinkEffect.h"
#include "gui/widgets/feedback/CheckWidgets.h"
#include "gui/widgets/feedback/RisingWidgets.h"
#include "gui/widgets/graphics/DottedLine.h"
#include "gui/widgets/graphics/GradientRawImage.h"
#include "gui/widgets/graphics/ImageFollowingTarget.h"
#include "gui/widgets/graphics/ManualDrawnImage.h"
#include "gui/widgets/graphics/MapPathView.h"
#include "gui/widgets/graphics/MeshPatternDecoration.h"
#include "gui/widgets/graphics/SlicedFilledImage.h"
#include "gui/widgets/layouts/FitComponentsSize.h"
#include "gui/widgets/layouts/ScrollBorderView.h"
#include "gui/widgets/layouts/SmallLayouts.h"
#include "gui/widgets/layouts/UIElasticQueue.h"
#include "gui/widgets/lists/CarouselScrollRect.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/lists/ScrollViewShadowController.h"
#include "gui/widgets/lists/cells/GridElementsLine.h"
#include "gui/widgets/lists/samples/SimpleListViewWindow.h"
#include "gui/widgets/markers/UIMarker.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/swipe/CarouselResizeByScrollComponent.h"
#include "gui/widgets/swipe/DragCatchers.h"
#include "gui/widgets/swipe/DragController.h"
#include "gui/widgets/swipe/PassOnPointerEvent.h"
#include "gui/widgets/swipe/SwipeAndCloseWndComponent.h"
#include "gui/widgets/timers/CompleteWindows.h"
#include "gui/widgets/timers/FurnitureButtons.h"
#include "gui/widgets/timers/RefillTimerWindow.h"
#include "gui/widgets/timers/UpgradeTimerBubble.h"
#include "gui/widgets/timers/UpgradeTimerWindow.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "gui/widgets/tooltips/TooltipItem.h"

namespace gui {

// To enter another widget class, include its header above and add its name to one of the calls.
// The calls only group related classes, and none of them uses a result of an earlier one.
void RegisterWidgetComponents(ComponentList& list) {
  list.Add<UIBubble, BubbleDrags, BuyButton, Tooltip>();
  // The tooltip items aren't named here. They have a registration function of their own, so a new
  // kind of item belongs there.
  RegisterTooltipItems(list);
  list.Add<UpgradeTimerBubble, MapItemUpgradeTimerBubble, UpgradeTimerWindow, RefillTimerWindow>();
  list.Add<UpgradeCompleteWindow, ExpandCompleteWindow, PlaceSizeState, RefillButtonViewContainer,
           UpgradeMapItemButton>();
  // AnimationHelper loads the first three classes through IGUILoader, in AnimateCheck,
  // AnimateHazardDestroy and AnimateConsumableBreak.
  list.Add<AnimatedCheckResultWidget, AnimatedHazardDisableWidget, AnimatedBreakConsumableWidget,
           GradientAnimation>();
  // AnimationHelper loads all four of these as temporary widgets. QuestItemAnimatedRewardWidget is
  // the one that AnimateRewardClaim creates once for each icon.
  list.Add<AnimatedHoverTextWidget, AnimatedStaminaSpendWidget, DroppedItemAnimatedRewardWidget,
           QuestItemAnimatedRewardWidget>();

  list.Add<CustomProgressBar, SupplyProgressBar, SlicedFilledImage, QVSlicedFilledImage>();
  list.Add<ManualDrawnImage, GradientRawImage, MeshPatternDecoration, DottedLine, MapPathView,
           ImageFollowingTarget>();
  list.Add<UIVector2ToUV1, UIBlinkEffect, SoftBlinkAnimation, GUIPlayAnimationOneShot,
           GUIEffectCustomAnimation>();
  // The groups don't follow the folders strictly: the header of UpgradeCompleteArrowIndicator lies
  // with the bubbles, but the class is listed with the markers.
  list.Add<UIMarkerAnchor, TabLockedMarker, UpgradeCompleteArrowIndicator>();

  list.Add<FitComponentsSize, FitComponentsSizeY, FitGroupSize, FitComponentSizeToLayoutElement,
           OrderedRefreshablesContainer, FitComponentsSizeLayout>();
  // GUIGrid and Grid are two different classes, and both have to be listed.
  list.Add<FitSizeGroup, VerticalResizableBackground, ThriftyHorizonalLayouter, CentratedGrid, GUIGrid, Grid,
           AutoHideInRuntime>();
  list.Add<UIElasticQueue, UIElasticQueueElement, ScrollBorderView, ScrollBorderViewDynamic>();

  list.Add<ScrollRectCarouselView, CarouselScrollRect, ScrollViewShadowController>();
  list.Add<BaseScrollElement, GridElementsLine, CarouselHorizontalLayoutGroup>();
  list.Add<SimpleListViewWindow, SimpleListViewItem, SimpleListViewItemDynamicHeight>();

  list.Add<ScrollAndResizeDragEventCatcher, DragAndClickEventCatcher, DragController, PassOnPointerEvent>();
  list.Add<CarouselResizeByScrollComponent, CarouselResizeByScrollStrategy>();
  list.Add<SwipeAndCloseWndComponent, BaseSwipeHandler, CarouselBlockerSwipeHandler, FadeOnSwipeHandler>();
}

}  // namespace gui
