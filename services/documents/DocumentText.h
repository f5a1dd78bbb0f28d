#pragma once

#include "services/documents/DocumentStore.h"

#include <string_view>

// Documents as JSON. What a document may not hold throws, and names the field.
std::string WriteDocument(const DocumentFields& fields);
DocumentFields ReadDocument(std::string_view text);
