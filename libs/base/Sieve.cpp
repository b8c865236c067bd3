/*
 * Salvages JSON by trial: a value that reads as a whole is kept, otherwise its items or members
 * are tried one by one and the value is rebuilt from those that pass. Each level wraps a piece in
 * a list or object with one entry and hands it outward, so the outermost reader judges even the
 * smallest piece in its usual surroundings. The latest failure stays in `_problem`, from where it
 * is reported.
 */
#include "libs/base/Sieve.h"

namespace base {

bool Sieve::Clean(Json& value, const Codec& form, const Read& read, const std::string& part, bool isInEntry) {
  if (CanRead(value, read)) return true;
  if (form.kind == Codec::Kind::optional) return Clean(value, *form.item(), read, part, isInEntry);
  const std::string inside = part.empty() ? "" : part + "/";

  if (form.kind == Codec::Kind::list && value.isArray()) {
    Json::Array kept;
    for (size_t i = 0; i < value.items().size(); ++i) {
      Json item = value[i];
      const std::string name = inside + std::to_string(i);
      // The reader sees the piece as the only item, at index 0, while `name` keeps its index in
      // the old list.
      if (Clean(item, *form.item(), [&](const Json& piece) { read(Json::Array{piece}); }, name, true)) {
        kept.push_back(std::move(item));
        continue;
      }
      Json standIn;
      const Loss loss = _lossOf(*form.item(), standIn);
      if (loss == Loss::list) return false;
      if (loss == Loss::value) kept.push_back(std::move(standIn));
      _tell(name, _problem);
    }
    value = std::move(kept);
  } else if ((form.kind == Codec::Kind::map || form.kind == Codec::Kind::record) && value.isObject()) {
    const bool isRecord = form.kind == Codec::Kind::record;
    Json::Object kept;
    for (const auto& entry : value.members()) {
      const RecordTable::Field* field = isRecord ? form.record()->Find(entry.key) : nullptr;
      if (isRecord && !field) continue;  // the record has no such field
      Json one = entry.value;
      const std::string name = inside + entry.key;
      if (Clean(
              one, isRecord ? *field->codec : *form.item(),
              [&](const Json& piece) { read(Json::Object{{entry.key, piece}}); }, name,
              isInEntry || !isRecord))
        kept.Set(entry.key, std::move(one));
      else if (isRecord && isInEntry)
        return false;
      else
        _tell(name, _problem);
    }
    value = std::move(kept);
  } else {
    return false;
  }
  // Parts that pass alone may still fail together, for example if the reader requires a member
  // that was removed.
  return CanRead(value, read);
}

bool Sieve::CanRead(const Json& value, const Read& read) {
  try {
    read(value);
    return true;
  } catch (const Error& error) {
    _problem = error.message();
    return false;
  }
}

}  // namespace base
