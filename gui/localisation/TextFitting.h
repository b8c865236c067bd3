#pragma once

#include <optional>

#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"

// Texts are longer in some languages than in others. These components make long texts fit into the layout.
namespace gui {

// A plain label that is no wider than `maxWidth`: it wraps, and shrinks from `maxFontSize` to `minFontSize`.
class LimitSizeText final : public Text {
 public:
  void Init();
  float preferredWidth() const override;

 private:
  void Created() override;
  Rect TextArea() const override;

  SETTING(float, _maxWidth, 400);
};

// An icon with labels to its right. The width adapts to the label with the longest text.
class TextFitContainer final : public Component {
 public:
  void UpdateTextFit();

  SETTING(float, spacing, 0);
  SETTING(bool, autoResetPosition, true);
  SETTING(float, rightBorder, 0);
  OPTIONAL(RectTransform, additionalContent);

 private:
  void Started() override { UpdateTextFit(); }

  AUTHORED_LIST(Text, _fitForText, 1);
};

// Adapts the height of the label on the same object to the text. A text that needs more than one line gets a
// smaller font.
class TextSizeLimit final : public Component {
 public:
  const std::string& text() const { return label().text(); }
  void SetText(std::string text);
  void UpdateSize();

 private:
  void Created() override { initialWidth(); }
  Text& label() const;
  float initialWidth();

  SETTING(int32_t, _oneLineSize, 36);
  SETTING(int32_t, _multiLineSize, 28);
  std::optional<float> _initialWidth;
};

}  // namespace gui
