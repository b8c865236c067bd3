/*
 * Gives developers a panel with live game values, a button that unloads unused assets, a hashing
 * load for the profiler and a mesh test. Each component connects its buttons or builds its data
 * when it starts. The resource panel pulls its values from the services while it is open, and its
 * sync buttons only send commands, so an answer becomes visible through the services and not
 * through the click itself.
 */
#include "debug/panels/DebugPanels.h"

#include "core/assets/IResourceManager.h"
#include "core/commands/developer/TestCommands.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/commands/time/TimeCommands.h"
#include "core/storage/IWritableStorage.h"
#include "debug/pages/Cheats.h"
#include "engine/device/Digests.h"
#include "engine/render/Mesh.h"
#include "engine/scene/SceneObject.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/industries/IResourceFactory.h"

namespace debug {

// Sends a default-built command, so one template serves the four request buttons.
template <class T>
void ResourceDebugPanel::Ask() {
  Send(T());
}

// Ends with the panel closed, so that at first only the button that opens it is active.
void ResourceDebugPanel::Created() {
  using Self = ResourceDebugPanel;
  The<player::IResourceService>().OnChangeResource.Add(this, &Self::OnChange);
  _syncButton->onClick.Add(this, &Self::Ask<RKGameGetSyncResourcesCommand>);
  _syncIndustry->onClick.Add(this, &Self::Ask<RKGameGetSyncIndustriesCommand>);
  _getLastSpawn->onClick.Add(this, &Self::Ask<RKTestCustomTestCommand>);
  _syncTime->onClick.Add(this, &Self::Ask<RKGameGetSyncTimeCommand>);
  _showPanelButton->onClick.Add(this, &Self::Open);
  _hidePanelButton->onClick.Add(this, &Self::Hide);
  Hide();
}

void ResourceDebugPanel::Show(bool show) {
  _showPanelButton->object().SetActive(!show);
  _hidePanelButton->object().SetActive(show);
  _panel->SetActive(show);
}

// Builds the texts anew on each frame, and leaves at once while the panel is closed to spare that
// work.
void ResourceDebugPanel::Frame() {
  if (!_panel->isActive()) return;
  std::string factories, resources;
  for (const auto* factory : The<player::IIndustriesService>().GetFactories())
    factories += factory->ToString() + "\n";
  for (const auto* resource : The<player::IResourceService>().resources())
    resources += Format("{0}:<color=#FFD45A>{1}</color>   ", resource->type(), resource->value());
  _factoresDebug->SetText(factories);
  _resourcesValue->SetText(resources);
  _currentTime->SetText(NumberText(The<IServerTimeModel>().GetTime()));
}

// Logs even while the panel is closed, because the panel's state isn't checked here.
void ResourceDebugPanel::OnChange(ResourceType type, int64_t change) {
  CustomLog::Log(Format("Change {0} = {1}", type, change));
}

void DebugPanel::Started() { _gcCollect->onClick.Add(this, &DebugPanel::Collect); }
void DebugPanel::Collect() { The<IResourceManager>().UnloadUnusedResources(); }

void MD5Test::MD5Hash() {
  for (int time = 0; time < 100; ++time) HashMe();
}

// Reads the file again on each call, so a run of MD5Hash measures a hundred reads and log entries
// besides the hashing. An unreadable file raises an error, which ends the run at that pass.
void MD5Test::HashMe() {
  std::optional<std::string> content = The<IWritableStorage>().readText(_file);
  if (!content) throw IoError("Can't read " + _file);
  CustomLog::LogWarning("MD5: " + Md5(*content));
}

void TestMeshScript::Started() {
  Ref<Mesh> mesh = _meshFilter->mesh();
  mesh->Clear();
  DrawCube(0, {5, 5, 5}, {40, 40, 40}, {10, 502}, {70, 502});
  mesh->SetVertices(_vertices);
  mesh->SetUvs(_uvs);
  mesh->SetTriangles(_triDexs);
  mesh->RecalculateNormals();
}

// `index` is the number of vertices already in the list: 0 for a first cube, 8 for a second one.
// Each vertex needs its own texture coordinate, so the two SetUV calls supply eight for the eight
// corners: 0 to 3 show the cell at `uv1`, 4 to 7 the cell at `uv2`.
void TestMeshScript::DrawCube(int index, Vector3 start, Vector3 size, Vector2 uv1, Vector2 uv2) {
  const float w = size.x, h = size.y, d = size.z;
  for (Vector3 corner : std::initializer_list<Vector3>{
           {0, h, 0}, {w, h, 0}, {0, 0, 0}, {w, 0, 0}, {0, 0, d}, {w, 0, d}, {0, h, d}, {w, h, d}})
    _vertices.push_back(start + corner);
  SetUV(uv1);
  SetUV(uv2);
  // Twelve triangles, two for each side. The sides share the eight corners, so the numbers depend
  // on the order of the corners above.
  for (int vertex : {5, 4, 2, 2, 3, 5, 3, 2, 1, 0, 1, 2, 1, 0, 6, 6, 7, 1,
                     2, 4, 0, 6, 0, 4, 4, 5, 6, 6, 5, 7, 5, 3, 7, 1, 7, 3})
    _triDexs.push_back(index + vertex);
}

void TestMeshScript::DrawRect(int index, Vector3 start, Vector3 size, Vector2 uv) {
  const float w = size.x, h = size.y, d = size.z;
  for (Vector3 corner : std::initializer_list<Vector3>{{0, h, d}, {w, h, d}, {0, h, 0}, {w, h, 0}})
    _vertices.push_back(start + corner);
  SetUV(uv);
  for (int vertex : {0, 1, 2, 3, 2, 1}) _triDexs.push_back(index + vertex);
}

// Appends four coordinates, those with the larger y first, and scales pixels to fractions of the
// texture: a corner at x = 10 gives 10/512 and 50/512.
void TestMeshScript::SetUV(Vector2 corner) {
  for (float up : {HeadHeight, 0.f})
    for (float right : {0.f, HeadWidth})
      _uvs.push_back({(corner.x + right) / TextureWidth, (corner.y + up) / TextureHeight});
}

}  // namespace debug
