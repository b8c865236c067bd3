#include "social_sdk/device/KinswayGuiUtils.h"

#include <numeric>

#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"

namespace social_sdk {

namespace {

constexpr Color controlColor{0.22f, 0.22f, 0.25f, 1};

template <class Shown>
Ref<Shown> Place(std::string name, const Ref<SceneObject>& parent, const Rect& place) {
  Ref<Shown> shown = SceneObject::Create(std::move(name), parent)->Add<Shown>();
  shown->rectTransform().SetInsetAndSize(0, false, place.x, place.width);
  shown->rectTransform().SetInsetAndSize(1, true, place.y, place.height);
  return shown;
}

Ref<SceneObject> Box(std::string name, const Ref<SceneObject>& parent, const Rect& place, Color color) {
  Ref<Image> image = Place<Image>(std::move(name), parent, place);
  image->SetColor(color);
  return &image->object();
}

float Spacing(float percent) { return float(TheScreen().width()) * percent / 100; }

}  // namespace

Ref<SceneObject> KinswayGuiUtils::CreateInputBlocker() {
  Object blocker = SceneObject::Create("MockPaymentInputBlocker");
  blocker->Add<Canvas>()->SetSortingOrder(32767);
  Box("MockPaymentInputBlockerImage", blocker, {}, {1, 1, 1, 0.2f})->Get<RectTransform>()->Fill();
  blocker->KeepAcrossScenes();
  return blocker;
}

Rect KinswayGuiUtils::GetWindowRect(float paddingPercentHor, float paddingPercentVer) {
  Vector2 screen = TheScreen().size(),
          padding{screen.x * paddingPercentHor / 100, screen.y * paddingPercentVer / 100};
  return Rect::Between(padding, screen - padding);
}

Rect KinswayGuiUtils::GetWindowElementRect(int32_t index, int32_t elementsCount, const Rect& windowRect,
                                           float spacingPercent) {
  std::optional<float> heightAbove;
  return GetWindowElementRect(index, std::vector(size_t(elementsCount), 100.f / float(elementsCount)),
                              windowRect, spacingPercent, heightAbove);
}

Rect KinswayGuiUtils::GetWindowElementRect(int32_t index, std::span<const float> sizes,
                                           const Rect& windowRect, float spacingPercent,
                                           std::optional<float>& heightAbove) {
  if (size_t(index) >= sizes.size()) throw OutOfRangeError("index");
  float spacing = Spacing(spacingPercent),
        percent = (windowRect.height - spacing * float(sizes.size() + 1)) / 100;
  if (!heightAbove)
    heightAbove =
        spacing * float(index + 1) + percent * std::accumulate(sizes.begin(), sizes.begin() + index, 0.f);
  return {spacing, *heightAbove, windowRect.width - 2 * spacing, percent * sizes[size_t(index)]};
}

Ref<SceneObject> KinswayGuiUtils::DrawWindow(const Object& parent, const Rect& place, Color backgroundColor) {
  return Box("window", parent, place, backgroundColor);
}

Ref<SceneObject> KinswayGuiUtils::DrawLabel(const Object& parent, const Rect& place,
                                            const std::string& caption, int32_t fontSize) {
  Ref<Text> label = Place<Text>("label", parent, place);
  label->SetText(caption);
  label->SetFontSize(float(fontSize));
  label->SetColor({1, 1, 1, 1});
  label->SetRaycastTarget(false);
  return &label->object();
}

Ref<Button> KinswayGuiUtils::DrawButton(const Object& parent, const Rect& place, const std::string& caption,
                                        int32_t fontSize) {
  Object box = Box(caption, parent, place, controlColor);
  DrawLabel(box, {0, 0, place.width, place.height}, caption, fontSize);
  return box->Add<Button>();
}

Ref<Button> KinswayGuiUtils::DrawToggle(const Object& parent, const Rect& element, const std::string& caption,
                                        float imageSpacingPercent, int32_t fontSize) {
  float height = element.height, margin = height * imageSpacingPercent / 200, side = height - 2 * margin;
  Object box = Box(caption, parent, {element.x + margin, element.y + margin, side, side}, controlColor);
  Object mark = Box("mark", box, {side / 4, side / 4, side / 2, side / 2}, {1, 1, 1, 1});
  mark->SetActive(false);
  DrawLabel(parent, {element.x + height, element.y, element.width - height, height}, caption, fontSize)
      ->Get<Text>()
      ->SetAlignment(Alignment::left);
  return box->Add<Button>();
}

}  // namespace social_sdk
