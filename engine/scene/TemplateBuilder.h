#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/ComponentList.h"
#include "engine/ui/templates/ShortForms.h"
#include "libs/base/Json.h"

namespace engine {

class SceneObject;
class Templates;

// Makes a template from a component class and the text of a file. First it makes the objects and components
// that the text names, then missing parts that authored fields need (Authored.h). Finally it sets all values.
class TemplateBuilder {
 public:
  TemplateBuilder(Templates& templates, std::string_view path);

  // The caller owns the result. `rootClass` may be null, `text` empty.
  SceneObject* Build(std::string objectName, const ComponentClass* rootClass, std::string_view text);

 private:
  // A value from the template file. It is set when all objects that it may refer to exist.
  struct Value {
    SceneObject* object;
    Component* component;        // null for a value of the object itself
    const AuthoredField* field;  // null for a value of the object itself, and for the key "enabled"
    std::string key;
    JsonReader text;
    std::string_view file;
    size_t number;  // in the order of reading
  };
  // A part that a field of a component refers to. `object` is null until the part is found or made.
  struct Part {
    Component* component;
    const AuthoredField* field;
    std::string name;
    SceneObject* object = nullptr;
  };

  // ---- reading the text
  // Reads the text of one object. A size in it replaces earlier ones whose Value::number is at least `since`.
  void ReadObject(SceneObject& object, JsonReader& in, size_t since = 0);
  void ReadComponent(SceneObject& object, std::string_view className, JsonReader& in);
  void Use(SceneObject& object, JsonReader in);
  void ReadPiece(SceneObject& object, std::string_view file, JsonReader in);
  Component& Provide(SceneObject& object, const ComponentClass& wanted);

  // ---- the parts that authored fields need
  void Complete(SceneObject& object);
  std::vector<Part> PartsOf(SceneObject& object);
  void EquipNamed(const Value& given);
  void FindParts(SceneObject& object, std::vector<Part>& parts);
  void MakePart(SceneObject& holder, Part& part);
  void Equip(const Part& part);
  void FillFields();
  const Value* GivenFor(const Component& component, const AuthoredField& field) const;

  // ---- values
  void Apply(Value& value);
  static void ApplyToObject(SceneObject& object, std::string_view key, JsonReader& in);

  // Runs `function`, and logs its errors as mistakes in the file that is being read.
  template <class Function>
  void Reporting(const Function& function);

  Templates& _templates;
  std::deque<std::string> _texts;  // names and contents of files; `_values` points into them
  std::string_view _ownFile, _file;
  int _depth = 0;  // how many "use" entries are being read, one inside the other
  bool _laidOut = false;
  size_t _valuesRead = 0;
  std::vector<Value> _values;
  std::vector<Part> _parts;
  std::vector<SceneObject*> _made;  // objects that were made for missing parts
  ShortForms _shortForms;
};

}  // namespace engine
