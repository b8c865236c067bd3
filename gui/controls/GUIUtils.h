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
  bool cancelOnClose = true;  // closing without an answer calls onCancel
};

class GUIUtils {
 public:
  // ---- messages. If a message's window can't be loaded, `onCancel` and `onClose` are called, and the result
  // is an empty Ref.
  static void ShowError(std::string message, Delegate<> onClose = {});
  static Ref<MessageDialogWindow> Show(std::string title, std::string message, std::string okButton,
                                       Delegate<> onClose = {}, Delegate<> onOk = {});
  static Ref<MessageDialogWindow> ShowTwoButtonsPopup(TwoButtonsPopup popup);
  // Asks whether the player really wants to use an item that he has locked.
  static Ref<ItemMessageDialogWindow> ShowLockedItemWarningPopup(const InventoryItemTemplate& item,
                                                                 Rarity rarity, Delegate<> onOk,
                                                                 Delegate<> onCancel = {});
  // Asks whether the player really wants to use a rare item.
  static Ref<ItemMessageDialogWindow> ShowRarityItemWarningPopup(const InventoryItemTemplate& item,
                                                                 Rarity rarity, Delegate<> onOk,
                                                                 Delegate<> onCancel = {});
  static void ShowNotEnoughResources(std::span<const PriceContainer> prices);
  static void ShowRefillResources(std::span<const PriceContainer> prices) { ShowNotEnoughResources(prices); }

  // ---- placing rectangles
  // Each function sets the distance between an edge and its anchor.
  static void SetLeft(RectTransform& rt, float left);
  static void SetRight(RectTransform& rt, float right);
  static void SetTop(RectTransform& rt, float top);
  static void SetBottom(RectTransform& rt, float bottom);
  // Copies the anchors, the position and the size.
  static void CopyPositionFrom(RectTransform& rt, const RectTransform& target);
  static void PositionCenter(RectTransform& target);
  // Puts the target outside a corner of its parent: left if `part.x` is negative, bottom if `part.y` is.
  static void PositionCorner(RectTransform& target, Vector2 part);
  // Which corners of the target FillParent moves by its `offset`: the upper right one, both (towards the
  // middle), or the lower left one.
  MEMBER_ENUM(Slouch, int32_t, Beginning = 0, Center, Ending)
  // Makes the target as large as its parent. `byScale` only scales it to the parent's width and centres it.
  static void FillParent(RectTransform& target, bool byScale = false, Vector2 offset = {},
                         Slouch at = Slouch::Center);
  // Shrinks the target on screens wider than the windows' design. On narrower ones, aligns it vertically.
  static void MakeTransformFitScreenHeight(RectTransform& target, VerticalAlignment alignment);

  // ---- the screen. Positions are measured from the middle of `rootCanvas`. If `rootCanvas` is empty,
  // GetScreenPosition and GetScreenPart use the nearest canvas around `rt`, and GetScreenDiff uses the
  // outermost canvas.
  MEMBER_ENUM(ScreenPart, int32_t, LeftUp = 0, RightUp, LeftDown, RightDown)
  static bool IsRight(ScreenPart part) { return int32_t(part) & 1; }
  static bool IsDown(ScreenPart part) { return int32_t(part) & 2; }
  static bool IsLeft(ScreenPart part) { return !IsRight(part); }
  static bool IsUp(ScreenPart part) { return !IsDown(part); }
  static Vector2 GetScreenPosition(const RectTransform& rt, Ref<Canvas> rootCanvas = {});
  static ScreenPart GetScreenPart(const RectTransform& rt, Ref<Canvas> rootCanvas = {});
  // Returns in which part of the outermost canvas `rt` is, and the distances between their lower left
  // (`minOverlap`) and lower right corners (`maxOverlap`).
  static ScreenPart GetScreenPart(const RectTransform& rt, Vector2& minOverlap, Vector2& maxOverlap);
  static Vector2 GetScreenDiff(const RectTransform& rt, Ref<Canvas> rootCanvas = {});
  static float screenRatio();  // width divided by height
  // screenRatio() divided by the ratio of the screen for which windows are designed. GetScreenAdjustRatio
  // also writes these two ratios into its parameters.
  static float screenAdjustRatio();
  static float GetScreenAdjustRatio(float& currentRatio, float& refRatio);

  // ---- touches
  // Returns the point of the 3D scene under the newest finger, `forwardOffest` away from the camera.
  static Vector3 GetCurrentPointerWorldPosition(float forwardOffest);
  static bool IsPointerOver(std::span<const Ref<Raycaster>> raycasters,
                            const std::function<bool(SceneObject&)>& predicate);
  static bool IsPointerOver(std::span<const Ref<Raycaster>> raycasters, const SceneObject& target);

  // ---- objects
  static void DestroyChildren(const Ref<SceneObject>& parent, bool immediate = false,
                              const std::function<bool(SceneObject&)>& predicate = {});
  // The copy has the same parent and position as the target.
  static Ref<SceneObject> Dupe(const Ref<SceneObject>& target) { return target->Copy(target->parent()); }
  template <std::derived_from<Component> T>
  static Ref<T> Dupe(const Ref<T>& target) {
    return Copy(target, target->object().parent());
  }
  // The outermost component of type T on the target or its parents.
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
  // Reads "FF6332", "#FF6332" and "0xFF633280". Any other text gives white, and a warning is logged.
  static Color HexToColor(std::string_view hex);
  static std::string ColorToHex(const Color& color);  // "FF6332FF"
  static std::string ColorToHexWithoutAlpha(const Color& color);
  static Color AlphaTo(const Color& color, float a) { return color.WithAlpha(a); }
  static Color AlbedoTo(const Color& color, const Color& albedo) { return albedo.WithAlpha(color.a); }
  // Puts a blank between the thousands: "1 234". With `ignoreSixDigit`, numbers above 99999 get none.
  static std::string FormatNumber(int32_t number, bool ignoreSixDigit = false);
  // Colours the first place in `startText` where `highlight` occurs, ignoring case. If `highlight` doesn't
  // occur, returns an empty text. Tags in `startText` are shown literally.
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
