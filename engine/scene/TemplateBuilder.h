#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/ComponentList.h"
#include "libs/base/Json.h"

namespace engine {

class SceneObject;

// Makes one template out of a component class and the text of a file: first the objects and components that
// the text names, then the parts that authored fields still need, at last all values.
class TemplateBuilder {
 public:
  // `name` stands for the file in messages.
  TemplateBuilder(std::string name, const std::function<void(SceneObject&)>& arrange)
      : _name(std::move(name)), _arrange(arrange) {}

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
  };
  // A part that a component looks for among the objects below it.
  struct Part {
    Component* component;
    const AuthoredField* field;
    std::string name;
    SceneObject* object = nullptr;
  };

  // ---- what the text names
  void ReadObject(SceneObject& object, JsonReader& in);
  void ReadComponent(SceneObject& object, std::string_view className, JsonReader& in);

  // ---- what authored fields need
  void Complete(SceneObject& object, bool arrange);
  std::vector<Part> PartsOf(SceneObject& object);
  void FindParts(SceneObject& object, std::vector<Part>& parts);
  void MakePart(SceneObject& holder, Part& part);
  void Equip(Part& part);
  static void FillFields(const std::vector<Part>& parts);
  const Value* GivenFor(const Component& component, const AuthoredField& field) const;

  // ---- values
  void Apply(Value& value);
  static void ApplyToObject(SceneObject& object, std::string_view key, JsonReader& in);

  // Logs what goes wrong inside and carries on.
  template <class Function>
  void Reporting(const Function& function);

  std::string _name;
  const std::function<void(SceneObject&)>& _arrange;
  std::vector<Value> _values;
  std::vector<SceneObject*> _laidOutByText;  // with all below them
};

}  // namespace engine
