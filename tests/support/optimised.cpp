// Of a template's function that many files have compiled the linker keeps the first copy. This file is
// optimised and comes first, so the files that aren't get these for nothing.
#include <string>
#include <string_view>
#include <vector>

template class std::basic_string<char>;
template class std::basic_string_view<char>;
template class std::vector<std::string>;
