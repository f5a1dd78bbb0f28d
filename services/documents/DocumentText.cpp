/*
 * Turns a document's fields into JSON text and back. Writing checks each value as it goes and
 * throws for what a document cannot hold; reading goes by the JSON kind, so whole numbers and
 * fractions stay apart.
 */
#include "services/documents/DocumentText.h"

#include <boost/json.hpp>
#include <stdexcept>

namespace json = boost::json;

namespace {

json::value Write(const std::string& name, const Value& value, bool isInner)
{
    if (value.IsEmpty())
        return nullptr;
    if (value.Is<bool>())
        return value.As<bool>();
    if (value.IsWhole())
        return value.As<int64_t>();
    if (value.Is<double>())
        return value.As<double>();
    if (value.Is<std::string>())
        return json::string(value.As<std::string>());
    // A map inside a map is refused: {a: {b: {c: 1}}} fails at a.b, because the fields of a are
    // written with isInner set.
    if (!value.Is<DocumentFields>() || isInner)
        throw std::invalid_argument("a document cannot hold what is in its field " + name);
    json::object map;
    for (const auto& [key, inner] : value.As<DocumentFields>())
        map[key] = Write(name + "." + key, inner, true);
    return map;
}

DocumentFields Read(const json::object& object)
{
    DocumentFields fields;
    for (const auto& [name, value] : object) {
        // The entry is made first, so a JSON null leaves a field that exists and is empty.
        Value& field = fields[name];
        if (value.is_bool())
            field = value.get_bool();
        else if (value.is_double())
            field = value.get_double();
        else if (value.is_number())
            field = value.to_number<int64_t>();
        else if (value.is_string())
            field = std::string(value.get_string());
        else if (value.is_object())
            field = Read(value.get_object());
    }
    return fields;
}

} // namespace

std::string WriteDocument(const DocumentFields& fields)
{
    json::object object;
    for (const auto& [name, value] : fields)
        object[name] = Write(name, value, false);
    return json::serialize(object);
}

DocumentFields ReadDocument(std::string_view text)
{
    // Both steps can throw: parse for text that is not JSON, as_object for JSON that is no object.
    return Read(json::parse({text.data(), text.size()}).as_object());
}
