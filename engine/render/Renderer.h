#pragma once

#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Component.h"

namespace engine {

// Shows a mesh at the position of the renderer's scene object, while the renderer is enabled.
class Renderer : public Component {
 public:
  ~Renderer() override;

  // ---- materials: one for each part of the mesh
  // Other renderers may use the shared materials, too. Before you change the first material, call material():
  // it replaces the shared material by a copy that belongs to this renderer.
  Ref<Material> sharedMaterial() const { return _materials.empty() ? Ref<Material>() : _materials[0]; }
  void SetSharedMaterial(const Ref<Material>& material);
  const std::vector<Ref<Material>>& sharedMaterials() const { return _materials; }
  void SetSharedMaterials(std::vector<Ref<Material>> materials) { _materials = std::move(materials); }
  Ref<Material> material();
  // Shader values for this renderer only. They override the values of its materials.
  ShaderValues& properties() { return _properties; }

  // ---- the mesh
  virtual Ref<Mesh> shownMesh() const = 0;
  // In world space; of size 0 if there is no mesh.
  Bounds bounds() const;

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

 private:
  SETTING(std::vector<Ref<Material>>, _materials);
  ShaderValues _properties;
  Ref<Material> _own;
};

// Holds the mesh that the MeshRenderer on the same object shows.
class MeshFilter : public Component {
 public:
  ~MeshFilter() override;

  // Other objects may use the shared mesh, too. To change it, call mesh(), which gives this object its own
  // copy, or an empty mesh if there was none.
  const Ref<Mesh>& sharedMesh() const { return _mesh; }
  void SetSharedMesh(const Ref<Mesh>& mesh) { _mesh = mesh; }
  Ref<Mesh> mesh();

 protected:
  void Created() override;

 private:
  SETTING(Ref<Mesh>, _mesh);
  Ref<Mesh> _own;
};

class MeshRenderer : public Renderer {
 public:
  Ref<Mesh> shownMesh() const override;
};

// Shows a mesh of a figure, such as a garment. The figure's bones are only stored: they don't move the mesh.
class SkinnedMeshRenderer : public Renderer {
 public:
  const Ref<Mesh>& sharedMesh() const { return _mesh; }
  void SetSharedMesh(const Ref<Mesh>& mesh) { _mesh = mesh; }
  // Null in this list stands for a bone that the figure doesn't have.
  const std::vector<Ref<Transform>>& bones() const { return _bones; }
  void SetBones(std::vector<Ref<Transform>> bones) { _bones = std::move(bones); }

  Ref<Mesh> shownMesh() const override { return _mesh; }

 private:
  SETTING(Ref<Mesh>, _mesh);
  SETTING(std::vector<Ref<Transform>>, _bones);
};

}  // namespace engine
