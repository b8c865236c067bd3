#pragma once

#include "engine/motion/Fading.h"
#include "engine/render/Material.h"
#include "engine/ui/UIElement.h"
#include "engine/ui/UIMesh.h"

namespace engine {

class Camera;
class Sprite;

// The base of everything that is drawn on a canvas, such as pictures and texts. Override OnPopulateMesh to
// draw something new.
class Graphic : public UIElement, public Fading {
 public:
  // ---- looks
  const Color& color() const { return _color; }
  virtual void SetColor(const Color& color);
  float alpha() const override { return _color.a; }
  void SetAlpha(float alpha) override { SetColor(_color.WithAlpha(alpha)); }
  // A second colour that color() is multiplied with. Buttons and other controls set it to show their state.
  const Color& tint() const { return _tint; }
  void SetTint(const Color& tint) { _tint = tint; }
  // Empty if the graphic uses the default material.
  const Ref<Material>& material() const { return _material; }
  void SetMaterial(const Ref<Material>& material);
  // The texture that the mesh's UVs refer to, if any.
  virtual Ref<Texture> mainTexture() const { return {}; }
  // The sprite that the graphic shows, if any. If the sprite has no texture, a stand-in (looks/StandIn.h) is
  // drawn.
  virtual Ref<Sprite> mainSprite() const { return {}; }
  bool isMaskable() const { return _maskable; }
  void SetMaskable(bool maskable) { _maskable = maskable; }

  // ---- touches
  bool raycastTarget() const { return _raycastTarget; }
  void SetRaycastTarget(bool target) { _raycastTarget = target; }
  // Whether a touch at this pixel hits the graphic. Called only for pixels inside the graphic's rectangle.
  virtual bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) { return true; }

  // ---- these mark what must be computed anew before the next frame is drawn
  void SetVerticesDirty() { _verticesDirty = true; }
  void SetMaterialDirty() { _standInDirty = true; }
  void SetLayoutDirty();
  void SetAllDirty();

  // The graphic's rectangle, relative to its pivot.
  Rect GetPixelAdjustedRect() const { return rectTransform().rect(); }
  // The mesh after all mesh effects.
  const UIMesh& mesh();

 protected:
  // The number of screen pixels per unit of the canvas.
  float meshScale() const { return _meshScale; }
  // Fills the empty mesh. By default, the whole texture is stretched over the graphic's rectangle.
  virtual void OnPopulateMesh(UIMesh& mesh);
  void Enabled() override;
  void Disabled() override;

 private:
  friend class Painter;
  const UIMesh& GetMesh(float scale);
  // The mesh that is drawn when the graphic's sprite has no texture.
  const UIMesh& GetStandIn();
  void ApplyEffects(UIMesh& mesh);

  SETTING(Color, _color);
  SETTING(bool, _raycastTarget, true);
  SETTING(bool, _maskable, true);
  SETTING(Ref<Material>, _material);
  Color _tint;

  bool _verticesDirty = true, _standInDirty = true;
  UIMesh _mesh, _standIn;
  Rect _meshBounds;
  // The rectangle, scale and generations of TheShapes() for which the meshes were made.
  Rect _meshRect;
  float _meshScale = 1;
  uint32_t _meshShapes = 0, _standInShapes = 0;
};

// Changes the mesh of the graphic on the same object. When a setting of the effect changes, call the
// graphic's SetVerticesDirty.
class MeshEffect : public UIElement {
 public:
  virtual void ModifyMesh(UIMesh& mesh) = 0;

 protected:
  Ref<Graphic> graphic() const;
  void Enabled() override;
  void Disabled() override;
};

}  // namespace engine
