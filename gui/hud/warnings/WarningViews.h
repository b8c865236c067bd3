#pragma once

#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class RawImage;
class Text;
}  // namespace engine

namespace gui {

class GUIAnimationSetter;

// A line of text in the HUD, which is shown for a moment. A new text replaces the old one at once.
class WarningView : public UIElement {
 public:
  void Show(std::string text, const Color& color, int32_t topPosition);

 protected:
  AUTHORED(GUIAnimationSetter, _warningAnimation);

 private:
  AUTHORED(RectTransform, _warning);
  AUTHORED(Text, _warningText);
  SETTING(float, _maxTextWidth, 880);
};

// A warning with the picture of a worker who has reached a new level.
class WorkerWarningView final : public WarningView {
 public:
  void LoadMaster(std::string_view masterId);

 private:
  AUTHORED(RawImage, _workerImage);
};

// A warning that counts down to the servers' restart.
class RebootWarningView final : public WarningView {
 public:
  void Show(std::string text, const Color& color, int32_t topPosition, double timeToReboot);
  void Hide();

 private:
  void Frame() override { UpdateTime(); }
  void UpdateTime();
  void WriteTime(int32_t seconds);

  AUTHORED(Text, _timeText);
  AUTHORED(CanvasGroup, _canvasGroup);
  double _timeToReboot = 0;
  int32_t _cashedTime = 0;  // the number of seconds that is shown
  bool _isVisible = false;
};

}  // namespace gui
