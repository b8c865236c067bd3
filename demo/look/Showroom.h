#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace demo {

// Shows templates as their files have them, without the game: of a copy only what the engine draws and lays
// out comes to life, so no service is needed. Captions read as in assets/texts. The game's component classes
// must be on the list, and no template made yet.
class Showroom : public Tracked {
 public:
  Showroom();

  // The paths of all files below assets/templates, and "samples/…" for those in docs/samples.
  static std::vector<std::string> AllTemplates();
  // In place of what was shown before. None when there is no such template.
  Ref<SceneObject> Show(const std::string& path);
  // All icons whose name or file has this in it, with their names.
  Ref<SceneObject> ShowIcons(const std::string& filter);
  // Writes into labels that code would fill their names, and gives empty pictures an icon.
  void FillBlanks();
  // What is wrong with the one that is shown: flaws on the screen, buttons that no finger gets to.
  std::vector<std::string> Faults() const;

 private:
  void Place(SceneObject& copy);
  void AimCameraAt(SceneObject& copy);

  std::unordered_map<std::string, std::string> _texts;
  Ref<SceneObject> _canvas, _stand, _shown;
};

// The program behind tools/look: writes the picture, prints the tree and the faults. False when there are
// any.
bool LookAt(const std::string& name, const std::string& picture);

}  // namespace demo
