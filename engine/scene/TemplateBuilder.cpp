#include "engine/scene/TemplateBuilder.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// Where paths of references begin while values are read.
SceneObject* holder = nullptr;

// What a field of this type refers to on that object; null when the object lacks it.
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

// Whether a component on the way from the top down to a part looks for one of this name itself.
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

}  // namespace

template <class Function>
void TemplateBuilder::Reporting(const Function& function) {
  try {
    function();
  } catch (const Error& error) {
    TheConsole().Write(ConsoleKind::error, Format("assets/templates/{0}.json: {1}", _name, error.message()));
  }
}

SceneObject* TemplateBuilder::Build(std::string objectName, const ComponentClass* rootClass,
                                    std::string_view text) {
  auto* root = new SceneObject(std::move(objectName));
  if (!text.empty())
    Reporting([&] {
      JsonReader in(text, JsonReader::relaxed);
      ReadObject(*root, in);
      in.ExpectEnd();
    });
  bool hasClass = !rootClass || std::ranges::any_of(root->componentList(), [&](Component* component) {
    return rootClass->Cast(*component) != nullptr;
  });
  if (!hasClass) Reporting([&] { root->Add(*rootClass); });

  Complete(*root, _arrange != nullptr);
  // References before names: their paths are made of the names that the text uses.
  for (bool ofComponent : {true, false})
    for (Value& value : _values)
      if ((value.component != nullptr) == ofComponent) Reporting([&] { Apply(value); });
  return root;
}

// ---- what the text names

void TemplateBuilder::ReadObject(SceneObject& object, JsonReader& in) {
  std::string_view key;
  for (in.BeginObject(); in.NextKey(key);) {
    if (key.starts_with('/')) {
      SceneObject* place = &object;
      for (const std::string& name : Split(key.substr(1), '/')) {
        Ref<SceneObject> next = place->Find(name);
        place = next ? next.get() : SceneObject::Create(name, place).get();
      }
      ReadObject(*place, in);
    } else if (!key.empty() && std::isupper(static_cast<unsigned char>(key[0]))) {
      ReadComponent(object, std::string(key), in);
    } else if (key == "arrange") {
      if (!in.ReadBool()) _laidOutByText.push_back(&object);
    } else {
      _values.push_back({&object, nullptr, nullptr, std::string(key), in});
      in.Skip();
    }
  }
}

void TemplateBuilder::ReadComponent(SceneObject& object, std::string_view className, JsonReader& in) {
  const ComponentClass* wanted = TheComponentList().Find(className);
  if (!wanted) {
    Reporting([&] { JsonReader(in).Fail(Format("no component class {0} is on the list", className)); });
    return in.Skip();
  }
  Component* component = nullptr;
  for (Component* there : object.componentList())
    if (&there->componentClass() == wanted) component = there;
  if (!component) component = &object.Add(*wanted);

  std::string_view key;
  for (in.BeginObject(); in.NextKey(key); in.Skip()) {
    auto& fields = wanted->fields();
    auto field = std::ranges::find(fields, key, &AuthoredField::name);
    if (field == fields.end() && key != "enabled")
      Reporting([&] {
        JsonReader(in).Fail(
            Format("{0} has no field \"{1}\", only {2}", className, key, FieldNames(*wanted)));
      });
    else
      _values.push_back(
          {&object, component, field == fields.end() ? nullptr : &*field, std::string(key), in});
  }
}

// ---- what authored fields need

void TemplateBuilder::Complete(SceneObject& object, bool arrange) {
  arrange = arrange && std::ranges::find(_laidOutByText, &object) == _laidOutByText.end();
  std::vector<Part> parts = PartsOf(object);
  FindParts(object, parts);
  for (Part& part : parts) {
    if (!part.object && part.field->required) Reporting([&] { MakePart(object, part); });
    // What the text merely changes keeps its place among the others.
    if (part.object && part.object->parent() == &object) part.object->SetAsLastSibling();
  }
  FillFields(parts);
  for (size_t i = 0; i < object.childCount(); ++i) Complete(*object.childList()[i], arrange);
  if (arrange) Reporting([&] { _arrange(object); });
}

// In the order of the fields. Those that the text fills by a path, or leaves empty, aren't looked for.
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

// Level by level, so that a part near the object wins over one of the same name further down.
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
  // Two of a kind may well stand inside each other; a third means that there is no end.
  int depth = 0;
  for (Ref<SceneObject> above = &holder; above; above = above->parent())
    for (Component* component : above->componentList())
      depth += component->componentClass().fullName() == part.field->partType;
  if (depth > 2) throw InvalidOperationError(Format("{0} holds itself without end", part.field->partType));
  part.object = SceneObject::Create(part.name, &holder).get();
  Equip(part);
}

// Gives a part's object the component that the field is for.
void TemplateBuilder::Equip(Part& part) {
  std::string_view type = part.field->partType;
  if (SeenAs(*part.object, type).part) return;
  const ComponentClass* wanted = TheComponentList().Find(type);
  std::string field = Format("{0}.{1}", part.component->componentClass().name(), part.name);
  if (!wanted) throw InvalidOperationError(Format("{0}: no class {1} is on the component list", field, type));
  if (wanted->isAbstract())
    throw InvalidOperationError(
        Format("{0}: {1} is abstract, the file has to name a component", field, type));
  part.object->Add(*wanted);
}

void TemplateBuilder::FillFields(const std::vector<Part>& parts) {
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
  if (!value.component) return ApplyToObject(*value.object, value.key, in);
  if (!value.field) return value.component->SetEnabled(in.ReadBool());
  if (value.field->kind == AuthoredField::Kind::parts && in.Peek() == JsonKind::whole)
    return;  // a count, used above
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
        "an object has no such value, only name, tag, layer, active, arrange, position, rotation, scale and "
        "index");
}

void* detail::ReadPart(JsonReader& in, std::string_view type, Life& life) {
  if (in.TakeNull()) return nullptr;
  std::string path(in.ReadText());
  Ref<SceneObject> object = holder->Find(path);
  if (!object && path.find('/') == std::string::npos) object = holder->FindDeep(path);
  if (!object) in.Fail(Format("there is no \"{0}\" below \"{1}\"", path, holder->name()));
  AuthoredField::Found found = SeenAs(*object, type);
  if (!found.part) in.Fail(Format("\"{0}\" has no {1}", path, type));
  life = found.life;
  return found.part;
}

void detail::WritePart(const void* part, JsonWriter& out) { out.Null(); }

}  // namespace engine
