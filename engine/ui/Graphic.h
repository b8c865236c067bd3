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
  // A colour that multiplies its picture. Its control sets it, so that the graphic's own colour stays free.
  const Color& tint() const { return _tint; }
  void SetTint(const Color& tint) { _tint = tint; }
  // The element's material; none for the default one, which all share.
  const Ref<Material>& material() const { return _material; }
  void SetMaterial(const Ref<Material>& material);
  // The texture that its UVs point into; none is plain white.
  virtual Ref<Texture> mainTexture() const { return {}; }
  // The sprite that it shows, if it shows one. When that has no texture a stand-in is drawn in its place.
  virtual Ref<Sprite> mainSprite() const { return {}; }
  bool isMaskable() const { return _maskable; }
  void SetMaskable(bool maskable) { _maskable = maskable; }

  // ---- touches
  bool raycastTarget() const { return _raycastTarget; }
  void SetRaycastTarget(bool target) { _raycastTarget = target; }
  // Whether a touch at this pixel, which lies in its rectangle, hits it.
  virtual bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) { return true; }

  // ---- what has to be made anew before the next picture
  void SetVerticesDirty() { _verticesDirty = true; }
  void SetMaterialDirty() { _standInDirty = true; }
  void SetLayoutDirty();
  void SetAllDirty();

  // The element's rectangle, seen from its pivot.
  Rect GetPixelAdjustedRect() const { return rectTransform().rect(); }
  // The finished mesh, made anew if needed.
  const UIMesh& mesh();

 protected:
  // Pixels for each unit of the canvas, for shapes that depend on it.
  float meshScale() const { return _meshScale; }
  // Fills the mesh, which is empty. By default a plain rectangle with the whole texture.
  virtual void OnPopulateMesh(UIMesh& mesh);
  void Enabled() override;
  void Disabled() override;

 private:
  friend class Painter;
  const UIMesh& GetMesh(float scale);
  // The shapes that are drawn in place of the mesh for a sprite without a picture.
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

// Changes the finished mesh of the graphic beside it. When the effect changes, tell the graphic to make its
// mesh anew.
class MeshEffect : public UIElement {
 public:
  virtual void ModifyMesh(UIMesh& mesh) = 0;

 protected:
  Ref<Graphic> graphic() const;
  void Enabled() override;
  void Disabled() override;
};

}  // namespace engine
