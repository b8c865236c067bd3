#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace demo {

// Shows templates as they are in their files, without the game. Of the game's components, only graphics,
// layouts and controls are kept, so no service is needed. Create a viewer after the game's component classes
// were registered, and before any template is made.
class TemplateViewer : public Tracked {
 public:
  TemplateViewer();

  // The paths of all files below assets/templates, and "samples/…" for those in docs/samples.
  static std::vector<std::string> AllTemplates();
  // Shows a template in place of the one before. Returns an empty Ref if there is no such template.
  Ref<SceneObject> Show(const std::string& path);
  // Shows all icons whose name or file contains this text, with their names.
  Ref<SceneObject> ShowIcons(const std::string& filter);
  // Writes sample names into labels that the game's code would fill, and gives empty pictures an icon.
  void FillBlanks();
  // The faults of the template that is shown, such as missing icons and buttons that can't be touched.
  std::vector<std::string> Faults() const;

 private:
  void Place(SceneObject& copy);
  void AimCameraAt(SceneObject& copy);

  std::unordered_map<std::string, std::string> _texts;
  Ref<SceneObject> _canvas, _stand, _shown;
};

// The program behind tools/look: saves a picture of the template, and prints its objects and faults. Returns
// false if there are faults.
bool LookAt(const std::string& name, const std::string& picture);

}  // namespace demo
