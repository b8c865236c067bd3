/*
 * Learns where the authored fields of a class lie by constructing one component of it and noting
 * the fields that announce themselves. Make does this for the first component, and fields() forces
 * it when none was made yet. CastTo caches the distance to a base or interface per class in a
 * similar way.
 */
#include "engine/scene/ComponentClass.h"

#include <climits>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace engine {

detail::FieldNotes* detail::FieldNotes::current = nullptr;

void detail::FieldNotes::Add(const void* member, std::string_view name, AuthoredField field) {
  // A name of underscores alone becomes empty: min stops at its size, and below, npos + 1 gives 0.
  name.remove_prefix(std::min(name.find_first_not_of('_'), name.size()));
  name = name.substr(0, name.find_last_not_of('_') + 1);
  field.name = name;
  members.push_back(static_cast<const char*>(member));
  fields.push_back(std::move(field));
}

// Makes a component of this class. While the first one is constructed, `notes` collects the authored fields.
Component* ComponentClass::Make() const {
  if (!_make) throw InvalidOperationError(Format("{0} is abstract: none can be made", _name));
  Component* component = nullptr;
  if (_fieldsKnown) {
    component = _make();
  } else {
    detail::FieldNotes notes;
    // The constructor may itself make the first component of another class, so the outer collector
    // is put back afterwards, also after an error, because `notes` is local.
    detail::FieldNotes* outer = std::exchange(detail::FieldNotes::current, &notes);
    try {
      component = _make();
    } catch (...) {
      detail::FieldNotes::current = outer;
      throw;
    }
    detail::FieldNotes::current = outer;
    auto* address = reinterpret_cast<const char*>(component);
    _start = static_cast<const char*>(dynamic_cast<void*>(component)) - address;
    for (size_t i = 0; i < notes.fields.size(); ++i) {
      ptrdiff_t offset = notes.members[i] - address;
      // With _start 0 and _size 64, an offset of 40 is kept and one of 72 is skipped.
      if (offset < _start || offset >= _start + ptrdiff_t(_size))
        continue;  // the field belongs to another object that the constructor made
      notes.fields[i].offset = int32_t(offset);
      _fields.push_back(std::move(notes.fields[i]));
    }
    _fieldsKnown = true;
  }
  component->_class = this;
  return component;
}

std::span<char> ComponentClass::MemoryOf(const Component& component) const {
  return {reinterpret_cast<char*>(const_cast<Component*>(&component)) + _start, _size};
}

const std::vector<AuthoredField>& ComponentClass::fields() const {
  // The component made here serves only to fill _fields. An abstract class can't be made, so its
  // list stays empty.
  if (!_fieldsKnown && _make) delete Make();
  return _fields;
}

CastTo::CastTo(void* (*cast)(Component*)) : _cast(cast) {
  static uint32_t count = 0;
  _number = count++;
}

void* CastTo::operator()(Component& component) const {
  // The offset of a T is the same in all components of a class.
  constexpr int32_t unknown = INT32_MIN, none = INT32_MIN + 1;
  std::vector<int32_t>& known = component._class->_casts;
  if (_number >= known.size()) known.resize(_number + 1, unknown);
  auto* start = reinterpret_cast<char*>(&component);
  int32_t& distance = known[_number];
  if (distance == unknown) {
    auto* found = static_cast<char*>(_cast(&component));
    // A failed cast is remembered as `none`, so it isn't tried again either.
    distance = found ? int32_t(found - start) : none;
  }
  return distance == none ? nullptr : start + distance;
}

}  // namespace engine
