#pragma once

#include <memory>
#include <typeinfo>

#include "libs/base/Records.h"

namespace payloads {

// Holds a record of any type, or nothing. When it is read from JSON, it first stores only the text. ReadAs
// then converts the text to a record. The record can't be changed, only replaced, so copies can share it.
//
//   customer.target = RKCustomerData::SellerTarget{.item = product};
//   if (auto* target = customer.target.As<RKCustomerData::SellerTarget>()) …
class AnyRecord {
 public:
  AnyRecord() = default;
  template <Record T>
  AnyRecord(T record) : _record(new T(std::move(record))), _type(&typeid(T)), _codec(&CodecOf<T>()) {}

  bool isNull() const { return !_record && _unread.empty(); }
  // Returns the record if its type is exactly T, otherwise null.
  template <class T>
  const T* As() const {
    return _record && *_type == typeid(T) ? static_cast<const T*>(_record.get()) : nullptr;
  }
  // If this object holds JSON text, converts it to a T. Raises a JsonError if the text doesn't fit.
  template <Record T>
  void ReadAs() {
    if (!_unread.empty()) *this = FromJson<T>(_unread);
  }

  static const Codec codec;

 private:
  static void Read(const Codec&, void* value, JsonReader& in, const JsonStyle&);
  static void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle& style);

  std::string _unread;
  std::shared_ptr<const void> _record;
  const std::type_info* _type = nullptr;
  const Codec* _codec = nullptr;
};

}  // namespace payloads

template <>
struct base::detail::CodecFor<payloads::AnyRecord> {
  static const Codec& Get() { return payloads::AnyRecord::codec; }
};
