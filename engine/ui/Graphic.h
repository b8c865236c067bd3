#pragma once

#include "engine/motion/Fading.h"
#include "engine/render/Material.h"
#include "engine/ui/UIElement.h"
#include "engine/ui/UIMesh.h"

namespace engine {

class Camera;
class Sprite;

// Everything that is drawn on a canvas: a picture, a text, a shape of one's own. Derive from it and override
// OnPopulateMesh to draw something new.
class Graphic : public UIElement, public Fading {
 public:
  // ---- its looks
  const Color& color() const { return _color; }
  virtual void SetColor(const Color& color);
  float alpha() const override { return _color.a; }
  void SetAlpha(float alpha) override { SetColor(_color.WithAlpha(alpha)); }
  // A second colour that is multiplied with the first. Buttons and other controls set it to show their state.
  const Color& tint() const { return _tint; }
  void SetTint(const Color& tint) { _tint = tint; }
  // The element's material; none for the default one, which all share.
  const Ref<Material>& material() const { return _material; }
  void SetMaterial(const Ref<Material>& material);
  // The texture that the graphic's UVs refer to; none is plain white.
  virtual Ref<Texture> mainTexture() const { return {}; }
  // The sprite that the graphic shows, if any. If the sprite has no texture, a stand-in (looks/StandIn.h) is
  // drawn.
  virtual Ref<Sprite> mainSprite() const { return {}; }
  bool isMaskable() const { return _maskable; }
  void SetMaskable(bool maskable) { _maskable = maskable; }

  // ---- touches
  bool raycastTarget() const { return _raycastTarget; }
  void SetRaycastTarget(bool target) { _raycastTarget = target; }
  // Whether a touch at this pixel hits the graphic. Called only for pixels inside its rectangle.
  virtual bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) { return true; }

  // ---- these mark what must be computed anew before the next frame is drawn
  void SetVerticesDirty() { _verticesDirty = true; }
  void SetMaterialDirty() { _standInDirty = true; }
  void SetLayoutDirty();
  void SetAllDirty();

  // The element's rectangle, relative to its pivot.
  Rect GetPixelAdjustedRect() const { return rectTransform().rect(); }
  // The finished mesh, made anew if needed.
  const UIMesh& mesh();

 protected:
  // How many pixels a unit of the canvas has.
  float meshScale() const { return _meshScale; }
  // Fills the mesh, which is empty at first. By default it becomes a rectangle with the whole texture.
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
  // The rectangle, scale and shapes that the meshes were made for.
  Rect _meshRect;
  float _meshScale = 1;
  uint32_t _meshShapes = 0, _standInShapes = 0;
};

// Changes the finished mesh of the graphic on the same object. When the effect itself changes, call the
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
