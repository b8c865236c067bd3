#include "engine/ui/Graphic.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/drawing/Shapes.h"
#include "engine/ui/looks/StandIn.h"

namespace engine {

void Graphic::SetColor(const Color& color) {
  if (_color.r == color.r && _color.g == color.g && _color.b == color.b && _color.a == color.a) return;
  _color = color;
  SetVerticesDirty();
}

void Graphic::SetMaterial(const Ref<Material>& material) {
  _material = material;
  SetMaterialDirty();
}

void Graphic::SetLayoutDirty() { MarkLayout(object()); }

void Graphic::SetAllDirty() {
  SetVerticesDirty();
  SetMaterialDirty();
  SetLayoutDirty();
}

void Graphic::Enabled() { SetAllDirty(); }
void Graphic::Disabled() { SetLayoutDirty(); }

void Graphic::OnPopulateMesh(UIMesh& mesh) { mesh.AddQuad(GetPixelAdjustedRect(), _color, {0, 0, 1, 1}); }

const UIMesh& Graphic::mesh() {
  Ref<Canvas> sheet = canvas();
  float scale = sheet ? sheet->scaleFactor() : 1;
  return GetMesh(scale);
}

const UIMesh& Graphic::GetMesh(float scale) {
  Rect rect = GetPixelAdjustedRect();
  // Rectangle and scale are compared because their changes don't set the dirty flag.
  bool valid = !_verticesDirty && _meshRect == rect && _meshScale == scale;
  if (valid && (!_mesh.usesShapes || _meshShapes == TheShapes().generation())) return _mesh;
  _verticesDirty = false;
  _meshRect = rect;
  _meshScale = scale;
  // Noted before the mesh is filled: if the filling itself starts a new generation, the next call
  // sees the difference and builds the mesh again.
  _meshShapes = TheShapes().generation();
  _mesh.Clear();
  OnPopulateMesh(_mesh);
  ApplyEffects(_mesh);
  _meshBounds = _mesh.bounds();
  _standInDirty = true;
  return _mesh;
}

const UIMesh& Graphic::GetStandIn() {
  if (!_standInDirty && _standInShapes == TheShapes().generation()) return _standIn;
  _standInShapes = TheShapes().generation();
  UIMesh plain;
  OnPopulateMesh(plain);
  size_t outlined = MakeStandIn(_standIn, plain, *mainSprite(), _material.get(), _meshScale);
  ApplyEffects(_standIn);
  // Mesh effects can brighten the icon's outline through uv1.y: 1 makes it white.
  for (size_t i = 0; i < std::min(outlined, _standIn.vertices.size()); ++i) {
    UIVertex& vertex = _standIn.vertices[i];
    Color color = vertex.color;
    vertex.color = Lerp(color, Color::White().WithAlpha(color.a), Clamp01(vertex.uv1.y));
  }
  _standInDirty = false;
  return _standIn;
}

void Graphic::ApplyEffects(UIMesh& mesh) {
  // Effects run in turn on the same mesh, so each one sees the changes of those before it.
  for (const Ref<MeshEffect>& effect : object().GetAll<MeshEffect>())
    if (effect->isWorking()) effect->ModifyMesh(mesh);
}

Ref<Graphic> MeshEffect::graphic() const { return object().Get<Graphic>(); }

void MeshEffect::Enabled() {
  if (Ref<Graphic> beside = graphic()) beside->SetVerticesDirty();
}
// Taking an effect away needs the same rebuild as adding it.
void MeshEffect::Disabled() { MeshEffect::Enabled(); }

}  // namespace engine
