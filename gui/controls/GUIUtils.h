#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/data/Rarity.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace data {
struct InventoryItemTemplate;
struct PriceContainer;
}  // namespace data
namespace engine {
class Canvas;
class CanvasGroup;
class Raycaster;
class Text;
}  // namespace engine

namespace gui {

class ItemMessageDialogWindow;
class MessageDialogWindow;

ENUM(VerticalAlignment, int32_t, Center = 0, Bottom, Top)

// A question with two answers. The texts are already localised.
struct TwoButtonsPopup {
  std::string title, message, okButton, cancelButton;
  Delegate<> onOk, onCancel, onClose;
  bool closeButtonState = true;
  bool closeOnAction = true;  // OK closes the popup
  bool cancelOnClose = true;  // closing the popup without an answer counts as a Cancel
};

// Helper functions for windows.
class GUIUtils {
 public:
  // ---- messages. If the window can't be loaded, the question counts as cancelled, and the result is an
  // empty Ref.
  static void ShowError(std::string message, Delegate<> onClose = {});
  static Ref<MessageDialogWindow> Show(std::string title, std::string message, std::string okButton,
                                       Delegate<> onClose = {}, Delegate<> onOk = {});
  static Ref<MessageDialogWindow> ShowTwoButtonsPopup(TwoButtonsPopup popup);
  // Asks whether the player really wants to give away an item that he has locked, or a rare one.
  static Ref<ItemMessageDialogWindow> ShowLockedItemWarningPopup(const InventoryItemTemplate& item,
                                                                 Rarity rarity, Delegate<> onOk,
                                                                 Delegate<> onCancel = {});
  static Ref<ItemMessageDialogWindow> ShowRarityItemWarningPopup(const InventoryItemTemplate& item,
                                                                 Rarity rarity, Delegate<> onOk,
                                                                 Delegate<> onCancel = {});
  static void ShowNotEnoughResources(std::span<const PriceContainer> prices);
  static void ShowRefillResources(std::span<const PriceContainer> prices) { ShowNotEnoughResources(prices); }

  // ---- placing rectangles
  // Each function sets the distance from the edge that the rectangle is anchored to.
  static void SetLeft(RectTransform& rt, float left);
  static void SetRight(RectTransform& rt, float right);
  static void SetTop(RectTransform& rt, float top);
  static void SetBottom(RectTransform& rt, float bottom);
  // Copies the anchors, the position and the size.
  static void CopyPositionFrom(RectTransform& rt, const RectTransform& target);
  static void PositionCenter(RectTransform& target);
  // Puts the target outside its parent, at one of its corners. The signs of `part` choose the corner.
  static void PositionCorner(RectTransform& target, Vector2 part);
  // Which corners of the filled area an offset moves: the upper right one, both, or the lower left one.
  MEMBER_ENUM(Slouch, int32_t, Beginning = 0, Center, Ending)
  static void FillParent(RectTransform& target, bool byScale = false, Vector2 offset = {},
                         Slouch at = Slouch::Center);
  // On a wide screen the target is shrunk, on a tall one it is aligned vertically.
  static void MakeTransformFitScreenHeight(RectTransform& target, VerticalAlignment alignment);

  // ---- the screen. Positions are relative to the middle of a canvas. By default this is the nearest one,
  // but for GetScreenDiff and the overlaps it is the outermost.
  MEMBER_ENUM(ScreenPart, int32_t, LeftUp = 0, RightUp, LeftDown, RightDown)
  static bool IsRight(ScreenPart part) { return int32_t(part) & 1; }
  static bool IsDown(ScreenPart part) { return int32_t(part) & 2; }
  static bool IsLeft(ScreenPart part) { return !IsRight(part); }
  static bool IsUp(ScreenPart part) { return !IsDown(part); }
  static Vector2 GetScreenPosition(const RectTransform& rt, Ref<Canvas> rootCanvas = {});
  static ScreenPart GetScreenPart(const RectTransform& rt, Ref<Canvas> rootCanvas = {});
  // Also returns the distances of the lower left and lower right corners from those of the canvas.
  static ScreenPart GetScreenPart(const RectTransform& rt, Vector2& minOverlap, Vector2& maxOverlap);
  static Vector2 GetScreenDiff(const RectTransform& rt, Ref<Canvas> rootCanvas = {});
  static float screenRatio();  // width divided by height
  // Above 1 on screens that are wider than the reference screen. GetScreenAdjustRatio also returns the ratios
  // of the screen and of the reference screen.
  static float screenAdjustRatio();
  static float GetScreenAdjustRatio(float& currentRatio, float& refRatio);

  // ---- touches
  // The position of the last finger in the scene, at this distance from the camera.
  static Vector3 GetCurrentPointerWorldPosition(float forwardOffest);
  static bool IsPointerOver(std::span<const Ref<Raycaster>> raycasters,
                            const std::function<bool(SceneObject&)>& predicate);
  static bool IsPointerOver(std::span<const Ref<Raycaster>> raycasters, const SceneObject& target);

  // ---- objects
  static void DestroyChildren(const Ref<SceneObject>& parent, bool immediate = false,
                              const std::function<bool(SceneObject&)>& predicate = {});
  // Makes a copy beside the target, in the same place.
  static Ref<SceneObject> Dupe(const Ref<SceneObject>& target) { return target->Copy(target->parent()); }
  template <std::derived_from<Component> T>
  static Ref<T> Dupe(const Ref<T>& target) {
    return Copy(target, target->object().parent());
  }
  // The outermost T on the target or above it.
  template <class T>
  static Ref<T> FindRoot(Ref<SceneObject> target) {
    Ref<T> outermost;
    for (; target; target = target->parent())
      if (Ref<T> found = target->Get<T>()) outermost = found;
    return outermost;
  }
  // The object itself if it has this tag, or else the nearest parent that has it.
  static Ref<SceneObject> FindUpWithTag(Ref<SceneObject> childObject, std::string_view tag);

  // ---- colours and texts
  // "FF6332", "#FF6332", "0xFF633280". Any other text is logged, and gives white.
  static Color HexToColor(std::string_view hex);
  static std::string ColorToHex(const Color& color);  // "FF6332FF"
  static std::string ColorToHexWithoutAlpha(const Color& color);
  static Color AlphaTo(const Color& color, float a) { return color.WithAlpha(a); }
  static Color AlbedoTo(const Color& color, const Color& albedo) { return albedo.WithAlpha(color.a); }
  // "1 234". With `ignoreSixDigit`, numbers above 99999 have no gaps.
  static std::string FormatNumber(int32_t number, bool ignoreSixDigit = false);
  // Highlights the first place where the searched text occurs, ignoring case. If there is none, the result is
  // empty. Tags in the text are shown literally.
  static std::string HighlightText(std::string_view startText, std::string_view highlight,
                                   std::string_view startTextColor, std::string_view highlightColor);
  // The width of the longest line. `inaccuracy` is added if there are several lines.
  static float CalculateRichTextLineWidth(const Ref<Text>& target, float inaccuracy = 0);
};

struct CanvasGroupExtension {
  // A hidden group stays active, but is invisible and takes no touches.
  static void Show(const Ref<CanvasGroup>& canvasGroup, bool show);
};

}  // namespace gui
