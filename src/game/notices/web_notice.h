#pragma once
#include <string>

// The words of a page: headings in colour, a line for each block. What a browser would run or load is left out.
std::string words_on_page(const std::string& html);
