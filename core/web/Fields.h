#pragma once

#include <string>

#include "libs/http/Uri.h"

namespace core {

// Fields of web requests, with names that the game's servers expect.
enum class FieldsType { Signature, Receipt, Transaction, Purchase, AndroidSignature, Auth };

inline void AddField(http::Pairs& fields, FieldsType key, std::string value) {
  constexpr const char* names[] = {"sig", "receipt_data", "transaction", "purchase", "purchase_sig", "AUTH"};
  fields.emplace_back(names[size_t(key)], std::move(value));
}

}  // namespace core
