#pragma once

#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Component.h"

namespace engine {

// Shows something in the scene, in the place of its object, while it is enabled.
class Renderer : public Component {
 public:
  ~Renderer() override;

  // ---- its looks: one material for each part of the mesh. A shared material may be in use elsewhere;
  // material() gives this renderer its own copy, which is destroyed with it. Without a material the colour
  // follows from the object's name.
  Ref<Material> sharedMaterial() const { return _materials.empty() ? Ref<Material>() : _materials[0]; }
  void SetSharedMaterial(const Ref<Material>& material);
  const std::vector<Ref<Material>>& sharedMaterials() const { return _materials; }
  void SetSharedMaterials(std::vector<Ref<Material>> materials) { _materials = std::move(materials); }
  Ref<Material> material();
  // Values of this renderer alone. They override those of its materials.
  ShaderValues& properties() { return _properties; }

  // ---- its shape
  virtual Ref<Mesh> shownMesh() const = 0;
  // In world space; of size 0 when there is no mesh.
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

  // A shared mesh may be in use elsewhere; mesh() gives this object its own copy, which is destroyed with it.
  // If there is no mesh, mesh() makes an empty one.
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

// Shows the mesh of a figure with bones. The bones are stored, but don't move the mesh.
class SkinnedMeshRenderer : public Renderer {
 public:
  const Ref<Mesh>& sharedMesh() const { return _mesh; }
  void SetSharedMesh(const Ref<Mesh>& mesh) { _mesh = mesh; }
  // The figure's bones, in the order of the mesh; some may be none.
  const std::vector<Ref<Transform>>& bones() const { return _bones; }
  void SetBones(std::vector<Ref<Transform>> bones) { _bones = std::move(bones); }

  Ref<Mesh> shownMesh() const override { return _mesh; }

 private:
  SETTING(Ref<Mesh>, _mesh);
  SETTING(std::vector<Ref<Transform>>, _bones);
};

}  // namespace engine
