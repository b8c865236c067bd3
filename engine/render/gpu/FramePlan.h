#pragma once

#include <unordered_map>
#include <vector>

#include "engine/render/gpu/GpuRenderer.h"

namespace engine {

class Renderer;

// The steps that draw the scene in one frame. They are collected before anything is drawn.
class FramePlan {
 public:
  // ---- the steps
  // Removes all cameras and copies, but not the crowds (see AddCrowd).
  void Clear();
  void Skip();  // replaces LookAround and Draw if the frame isn't shown
  void AddCamera(const Ref<Camera>& camera) { _steps.push_back({.camera = camera}); }
  void AddCopy(const Ref<Texture>& from, const Ref<RenderTexture>& to, const CopyLook& look,
               const Ref<Texture>& guide);
  // Adds the same part of a mesh in many places.
  void AddCrowd(const Ref<Mesh>& mesh, int part, const Ref<Material>& material,
                const ShaderValues& properties, std::span<const Matrix> places, int layer);

  // ---- drawing
  // Call LookAround, then Draw. No game code may run in between, because the plan points to game objects.
  void LookAround(const SceneLight& light);
  bool reachesScreen() const;
  void Draw(GpuRenderer& card);

 private:
  struct Step {
    Ref<Camera> camera;     // if set, the step draws the scene
    Ref<Texture> from;      // otherwise it copies this picture
    Ref<RenderTexture> to;  // the picture to draw on; null: the screen
    CopyLook copy;
    Ref<Texture> guide;
    SceneView view;
    size_t firstItem = 0, itemCount = 0;
  };
  struct Look {
    Coat coat;
    Ref<Texture> texture;
  };
  struct Crowd {
    Ref<Mesh> mesh;
    int part, layer;
    Look look;
    size_t firstPlace, placeCount;
  };

  static Look LookOf(const ShaderValues& properties, const Material* material, const Mesh& mesh,
                     const std::string& name);
  void AddItem(const Mesh& mesh, int part, const Look& look, const Matrix& place);
  void AddItems(const Camera& camera, const SceneView& view);
  void AddItems(Renderer& renderer, const Mesh& mesh);
  void AddItems(const Crowd& crowd);
  void AddReflection(Renderer& renderer, size_t firstItem);

  void ForgetCrowds();

  // A camera's view in the last frame, and whether the camera moved in that frame.
  struct Glance {
    Matrix toClip;
    bool moved = false;
  };

  std::vector<Step> _steps;
  std::unordered_map<uint64_t, Glance> _glances;  // by the camera's id
  std::vector<Crowd> _crowds;
  std::vector<Matrix> _places;
  std::vector<SceneItem> _items;
};

}  // namespace engine
