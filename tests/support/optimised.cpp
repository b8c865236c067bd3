// If many files contain the same function of a template, the linker keeps the first copy. This file is
// optimised and linked first, so all other files use its fast copies.
#include <string>
#include <string_view>
#include <vector>

template class std::basic_string<char>;
template class std::basic_string_view<char>;
template class std::vector<std::string>;
