// The name of a class as its source has it, without its namespaces.
#pragma once
#include <string>
#include <typeinfo>

std::string className(const std::type_info& type);
