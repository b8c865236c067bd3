/*
 * Turns one entry of the animation library into a tween on a target object. Animate settles the
 * duration, wraps the entry and the target in a Playing, and picks the tween by type. Preset
 * values act at two moments: some are set while the tween is being built, others only after the
 * delay. A target that lacks the needed component gives a warning and an empty tween. Number
 * counts go through DoNumberScrollLibAnimationEntry instead, since their values come from code.
 */
#include "gui/widgets/animation/LibAnimationEntry.h"

#include <cmath>

#include "core/localisation/TextValueFormatter.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "libs/base/Numbers.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

constexpr std::string_view NeedsText = "Animation apply only on rich text!";

Tween Refuse(const SceneObject& target, std::string_view why) {
  CustomLog::LogWarning(Format("{0} ({1})", why, target.path()));
  return {};
}

// How far to the side an item jumps. Each item takes the next value, so that the items spread out.
struct FalloutWays {
  float Next() {
    constexpr float sides[] = {0.25f, -0.45f, 0.45f, -0.25f, 0.6f, -0.6f, 0.75f, -0.75f, 1};
    // All items share one counter, and after the ninth value it begins again with 0.25.
    return sides[taken++ % std::size(sides)];
  }
  size_t taken = 0;
};

// Plays one animation on one object.
struct Playing {
  // A Playing lives only while the tween is built, so callbacks must copy what they need and never
  // capture `this`.
  const LibAnimationData& data;
  Ref<SceneObject> target;
  bool fromCurrentValues;
  float seconds;

  // Waits for the animation's delay, calls `prepare`, and then plays `move`.
  Sequence Delayed(Delegate<> prepare, Tween move) const {
    return Sequence(target.get()).AppendInterval(data.delay).Append(prepare).Append(move.SetEase(data.curve));
  }
  // Returns a function that calls `set` with `value`, or does nothing if `value` is zero.
  Delegate<> Set(void (Transform::*set)(const Vector3&), Vector3 value) const {
    return [target = target, set, value] {
      // Zero stands for a value that the preset leaves out, so a preset can't ask for a start at
      // exactly zero.
      if (value != Vector3()) (target->transform().*set)(value);
    };
  }

  Tween Punch(Tween punch) const { return Delayed(Set(&Transform::SetLocalScale, Vector3::One()), punch); }

  Tween Scale() const {
    // Applied at once, so that the object waits out the delay at this scale. `fromV3` follows when
    // the delay is over.
    Set(&Transform::SetLocalScale, data.startV3)();
    return Delayed(Set(&Transform::SetLocalScale, data.fromV3), TweenScale(target, data.toV3, seconds));
  }

  Tween LocalMove() const {
    RectTransform* rect = target->transform().rect();
    if (!rect) return Refuse(*target, "Animation move apply only on rect transform!");
    if (data.startV3 != Vector3()) rect->SetAnchoredPosition(Vector2(data.startV3));
    return Delayed(Set(&Transform::SetLocalPosition, data.fromV3),
                   TweenAnchored(rect, Vector2(data.toV3), seconds));
  }

  Tween MoveFromGlobalPoint() const {
    Transform& transform = target->transform();
    // Starts at the world point but keeps its own depth, and ends at the parent's origin, wherever
    // the object was before.
    transform.SetPosition({data.startV3.x, data.startV3.y, transform.position().z});
    return Delayed({}, TweenLocalMove(target, Vector3(), seconds));
  }

  Tween AlphaGroup() const {
    Ref<CanvasGroup> group = target->Get<CanvasGroup>();
    if (!group) return Refuse(*target, "Animation fade apply only on canvas group!");
    // Must be read before SetAlpha changes it, as `isCondition` fades back to it. With `start` 0,
    // `from` 0.2 and `to` 1, a group found at 0.5 is hidden during the delay, jumps to 0.2, fades
    // to 1 and then returns to 0.5.
    float found = group->alpha(), from = fromCurrentValues ? found : data.from;
    if (!fromCurrentValues) group->SetAlpha(data.start);
    Sequence fade = Delayed([group, from] { group->SetAlpha(from); }, TweenAlpha(group, data.to, seconds));
    if (data.isCondition) fade.Append(TweenAlpha(group, found, seconds).SetEase(data.curve));
    return fade;
  }

  Tween Colored(bool hasStartColor) const {
    Ref<Graphic> graphic = target->Get<Image>();
    if (!graphic) graphic = target->Get<Text>();
    if (!graphic) return Refuse(*target, "Animation fade apply only on image or text!");
    // ColoredFixed sets the first colour, while Colored starts from the colour that the graphic
    // has.
    if (hasStartColor) graphic->SetColor(GUIUtils::HexToColor(data.strArray));
    return TweenColor(graphic, GUIUtils::HexToColor(data.str), data.duration).SetEase(data.curve);
  }

  Tween LightColor() const {
    Ref<Graphic> bar = target->Get<Graphic>();
    if (!bar || bar.As<Text>()) return Refuse(*target, "Animation fade apply only on image");
    return Sequence(bar.get())
        .Append([bar] { bar->SetMaterial(GUIConstants::settings().wave); })
        .AppendInterval(data.duration)
        .Append([bar] { bar->SetMaterial({}); })
        .SetEase(data.curve);
  }

  // Writes the label's current text letter by letter.
  Tween TypeOut(bool perCharacter) const {
    Ref<Text> label = target->Get<Text>();
    if (!label) return Refuse(*target, NeedsText);
    // PerCharacterOutput takes the duration as time per character: 0.05 gives 20 letters one
    // second. AlphaChar spends it on the whole text. A character that needs a surrogate pair in
    // UTF-16 counts twice.
    float times = perCharacter ? float(Utf16Length(label->text())) : 1;
    return TweenTyped(label, data.duration * times).SetEase(data.curve);
  }

  Tween ItemFallout() const {
    RectTransform* rect = target->transform().rect();
    if (!rect) return Refuse(*target, "Animation move apply only on rect transform!");
    float side = ResettableSingleton<FalloutWays>().Next();
    // With `from` 100 and a side of 0.25, the item lands at (25, 75) from its start and passes
    // through (12.5, 112.5) on the way. A side of 1 gives (100, 0), without any height.
    Vector3 way{data.from * side, data.from * (1 - std::abs(side))};
    Vector3 start = rect->anchoredPosition(), top{way.x / 2, way.y * 1.5f};
    return TweenValue(rect, 0.0f, 1.0f, seconds,
                      [=](float n) {
                        // Each half of `n` is stretched to 0..1, so the two arcs meet at `top`
                        // when `n` is 0.5.
                        Vector3 place = n < 0.5f ? Slerp(Vector3(), top, 2 * n) : Slerp(top, way, 2 * n - 1);
                        rect->SetAnchoredPosition(Vector2(place + start));
                        // The scale goes from 1 to 2 at the halfway point and back to 1.
                        rect->transform().SetLocalScale(Vector3::One() * (2 * (1 - std::abs(n - 0.5f))));
                      })
        .SetEase(data.curve);
  }
};

}  // namespace

Tween LibAnimationEntry::Animate(const Ref<SceneObject>& target, bool fromCurrentValues,
                                 float customDuration) const {
  if (!target) return {};
  const LibAnimationData& data = *_raw;
  Playing play{data, target, fromCurrentValues, customDuration != 0 ? customDuration : data.duration};
  switch (data.customAnimationType) {
    using enum CustomAnimationType;
    case Punch:
      return play.Punch(TweenPunchScale(target, data.toV3, play.seconds, data.num));
    case PunchMove:
      return play.Punch(TweenPunchMove(target, data.toV3, play.seconds));
    case Scale:
      return play.Scale();
    case LocalMove:
      return play.LocalMove();
    case MoveFromGlobalPoint:
      return play.MoveFromGlobalPoint();
    case LocalRotation:
      return TweenLocalRotate(target, data.toV3, play.seconds)
          .SetEase(data.curve)
          .SetDelay(data.delay)
          .SetLoops(data.loops, data.loopType);
    case Path:
      return TweenLocalPath(target, data.waypoints, data.duration, data.pathType);
    case ItemFallout:
      return play.ItemFallout();
    case AlphaGroup:
      return play.AlphaGroup();
    case Colored:
    case ColoredFixed:
      return play.Colored(data.customAnimationType == ColoredFixed);
    case LightColor:
      return play.LightColor();
    case AlphaChar:
    case PerCharacterOutput:
      return play.TypeOut(data.customAnimationType == PerCharacterOutput);
    case NumberScroll:
    case FlipColor:
      break;
  }
  return {};
}

Tween DoNumberScrollLibAnimationEntry::Animate(const Ref<SceneObject>& target, const Easing& curve) const {
  constexpr float Seconds = 2;
  Ref<Text> label = target->Get<Text>();
  if (!label) return Refuse(*target, NeedsText);
  // A double is exact only for whole numbers up to 2^53, so the last text is made from `to`
  // itself. The callbacks hold a copy of the entry, because the caller's may be gone before the
  // tween ends.
  return TweenValue(label.get(), double(from), double(to), Seconds,
                    [scroll = *this, label](double value) { label->SetText(scroll.TextFor(ToInt64(value))); })
      .SetEase(curve)
      .OnComplete([scroll = *this, label] { label->SetText(scroll.TextFor(scroll.to)); });
}

std::string DoNumberScrollLibAnimationEntry::TextFor(int64_t value) const {
  // `patternFunc` takes precedence over `pattern`, and without either the bare number is shown.
  // The numeric format comes last and gets the finished text, not the number.
  std::string text =
      patternFunc ? patternFunc(value) : FormatLoosely(pattern.empty() ? "{0}" : pattern, value);
  return numericFormat ? localisation::TextValueFormatter::FormatNumerical(text, {.shortValue = true}) : text;
}

}  // namespace gui
