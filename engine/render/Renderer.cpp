/*
 * Keeps enabled renderers in the list of shown ones, and replaces shared materials and meshes by
 * private copies on request. A private copy is held in `_own` and marked as owned. That mark makes
 * a copied component take a copy of its own in Created, and the destructor destroys what `_own`
 * holds.
 */
#include "engine/render/Renderer.h"

#include "engine/render/Shown.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// ---- Renderer

Renderer::~Renderer() {
  if (_own) _own->Destroy();
}

// A copied renderer gets its own material if the original has one of its own.
void Renderer::Created() {
  if (sharedMaterial() && sharedMaterial()->isOwned()) material();
}
void Renderer::Enabled() { TheShown().renderers.push_back(this); }
void Renderer::Disabled() { std::erase(TheShown().renderers, this); }

void Renderer::SetSharedMaterial(const Ref<Material>& material) {
  if (_materials.empty()) _materials.emplace_back();
  _materials[0] = material;
}

Ref<Material> Renderer::material() {
  // Also true when another shared material was set since the last call: that one is copied, and
  // the former copy is destroyed.
  if (!_own || sharedMaterial() != _own) {
    Ref<Material> before = _own;
    _own = sharedMaterial() ? sharedMaterial()->Copy() : Material::Create();
    _own->_owned = true;
    SetSharedMaterial(_own);
    if (before) before->Destroy();
  }
  return _own;
}

Bounds Renderer::bounds() const {
  Ref<Mesh> shape = shownMesh();
  if (!shape) return {transform().position(), {}};
  const Bounds& local = shape->bounds();
  const Matrix& toWorld = transform().toWorld();
  Vector3 size;
  const float parts[3] = {local.size.x, local.size.y, local.size.z};
  // Column `axis` shows where that side of the box points. Absolute values make the sum enclose
  // the turned box: size (2, 1, 4), turned by 90 degrees around y, gives (4, 1, 2).
  for (int axis = 0; axis < 3; ++axis)
    size += Vector3(std::abs(toWorld(0, axis)), std::abs(toWorld(1, axis)), std::abs(toWorld(2, axis))) *
            parts[axis];
  return {toWorld.Point(local.center), size};
}

// ---- MeshFilter

MeshFilter::~MeshFilter() {
  if (_own) _own->Destroy();
}

void MeshFilter::Created() {
  // Otherwise the copied filter would show a mesh that is destroyed together with the first
  // filter.
  if (_mesh && _mesh->isOwned()) mesh();
}

Ref<Mesh> MeshFilter::mesh() {
  if (!_own || _mesh != _own) {
    Ref<Mesh> before = _own;
    _own = _mesh ? _mesh->Copy() : Mesh::Create(object().name());
    _own->_owned = true;
    _mesh = _own;
    if (before) before->Destroy();
  }
  return _own;
}

// ---- MeshRenderer

Ref<Mesh> MeshRenderer::shownMesh() const {
  Ref<MeshFilter> filter = object().Get<MeshFilter>();
  return filter ? filter->sharedMesh() : Ref<Mesh>();
}

}  // namespace engine
