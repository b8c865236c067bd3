#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Graphic.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Passes two numbers to the graphic's material, as the second UV of all vertices.
class UIVector2ToUV1 : public MeshEffect {
 public:
  Vector2 value() const { return _value; }
  void SetValue(Vector2 value);
  void ModifyMesh(UIMesh& mesh) override;

 private:
  SETTING(Vector2, _value, 0.3f, 0);
};

// Lets the outline of a rare item flash. All such items on the screen take turns, one every two seconds.
class UIBlinkEffect final : public UIVector2ToUV1 {
 public:
  void SetRarity(bool isRare);
  float GetBlinkStrength() const { return value().y; }
  void SetBlinkStrength(float strength) { SetValue({value().x, strength}); }
  void Play(float time);

 private:
  void Enabled() override;
  void Disabled() override;
  void Register();
  void Clear();

  Tween _tween;
  bool _active = false, _hasRarity = false;
};

}  // namespace gui
