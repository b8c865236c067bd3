#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace demo {

// Shows templates as their files have them, without the game. Only those components of a copy run that the
// engine draws and lays out, so no service is needed. Captions read as in assets/texts. The game's component
// classes must be on the list, and no template may have been made yet.
class TemplateViewer : public Tracked {
 public:
  TemplateViewer();

  // The paths of all files below assets/templates, and "samples/…" for those in docs/samples.
  static std::vector<std::string> AllTemplates();
  // Shows a template in place of the one before. None when there is no such template.
  Ref<SceneObject> Show(const std::string& path);
  // Shows all icons whose name or file contains this text, with their names.
  Ref<SceneObject> ShowIcons(const std::string& filter);
  // Writes names into labels that the game's code would fill, and gives empty pictures an icon.
  void FillBlanks();
  // The faults of the template that is shown: flaws on the screen, buttons that can't be touched.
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
