#pragma once

#include <string>
#include <vector>

// A test case fails when an exception is logged. During the lifetime of an ExpectErrors, exceptions that
// contain its text are allowed:
//
//   ExpectErrors expected("no place in the bag");
class ExpectErrors {
 public:
  explicit ExpectErrors(std::string part) { parts.push_back(std::move(part)); }
  ~ExpectErrors() { parts.pop_back(); }
  ExpectErrors(const ExpectErrors&) = delete;
  ExpectErrors& operator=(const ExpectErrors&) = delete;

  inline static std::vector<std::string> parts;
};
