#pragma once

#include "engine/render/Renderer.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "engine/ui/controls/InputField.h"
#include "game/player/resources/IResourceService.h"

// Panels that a developer may put into the scene for a while, from the page "Panels".
namespace debug {

// Shows the present resources, factories and server time. Its buttons request these values from the server.
class ResourceDebugPanel final : public Component {
 public:
  void Show(bool show);

 private:
  void Created() override;
  void Frame() override;
  void Open() { Show(true); }
  void Hide() { Show(false); }
  void OnChange(ResourceType type, int64_t change);
  template <class T>
  void Ask();

  AUTHORED(Text, _resourcesValue);
  AUTHORED(Text, _factoresDebug);
  AUTHORED(Text, _currentTime);
  AUTHORED(Button, _syncButton);
  AUTHORED(Button, _syncIndustry);
  AUTHORED(Button, _getLastSpawn);
  AUTHORED(Button, _syncTime);
  AUTHORED(Button, _hidePanelButton);
  AUTHORED(Button, _showPanelButton);
  AUTHORED(SceneObject, _panel);
};

// A button that unloads unused assets.
class DebugPanel final : public Component {
  void Started() override;
  void Collect();
  AUTHORED(Button, _gcCollect);
};

// Computes the MD5 of one of the game's files a hundred times, for the profiler.
class MD5Test final : public Component {
 public:
  void MD5Hash();
  void HashMe();

 private:
  void Started() override { _button->onClick.Add(this, &MD5Test::MD5Hash); }
  AUTHORED(Button, _button);
  SETTING(std::string, _file, "client.ru_RU.loc.zip");
};

// A test for meshes: draws a cube that shows two cells of a texture.
class TestMeshScript final : public Component {
 public:
  void DrawCube(int index, Vector3 start, Vector3 size, Vector2 uv1, Vector2 uv2);
  void DrawRect(int index, Vector3 start, Vector3 size, Vector2 uv);

 private:
  static constexpr float HeadWidth = 40, HeadHeight = 40, TextureWidth = 512, TextureHeight = 512;
  void Started() override;
  void SetUV(Vector2 corner);

  AUTHORED(MeshFilter, _meshFilter);
  std::vector<Vector3> _vertices;
  std::vector<Vector2> _uvs;
  std::vector<int> _triDexs;
};

}  // namespace debug
