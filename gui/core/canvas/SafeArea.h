#pragma once

#include "core/loop/ITickTackManager.h"
#include "engine/scene/Authored.h"
#include "engine/ui/UIElement.h"
#include "gui/core/canvas/IUISafeAreaManager.h"

namespace gui {

class UISafeAreaManager final : public IUISafeAreaManager, public ITicktackable, public Tracked {
 public:
  explicit UISafeAreaManager(ITickTackManager& ticks);

  int Indent() const override { return _indent; }
  Vector2 anchorMin() const override { return _anchorMin; }
  Vector2 anchorMax() const override { return _anchorMax; }

 private:
  void TickTack() override;
  void RefreshAnchors();

  int _indent = 0, _lastHeight = 0, _lastSafeZone = 0;
  Vector2 _anchorMin, _anchorMax;
};

// Lowers the upper edge of its rectangle by half of the height that a notch covers.
class SafeAreaClient : public UIElement {
 protected:
  // The height that is added to the rectangle; negative if it shrinks. `indent` is minus the notch's height.
  virtual int GrowthFor(int indent) const { return indent / 2; }

 private:
  void Created() override;
  void Apply(int indent);
};

// Extends a background behind the notch, by the notch's whole height (`_full`) or by half of it.
class RevertSafeArea final : public SafeAreaClient {
  int GrowthFor(int indent) const override { return _full ? -indent : -(indent / 2); }

  SETTING(bool, _full, false);
};

}  // namespace gui
