/*
 * Draws two kinds of mirror image into textures. The wet floor waits for the main camera's
 * callback, renders the world once more from the mirrored viewpoint, and publishes the result for
 * its own renderer and as a global shader value. The flat mirror gives its camera a texture shaped
 * like the four corners and shows it on a quad, which is rebuilt when the corners move.
 */
#include "game/scene/render/scenery/Reflections.h"

#include "engine/render/Camera.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/Renderer.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/render/ShaderProperies.h"

namespace scene {

// ---- WetReflection

void WetReflection::Created() { TheFrameRenderer().onCamera.Add(this, &WetReflection::OnCamera); }

// The callback added in Created stays registered, which is why OnCamera asks isWorking() first.
// Clearing `_reflectionCamera` makes the next accepted call build a new camera.
void WetReflection::Disabled() {
  if (_reflectionTexture) _reflectionTexture->Destroy();
  if (Ref<Camera> camera = std::exchange(_reflectionCamera, nullptr)) camera->object().Destroy();
}

void WetReflection::CreateCameraFor(Camera& source) {
  std::string suffix = Format("{0} for {1} {2}", id(), source.object().name(), source.id());
  if (!_reflectionTexture)
    _reflectionTexture =
        RenderTexture::Create(_renderTextureWidth, _renderTextureHeight, "__WaterReflection" + suffix);
  if (_reflectionCamera) _reflectionCamera->object().Destroy();
  _source = &source;
  _reflectionCamera = SceneObject::Create("Water Refl Camera id" + suffix)->Add<Camera>();
  // OnCamera renders this camera by hand, so it stays disabled.
  _reflectionCamera->SetEnabled(false);
  _reflectionCamera->SetClear(source.clear());
  _reflectionCamera->SetBackgroundColor(source.backgroundColor());
  _reflectionCamera->SetTargetTexture(_reflectionTexture);
}

void WetReflection::OnCamera(Camera& source) {
  Ref<CameraManager> cameras = CameraManager::instance();
  // Turns away every camera but the main one, so rendering the reflection can't start another
  // reflection.
  if (!isWorking() || !cameras || cameras->MainCamera().get() != &source) return;
  Ref<Renderer> surface = object().Get<Renderer>();
  if (surface && !source.Sees(surface->bounds())) return;
  if (!_reflectionCamera || _source.get() != &source) CreateCameraFor(source);
  if (surface) surface->properties().SetTexture(ShaderProperies::ReflectionTex, _reflectionTexture);

  // The plane lies slightly above the surface. For a level floor at height 0 and an offset of
  // 0.01, a camera at height 2 is mirrored to -1.98.
  Vector3 normal = transform().up(), point = transform().position() + normal * reflection.clipPlaneOffset;
  Matrix mirror = Plane::Through(point, normal).Reflection(), view = source.worldToCamera() * mirror;
  // Nothing below the surface may appear in the reflection.
  Plane clip = Plane::Through(view.Point(point), view.Direction(normal).normalized());
  // The clip plane goes into the projection, so it must be in camera space; that is why it was
  // passed through `view` above.
  _reflectionCamera->SetMatrices(
      view,
      ObliqueProjection(source.projection(), {clip.normal.x, clip.normal.y, clip.normal.z, clip.distance}));
  _reflectionCamera->transform().SetPose(mirror.Point(source.transform().position()),
                                         Quaternion::Looking(mirror.Direction(source.transform().forward())));
  // A layer is drawn only if both the settings and the source camera include it. Water is left out
  // even then, so water surfaces don't show up in their own reflection.
  _reflectionCamera->SetCullingMask(reflection.renderLayers & source.cullingMask() &
                                    ~SceneObject::LayerMaskOf("Water"));
  _reflectionCamera->Render();
  TheShaderGlobals().SetTexture(ShaderProperies::ReflectionTex, _reflectionTexture);
}

// ---- MirrorView

void MirrorView::Enabled() {
  if (_corners.size() < 4) return;
  float width = Distance(_corners[0]->position(), _corners[3]->position());
  // The lower limit prevents a division by zero when the corners coincide. A mirror 2 wide and 1
  // high with 256 pixels of height gets a texture of 512 by 256.
  float height = std::max(Distance(_corners[1]->position(), _corners[0]->position()), 0.01f);
  _cameraRT =
      RenderTexture::Create(std::max(int(width / height * float(_pxHeight)), 1), _pxHeight, "Mirror_RT");
  _camera->SetTargetTexture(_cameraRT);
  _mirrorMaterial = Material::Create("Lit", "Mirror_material");
  _mirrorMaterial->SetMainTexture(_cameraRT);
  object().GetOrAdd<MeshFilter>();
  object().GetOrAdd<MeshRenderer>()->SetSharedMaterial(_mirrorMaterial);
  // Builds the quad at once instead of waiting for the next frame. Frame needs the MeshFilter
  // added above.
  Frame();
}

void MirrorView::Disabled() {
  if (_cameraRT) _cameraRT->Destroy();
  if (_mirrorMaterial) _mirrorMaterial->Destroy();
}

void MirrorView::Frame() {
  if (_corners.size() < 4) return;
  std::vector<Vector3> vertices;
  // These are local positions, so the quad fits only if the corners' parent shares this object's
  // space.
  for (size_t i = 0; i < 4; ++i) vertices.push_back(_corners[i]->localPosition());
  Ref<Mesh> mesh = object().Get<MeshFilter>()->mesh();
  if (mesh->vertices() == vertices) return;
  mesh->Clear();
  mesh->SetVertices(std::move(vertices));
  mesh->SetUvs({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
  // The diagonal runs from upper left to lower right, and both triangles wind the same way. The
  // indices and UVs depend on the order of `_corners`.
  mesh->SetTriangles({0, 1, 3, 1, 2, 3});
  mesh->RecalculateNormals();
}

}  // namespace scene
