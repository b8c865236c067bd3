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

// Lowers the upper edge of its rectangle by half of the safe area's indent.
class SafeAreaClient : public UIElement {
 protected:
  // How much higher than its parent the rectangle is; negative if it is lower.
  virtual int GrowthFor(int indent) const { return indent / 2; }

 private:
  void Created() override;
  void Apply(int indent);
};

// A background that extends back into the space that the safe area leaves free, by all or half of that space.
class RevertSafeArea final : public SafeAreaClient {
  int GrowthFor(int indent) const override { return _full ? -indent : -(indent / 2); }

  SETTING(bool, _full, false);
};

}  // namespace gui
