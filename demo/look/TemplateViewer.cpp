/*
 * Puts one template into a scene of its own, looks for faults in it and saves a picture. LookAt
 * runs the whole course: it makes a viewer, calls Show or ShowIcons, collects the faults, fills
 * the blanks, steps the frame loop and takes the screenshot. The viewer keeps one canvas, while
 * each Show replaces the stand, which holds the copy and any camera made for it. Faults and
 * FillBlanks work on the copy from the last Show, so that call must have succeeded.
 */
#include "demo/look/TemplateViewer.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>

#include "demo/look/SampleCells.h"
#include "engine/device/FileRoot.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/GameWindow.h"
#include "engine/render/Renderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Inspection.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Selectable.h"
#include "engine/ui/looks/Icons.h"
#include "engine/ui/looks/StandIn.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

constexpr Color Ground{0.24f, 0.29f, 0.37f, 1};

// The paths of the JSON files in the folder and below, without ".json".
std::vector<std::string> JsonFilesIn(const std::string& folder) {
  std::vector<std::string> names;
  // Throws if the folder doesn't exist. Names are relative to it and keep subfolders:
  // "ui/shop.json" becomes "ui/shop".
  for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
    if (file.path().extension() == ".json")
      names.push_back(file.path().lexically_relative(folder).replace_extension().string());
  // Directories are listed in no fixed order. Sorting settles which file comes first where the
  // first match or the first text wins.
  std::ranges::sort(names);
  return names;
}

std::string ReadJsonFile(const std::string& folder, const std::string& name) {
  return FileRoot(folder).Read(name + ".json").value_or("");
}

// Show calls this while the stand is inactive, so the copy doesn't become active with the game's
// components still on it.
void TakeOutTheGame(SceneObject& object) {
  for (const Ref<Component>& component : object.GetAllInChildren<Component>(Inactive::included)) {
    // These casts also keep the game's own classes if they derive from a graphic, layout or
    // control. The name check below would remove them.
    bool shows = component.As<Graphic>() || component.As<LayoutController>() || component.As<Selectable>() ||
                 component.As<ScrollView>();
    if (!shows && !component->componentClass().fullName().starts_with("engine::")) component->RemoveNow();
  }
}

// Whether the object, or one that contains it, is transparent or ignores touches. The game's code shows such
// objects later.
bool IsHeldBack(const SceneObject& object) {
  for (const SceneObject* above = &object; above; above = above->parent().get())
    if (Ref<CanvasGroup> group = above->Get<CanvasGroup>();
        group && (!group->blocksRaycasts() || group->alpha() <= 0))
      return true;
  return false;
}

}  // namespace

TemplateViewer::TemplateViewer() : _canvas(SceneObject::Create("TemplateViewer")) {
  _canvas->Add<CanvasScaler>();
  _canvas->Add<Canvas>();
  for (const char* folder : {"assets/resources/PackedLocale", "assets/texts"})
    for (const std::string& name : JsonFilesIn(folder)) {
      // Of the packed languages, only English is read: "packed_de_DE" is skipped, "packed_en_US"
      // isn't.
      if (name.starts_with("packed_") && !name.ends_with("en_US")) continue;
      Json texts = Json::Parse(ReadJsonFile(folder, name), JsonReader::relaxed);
      // emplace keeps the first text of a key, so PackedLocale wins over assets/texts.
      for (const auto& [key, text] : texts.members()) _texts.emplace(key, text.AsText());
    }
  // Must be set before a template is made, because labels get their texts through it. A missing
  // key is written as an error, which makes LookAt return false.
  TheTemplates().caption = [room = Ref(this)](Text& label, const std::string& key) {
    if (auto text = room->_texts.find(key); text != room->_texts.end()) return label.SetText(text->second);
    TheConsole().Write(ConsoleKind::error,
                       Format("{0}: assets/texts has no \"{1}\"", label.object().path(), key));
  };
  for (const std::string& name : JsonFilesIn("docs/samples"))
    TheTemplates().Put("samples/" + name, ReadJsonFile("docs/samples", name));
}

std::vector<std::string> TemplateViewer::AllTemplates() {
  std::vector<std::string> paths = JsonFilesIn("assets/templates");
  for (const std::string& name : JsonFilesIn("docs/samples")) paths.push_back("samples/" + name);
  return paths;
}

Ref<SceneObject> TemplateViewer::Show(const std::string& path) {
  if (_stand) _stand->DestroyNow();
  Ref<SceneObject> original = TheTemplates().Find(path);
  if (!original) return {};
  // Templates with a RectTransform belong on the canvas. Others stand in the scene without a
  // parent.
  bool isFlat = original->transform().rect() != nullptr;
  _stand = SceneObject::Create("stand", isFlat ? _canvas : Ref<SceneObject>());
  // Stays inactive until the copy is stripped and placed.
  _stand->SetActive(false);
  _shown = original->Copy(_stand);
  // Comes before TakeOutTheGame, so that the game's components are also removed from anything this
  // adds to the copy.
  LayOutSampleCells(*_shown);
  TakeOutTheGame(*_shown);
  // The template's root may be inactive in its file; it is shown all the same.
  _shown->SetActive(true);
  if (isFlat) Place(*_shown);
  _stand->SetActive(true);
  if (!_shown->GetInChildren<Camera>()) AimCameraAt(*_shown);
  return _shown;
}

// Places the copy in the middle. A VerticalGroup gives a width to rows that adapt to their list.
void TemplateViewer::Place(SceneObject& copy) {
  RectTransform& rect = *_stand->Add<RectTransform>();
  Ref<LayoutElement> element = copy.Get<LayoutElement>();
  // A copy that is flexible in neither direction, 0 or 1, needs no group around it.
  if (!element || (element->GetFlexibleSize(0) <= 0 && element->GetFlexibleSize(1) <= 0)) return rect.Fill();
  rect.Fill(50);
  _stand->Add<VerticalGroup>()->SetAlignment(Alignment::center);
}

// Aims the camera from above and from the side, as in the player's shop.
void TemplateViewer::AimCameraAt(SceneObject& copy) {
  // Being a child of the stand, the camera goes away with it at the next Show.
  Ref<Camera> camera = SceneObject::Create("camera", _stand)->Add<Camera>();
  camera->SetBackgroundColor(Ground);
  std::vector<Bounds> parts;
  for (const Ref<Renderer>& renderer : copy.GetAllInChildren<Renderer>()) parts.push_back(renderer->bounds());
  Vector3 middle;
  // Without renderers the loop doesn't run, so there is no division by zero.
  for (const Bounds& part : parts) middle += part.center / float(parts.size());
  // The lower limit keeps the camera away from the middle even if the copy is tiny or has no
  // renderers. Otherwise LookAt would have no direction.
  float radius = 0.1f;
  for (const Bounds& part : parts)
    radius = std::max(radius, (part.center - middle).length() + part.size.length() / 2);
  // This light belongs to the shared renderer, not to the stand, so the setting outlasts the copy.
  TheFrameRenderer().light.direction = {0.3f, -1, -0.7f};  // towards the object's front
  camera->SetFieldOfView(30);
  // The distance grows with the radius, so small and large objects fill a similar part of the
  // picture. A radius of 2 gives an offset of (4.68, 5.2, 8.32).
  camera->transform().SetPosition(middle + Vector3(0.45f, 0.5f, 0.8f) * radius * 5.2f);
  camera->transform().LookAt(middle);
}

// Writes a template with one cell per icon and shows it like any other, so it also replaces the
// stand.
Ref<SceneObject> TemplateViewer::ShowIcons(const std::string& filter) {
  Json cells = Json::Parse(R"({"use": "backdrop grid", "gap": 4, "padding": 8})");
  for (const auto& [name, icon] : TheIcons().table.all()) {
    // An empty filter is found in every name, so it lets all icons through.
    if (name.find(filter) == name.npos && icon.file.find(filter) == icon.file.npos) continue;
    Json cell = Json::Parse(R"({"size": [102, 108], "/icon": {"use": "icon", "size": 76, "at": "top"},
      "/name": {"use": "hint", "size": [102, 28], "at": "bottom", "font": 18, "Text": {"minFontSize": 6}}})");
    cell.Member("/icon").Member("sprite") = name;
    // "shop/gem" is labelled "gem". A name without a slash stays whole, because npos + 1 is 0.
    // Names that end with "*" aren't cut, since little more than the star might be left.
    cell.Member("/name").Member("text") = name.ends_with('*') ? name : name.substr(name.rfind('/') + 1);
    // The leading slash marks a child object, as in "/icon". Slashes within the name become
    // spaces, so that it stays one name: "shop/gem" gives "/shop gem".
    cells.Member("/" + ReplaceAll(name, "/", " ")) = std::move(cell);
  }
  TheTemplates().Put("icons", cells.ToText());
  return Show("icons");
}

void TemplateViewer::FillBlanks() {
  for (const Ref<Text>& label : _shown->GetAllInChildren<Text>()) {
    if (!label->text().empty() || label->object().GetInParents<InputField>()) continue;
    label->SetText(label->object().name());
    // The layouts must settle first, so that fits() judges the new text. A name that is too long
    // gives way to "0".
    SettleLayouts();
    if (!label->fits()) label->SetText("0");
  }
  // An image on the same object as a control keeps the sprite "none".
  for (const Ref<Image>& image : _shown->GetAllInChildren<Image>())
    if (image->sprite() && image->sprite()->name() == "none" && !image->object().Get<Selectable>())
      image->SetSprite(Sprite::Named("blank"));
}

// Call this before FillBlanks, which replaces the texts and sprites that are to be judged.
std::vector<std::string> TemplateViewer::Faults() const {
  std::vector<std::string> faults = FlawsOnScreen();
  // Inactive images are checked too, unlike the lists and controls below, whose size and reach
  // matter only on screen.
  for (const Ref<Image>& image : _shown->GetAllInChildren<Image>(Inactive::included))
    if (Ref<Sprite> sprite = image->sprite();
        sprite && !image->isWorking() && !sprite->texture && !HasStandIn(sprite->name()))
      faults.push_back(Format("{0}: no icon for the sprite \"{1}\"", image->object().path(), sprite->name()));
  for (const Ref<ScrollView>& list : _shown->GetAllInChildren<ScrollView>())
    if (Vector2 size = list->rectTransform().size(); std::min(size.x, size.y) < 1)
      faults.push_back(list->object().path() + ": a list without room; give it a size");
  for (const Ref<Selectable>& control : _shown->GetAllInChildren<Selectable>()) {
    if (!control->isUsable()) continue;
    Reach reach = ReachOf(control->object());
    // A control that can be scrolled into view is no fault, nor is one that the game reveals
    // later.
    if (!reach && reach.state != Reach::scrolledAway && !IsHeldBack(control->object()))
      faults.push_back(control->object().path() + ": " + reach.ToText());
  }
  for (std::string& fault : faults) fault = ReplaceAll(fault, "TemplateViewer/stand/", "");
  return faults;
}

namespace {

// Finds a template by the last parts of its path. Returns `name` if none matches.
std::string FullPathOf(std::string name) {
  if (name.ends_with(".json")) name.erase(name.size() - 5);
  // "docs/samples/row.json" becomes "samples/row", the form that AllTemplates uses.
  for (std::string_view folder : {"assets/templates/", "docs/"})
    if (name.starts_with(folder)) name.erase(0, folder.size());
  std::vector<std::string> paths = TemplateViewer::AllTemplates();
  // The slash makes whole parts match: "shop" finds "ui/shop" but not "ui/workshop".
  auto path =
      std::ranges::find_if(paths, [&](const std::string& path) { return path.ends_with("/" + name); });
  // An exact path wins over a longer one that ends the same way.
  return path == paths.end() || std::ranges::count(paths, name) ? name : *path;
}

}  // namespace

bool LookAt(const std::string& name, const std::string& picture) {
  bool ofIcons = name == "icons" || name.starts_with("icons:");
  GameWindow window({.width = ofIcons ? 1080 : 540, .height = ofIcons ? 2400 : 960, .hidden = true});
  int errors = 0;
  // Listens before the viewer is made, so errors during its construction count as well.
  Subscription hearing =
      TheConsole().onLine.Add([&](const ConsoleLine& line) { errors += line.kind >= ConsoleKind::error; });
  TemplateViewer room;
  // "icons:gem" gives the filter "gem". Plain "icons" has only 5 letters, so min() keeps substr
  // within the name and the filter is empty.
  Ref<SceneObject> shown =
      ofIcons ? room.ShowIcons(name.substr(std::min<size_t>(name.size(), 6))) : room.Show(FullPathOf(name));
  if (!shown) {
    std::puts(Format("There is no template {0}.", name).c_str());
    return false;
  }
  std::vector<std::string> faults = ofIcons ? std::vector<std::string>() : room.Faults();
  room.FillBlanks();
  TheFrameLoop().Step(0.1f, 3);
  if (!ofIcons) std::fputs(PrintTree(*shown).c_str(), stdout);
  for (const std::string& fault : faults) std::puts(("FAULT " + fault).c_str());
  // The screenshot comes first in the condition, so the picture is saved even if there are faults.
  return window.SaveScreenshot(picture) && faults.empty() && errors == 0;
}

}  // namespace demo
