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

// Makes one template from a component class and the text of a file: first the objects and components that the
// text and its pieces name, then the parts that authored fields still need, and finally all values.
class TemplateBuilder {
 public:
  TemplateBuilder(Templates& templates, std::string_view path);

  // The caller owns the result. `rootClass` may be null, `text` empty.
  SceneObject* Build(std::string objectName, const ComponentClass* rootClass, std::string_view text);

 private:
  // A value that waits until everything it may refer to is there.
  struct Value {
    SceneObject* object;
    Component* component;        // null: it belongs to the object itself
    const AuthoredField* field;  // null: "enabled"
    std::string key;
    JsonReader text;
    std::string_view file;
    size_t number;  // in the order of reading
  };
  // A part that a component looks for among the objects below it.
  struct Part {
    Component* component;
    const AuthoredField* field;
    std::string name;
    SceneObject* object = nullptr;
  };

  // ---- what the text names
  // Values with the number `since` and later may be overruled by the text's own.
  void ReadObject(SceneObject& object, JsonReader& in, size_t since = 0);
  void ReadComponent(SceneObject& object, std::string_view className, JsonReader& in);
  void Use(SceneObject& object, JsonReader in);
  void ReadPiece(SceneObject& object, std::string_view file, JsonReader in);
  Component& Provide(SceneObject& object, const ComponentClass& wanted);

  // ---- what authored fields need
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

  // Logs what goes wrong inside, as a mistake in the file that is being read, and carries on.
  template <class Function>
  void Reporting(const Function& function);

  Templates& _templates;
  std::deque<std::string> _texts;  // names and contents of files, for values point into them
  std::string_view _ownFile, _file;
  int _depth = 0;  // of pieces in pieces
  bool _laidOut = false;
  size_t _valuesRead = 0;
  std::vector<Value> _values;
  std::vector<Part> _parts;
  std::vector<SceneObject*> _made;  // parts that no text names
  ShortForms _shortForms;
};

}  // namespace engine
