#include "engine/scene/TemplateBuilder.h"

#include <algorithm>

#include "engine/assets/NamedEntries.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/controls/Selectable.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// While a value is read, the paths of its references start at this object.
SceneObject* holder = nullptr;

// What a field of this type refers to: the object itself, its Transform or one of its components. Null if
// there is none.
AuthoredField::Found SeenAs(SceneObject& object, std::string_view type) {
  if (type == FullNameOfType<SceneObject>()) return {&object, object.life()};
  if (type == FullNameOfType<Transform>()) return {&object.transform(), object.transform().life()};
  if (const ComponentClass* wanted = TheComponentList().Find(type))
    for (Component* component : object.componentList())
      if (void* part = wanted->Cast(*component)) return {part, component->life()};
  return {};
}

bool IsCalled(const AuthoredField& field, std::string_view name) {
  if (field.kind == AuthoredField::Kind::part) return name == field.name;
  return field.kind == AuthoredField::Kind::parts && name.starts_with(field.name) &&
         name.find_first_not_of("0123456789", field.name.size()) == std::string_view::npos;
}

// Whether a component between `top` and the part has a field with the part's name. Then the part belongs to
// that component, not to `top`.
bool IsClaimed(const SceneObject& part, const SceneObject& top) {
  for (Ref<SceneObject> above = part.parent(); above != &top; above = above->parent())
    for (Component* component : above->componentList())
      for (const AuthoredField& field : component->componentClass().fields())
        if (IsCalled(field, part.name())) return true;
  return false;
}

std::string FieldNames(const ComponentClass& known) {
  std::vector<std::string> names;
  for (const AuthoredField& field : known.fields()) names.push_back(field.name);
  return names.empty() ? "nothing" : Join(names, ", ");
}

// Finds the object to which the path of a reference leads. The path may begin at any depth below `from`.
Ref<SceneObject> Follow(const SceneObject& from, std::string_view path) {
  if (Ref<SceneObject> found = from.Find(path)) return found;
  size_t end = std::min(path.find('/'), path.size());
  Ref<SceneObject> first = from.FindDeep(path.substr(0, end));
  return first ? first->Find(path.substr(std::min(end + 1, path.size()))) : first;
}

// Whether a player would miss the object: it draws something, can be tapped, or is in the user interface and
// has a component of the game.
bool IsVisual(const SceneObject& object) {
  if (object.Get<Graphic>() || object.Get<Selectable>()) return true;
  return object.root()->GetInChildren<RectTransform>(Inactive::included) &&
         std::ranges::any_of(object.componentList(), [](const Component* component) {
           return !component->componentClass().fullName().starts_with("engine::");
         });
}

// If no object has the field's name, the field may refer to a component on `object` itself, for example a
// Button. Pictures and texts never fit, nor does a type that several fields of the class have.
bool IsOnSameObject(SceneObject& object, const Component& component, const AuthoredField& field) {
  const ComponentClass* wanted = TheComponentList().Find(field.partType);
  if (!wanted || wanted == &ComponentClass::Of<RectTransform>()) return false;
  if (std::ranges::count(component.componentClass().fields(), field.partType, &AuthoredField::partType) > 1)
    return false;
  return field.kind == AuthoredField::Kind::part &&
         std::ranges::any_of(object.componentList(), [&](Component* there) {
           return there != &component && wanted->Cast(*there) && !dynamic_cast<Graphic*>(there);
         });
}

// Whether the newer component replaces the older one. For example, a RichText replaces a Text, and a column
// replaces a row.
bool Displaces(Component& newer, Component& older) {
  return older.componentClass().Cast(newer) ||
         (dynamic_cast<LayoutGroup*>(&newer) && dynamic_cast<LayoutGroup*>(&older));
}

const AuthoredField* FieldOf(const Component& component, std::string_view name) {
  auto& fields = component.componentClass().fields();
  auto field = std::ranges::find(fields, name, &AuthoredField::name);
  return field == fields.end() ? nullptr : &*field;
}

std::string FileOf(std::string_view path) { return Format("assets/templates/{0}.json", path); }

}  // namespace

template <class Function>
void TemplateBuilder::Reporting(const Function& function) {
  try {
    function();
  } catch (const Error& error) {
    std::string user = _file == _ownFile ? "" : Format(" (used by {0})", _ownFile);
    TheConsole().Write(ConsoleKind::error, Format("{0}: {1}{2}", _file, error.message(), user));
  }
}

TemplateBuilder::TemplateBuilder(Templates& templates, std::string_view path) : _templates(templates) {
  _file = _ownFile = _texts.emplace_back(FileOf(path));
}

SceneObject* TemplateBuilder::Build(std::string objectName, const ComponentClass* rootClass,
                                    std::string_view text) {
  auto* root = new SceneObject(std::move(objectName));
  // The root's component is added first, so that a text that names one of its base classes sets its fields
  // instead of adding another component.
  if (rootClass && !rootClass->isAbstract()) Reporting([&] { Provide(*root, *rootClass); });
  if (!text.empty())
    Reporting([&] {
      JsonReader in(text, JsonReader::relaxed);
      ReadObject(*root, in);
      in.ExpectEnd();
    });
  if (rootClass) Reporting([&] { Provide(*root, *rootClass); });

  Complete(*root);
  FillFields();
  // References are read before objects are renamed, because the paths of references use the original names.
  for (bool early : {true, false})
    for (Value& value : _values) {
      if ((value.component || ShortForms::Knows(value.key)) != early) continue;
      _file = value.file;
      Reporting([&] { Apply(value); });
    }
  _file = _ownFile;
  if (_laidOut) _shortForms.FinishLayout(*root);
  Reporting([&] { ShortForms::HandOverCaptions(*root, _templates.caption); });
  return root;
}

// ---- reading the text

void TemplateBuilder::ReadObject(SceneObject& object, JsonReader& in, size_t since) {
  if (in.Peek() == JsonKind::text) {
    Use(object, in);
    return in.Skip();
  }
  // First reads the templates or pieces (assets/kit) that "use" names, wherever it stands in the text, so
  // that the object's own values override theirs.
  std::string_view key;
  JsonReader ahead = in;
  for (ahead.BeginObject(); ahead.NextKey(key); ahead.Skip())
    if (key == "use") Use(object, ahead);
  size_t firstOwn = _valuesRead;

  for (in.BeginObject(); in.NextKey(key);) {
    if (key == "use") {
      in.Skip();
    } else if (key.starts_with('/')) {
      SceneObject* place = &object;
      for (const std::string& name : Split(key.substr(1), '/')) {
        Ref<SceneObject> next = place->Find(name);
        place = next ? next.get() : SceneObject::Create(name, place).get();
      }
      ReadObject(*place, in);
    } else if (!key.empty() && std::isupper(static_cast<unsigned char>(key[0]))) {
      ReadComponent(object, std::string(key), in);
    } else if (key == "shapes") {
      Component& filter = Provide(object, ComponentClass::Of<MeshFilter>());
      Provide(object, ComponentClass::Of<MeshRenderer>());
      _values.push_back({&object, &filter, FieldOf(filter, "mesh"), "mesh", in, _file});
      in.Skip();
    } else if (key == "arrange") {
      _laidOut |= !in.ReadBool();
    } else {
      _laidOut |= ShortForms::Prepare(object, key);
      // Sizes in the object's own text replace those of templates that it uses: "height" also replaces a
      // template's "flexibleHeight".
      std::erase_if(_values, [&](const Value& old) {
        return old.object == &object && old.number >= since && old.number < firstOwn &&
               ShortForms::Overrules(key, old.key);
      });
      _values.push_back({&object, nullptr, nullptr, std::string(key), in, _file, _valuesRead++});
      in.Skip();
    }
  }
}

void TemplateBuilder::Use(SceneObject& object, JsonReader in) {
  _laidOut = true;
  for (const std::string& name : Split(in.ReadText(), ' '))
    Reporting([&] {
      if (name.empty()) return;
      if (_depth > 24) in.Fail(Format("\"{0}\" uses itself endlessly", name));
      if (const NamedEntries::Entry* piece = _templates.kit().Find(name))
        return ReadPiece(object, piece->file, piece->text);
      std::optional<std::string> text = _templates.TextOf(name);
      if (!text) in.Fail(Format("\"{0}\" is neither a piece of assets/kit nor a template file", name));
      if (const ComponentClass* known = _templates.ClassOf(name)) Provide(object, *known);
      std::string_view file = _texts.emplace_back(FileOf(name));
      ReadPiece(object, file, JsonReader(_texts.emplace_back(std::move(*text)), JsonReader::relaxed));
    });
}

void TemplateBuilder::ReadPiece(SceneObject& object, std::string_view file, JsonReader in) {
  std::string_view outer = std::exchange(_file, file);
  ++_depth;
  Reporting([&] { ReadObject(object, in, _valuesRead); });
  --_depth;
  _file = outer;
}

void TemplateBuilder::ReadComponent(SceneObject& object, std::string_view className, JsonReader& in) {
  const ComponentClass* wanted = TheComponentList().Find(className);
  if (!wanted) {
    Reporting([&] { JsonReader(in).Fail(Format("no component class {0} is on the list", className)); });
    return in.Skip();
  }
  Component& component = Provide(object, *wanted);
  if (&component == object.transform().rect()) _shortForms.NotePlacedByHand(object);
  _laidOut |= &component == object.transform().rect() || dynamic_cast<LayoutController*>(&component);

  std::string_view key;
  for (in.BeginObject(); in.NextKey(key); in.Skip()) {
    const AuthoredField* field = FieldOf(component, key);
    if (!field && key != "enabled") {
      Reporting([&] {
        JsonReader(in).Fail(Format("{0} has no field \"{1}\", only {2}", className, key,
                                   FieldNames(component.componentClass())));
      });
      continue;
    }
    // Drops paths for this part that come from other templates. They may lead to no object, which would be
    // logged as an error.
    if (field && field->kind != AuthoredField::Kind::setting)
      std::erase_if(_values,
                    [&](const Value& old) { return old.component == &component && old.field == field; });
    _values.push_back({&object, &component, field, std::string(key), in, _file, _valuesRead++});
  }
}

// Returns the object's component of this class or a derived one, or adds one. If the new component replaces
// another (Displaces), it takes over the other's values.
Component& TemplateBuilder::Provide(SceneObject& object, const ComponentClass& wanted) {
  std::vector<Component*> before = object.componentList();
  for (Component* there : before)
    if (wanted.Cast(*there)) return *there;
  Component& made = object.Add(wanted);
  for (Component* older : before) {
    if (!Displaces(made, *older)) continue;
    auto inherit = [&](auto& user) {
      if (user.component != older) return;
      user.component = &made;
      if (user.field) user.field = FieldOf(made, user.field->name);
    };
    std::ranges::for_each(_values, inherit);
    std::ranges::for_each(_parts, inherit);
    older->RemoveNow();
  }
  return made;
}

// ---- the parts that authored fields need

void TemplateBuilder::Complete(SceneObject& object) {
  // EquipNamed may add a component to `object`, which in turn has fields. The loop runs until none is added.
  for (uint64_t newest = 0;
       !object.componentList().empty() && newest != object.componentList().back()->id();) {
    newest = object.componentList().back()->id();
    for (const Value& value : _values)
      if (value.object == &object && value.field && value.field->kind != AuthoredField::Kind::setting)
        EquipNamed(value);
  }
  std::vector<Part> parts = PartsOf(object);
  FindParts(object, parts);
  for (Part& part : parts) {
    if (!part.object && part.field->required) Reporting([&] { MakePart(object, part); });
    // If the file defines no layout, the parts directly below the object get the order of the fields.
    if (!_laidOut && part.object && part.object->parent() == &object) part.object->SetAsLastSibling();
  }
  _parts.insert(_parts.end(), parts.begin(), parts.end());
  for (size_t i = 0; i < object.childCount(); ++i) Complete(*object.childList()[i]);
  if (!_laidOut && _templates.arrange) {
    FillFields();
    Reporting([&] { _templates.arrange(object); });
  }
}

// `given` is a field for which the text gives a path. The object at this path gets the component that the
// field needs. Wrong paths are reported later, when the value is read.
void TemplateBuilder::EquipNamed(const Value& given) {
  if (!_laidOut) return;
  Reporting([&] {
    JsonReader in = given.text;
    Json paths = Json::Read(in);
    for (const Json& path : paths.isArray() ? paths.items() : Json::Array{paths})
      if (Ref<SceneObject> part = path.isText() ? Follow(*given.object, path.AsText()) : Ref<SceneObject>())
        Equip({given.component, given.field, given.key, part.get()});
  });
}

// The parts that the object's components need, in the order of their fields, except those that the text sets
// to a path or null.
std::vector<TemplateBuilder::Part> TemplateBuilder::PartsOf(SceneObject& object) {
  std::vector<Part> parts;
  for (Component* component : object.componentList())
    for (const AuthoredField& field : component->componentClass().fields()) {
      const Value* given = GivenFor(*component, field);
      if (field.kind == AuthoredField::Kind::part && !given) parts.push_back({component, &field, field.name});
      if (field.kind != AuthoredField::Kind::parts) continue;
      JsonReader text = given ? given->text : JsonReader("");
      if (given && text.Peek() != JsonKind::whole) continue;
      int64_t count = given ? text.ReadWhole() : field.count;
      for (int64_t i = 1; i <= std::clamp<int64_t>(count, 0, 1000); ++i)
        parts.push_back({component, &field, field.name + std::to_string(i)});
    }
  return parts;
}

const TemplateBuilder::Value* TemplateBuilder::GivenFor(const Component& component,
                                                        const AuthoredField& field) const {
  auto value = std::ranges::find_if(
      _values, [&](const Value& value) { return value.component == &component && value.field == &field; });
  return value == _values.end() ? nullptr : &*value;
}

// Searches level by level, so that a part near the object wins over one of the same name further down.
void TemplateBuilder::FindParts(SceneObject& object, std::vector<Part>& parts) {
  std::vector<SceneObject*> level = object.childList();
  while (!level.empty()) {
    std::vector<SceneObject*> next;
    for (SceneObject* candidate : level) {
      for (Part& part : parts) {
        if (part.object || candidate->name() != part.name || IsClaimed(*candidate, object)) continue;
        part.object = candidate;
        Reporting([&] { Equip(part); });
      }
      next.insert(next.end(), candidate->childList().begin(), candidate->childList().end());
    }
    level = std::move(next);
  }
}

void TemplateBuilder::MakePart(SceneObject& holder, Part& part) {
  if (_laidOut && IsOnSameObject(holder, *part.component, *part.field)) {
    part.object = &holder;
    return;
  }
  // If a component class needs a part of the same class, the tree would never end. So more than three nested
  // components of one class are an error.
  int depth = 0;
  for (Ref<SceneObject> above = &holder; above; above = above->parent())
    for (Component* component : above->componentList())
      depth += component->componentClass().fullName() == part.field->partType;
  if (depth > 2) throw InvalidOperationError(Format("{0} contains itself endlessly", part.field->partType));
  part.object = SceneObject::Create(part.name, &holder).get();
  Equip(part);
  // If the template file places objects itself, a missing visible part is an error, because its name is
  // probably misspelt. The parts inside the missing part raise no further errors.
  bool isInMade = std::ranges::count(_made, &holder) > 0;
  _made.push_back(part.object);
  if (_laidOut && !isInMade && IsVisual(*part.object))
    throw InvalidOperationError(Format("{0} lacks its part \"/{1}\" ({2}) below \"{3}\"",
                                       part.component->componentClass().name(), part.name,
                                       part.field->partType, holder.path()));
}

// Adds to the part's object the component that the field needs.
void TemplateBuilder::Equip(const Part& part) {
  std::string_view type = part.field->partType;
  if (SeenAs(*part.object, type).part) return;
  const ComponentClass* wanted = TheComponentList().Find(type);
  std::string field = Format("{0}.{1}", part.component->componentClass().name(), part.name);
  if (!wanted) throw InvalidOperationError(Format("{0}: no class {1} is on the component list", field, type));
  if (wanted->isAbstract())
    throw InvalidOperationError(
        Format("{0}: {1} is abstract, the file has to name a component", field, type));
  Provide(*part.object, *wanted);
}

void TemplateBuilder::FillFields() {
  std::vector<Part> parts = std::exchange(_parts, {});
  for (auto part = parts.begin(); part != parts.end();) {
    const AuthoredField& field = *part->field;
    Component& component = *part->component;
    std::vector<AuthoredField::Found> found;
    for (; part != parts.end() && part->field == &field && part->component == &component; ++part)
      if (part->object) found.push_back(SeenAs(*part->object, field.partType));
    if (!found.empty()) field.fill(field.In(component), found);
  }
}

// ---- values

void TemplateBuilder::Apply(Value& value) {
  JsonReader& in = value.text;
  if (!value.component && ShortForms::Knows(value.key))
    return _shortForms.Apply(*value.object, value.key, in);
  if (!value.component) return ApplyToObject(*value.object, value.key, in);
  if (!value.field) return value.component->SetEnabled(in.ReadBool());
  // A number is the count of parts, which PartsOf has already read.
  if (value.field->kind == AuthoredField::Kind::parts && in.Peek() == JsonKind::whole) return;
  holder = value.object;
  value.field->codec->read(*value.field->codec, value.field->In(*value.component), in, GameJson);
}

void TemplateBuilder::ApplyToObject(SceneObject& object, std::string_view key, JsonReader& in) {
  Transform& transform = object.transform();
  if (key == "name")
    object.SetName(std::string(in.ReadText()));
  else if (key == "tag")
    object.SetTag(std::string(in.ReadText()));
  else if (key == "layer")
    object.SetLayerBelow(SceneObject::LayerNamed(in.ReadText()));
  else if (key == "active")
    object.SetActive(in.ReadBool());
  else if (key == "position")
    transform.SetLocalPosition(ReadJson<Vector3>(in));
  else if (key == "rotation")
    transform.SetLocalRotation(ReadJson<Quaternion>(in));
  else if (key == "scale")
    transform.SetLocalScale(ReadJson<Vector3>(in));
  else if (key == "index")
    object.SetSiblingIndex(size_t(in.ReadNatural()));
  else
    in.Fail(
        "an object has no such value, only name, tag, layer, active, position, rotation, scale, index, "
        "use, shapes, " +
        ShortForms::Names());
}

void* detail::ReadPart(JsonReader& in, std::string_view type, AliveFlag& life) {
  if (in.TakeNull()) return nullptr;
  std::string path(in.ReadText());
  Ref<SceneObject> object = Follow(*holder, path);
  if (!object) in.Fail(Format("there is no \"{0}\" below \"{1}\"", path, holder->name()));
  AuthoredField::Found found = SeenAs(*object, type);
  if (!found.part) in.Fail(Format("\"{0}\" has no {1}", path, type));
  life = found.life;
  return found.part;
}

void detail::WritePart(const void* part, JsonWriter& out) { out.Null(); }

}  // namespace engine
