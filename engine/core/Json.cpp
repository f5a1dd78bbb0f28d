#include "engine/core/Json.h"

#include <boost/json.hpp>
#include <charconv>

namespace json = boost::json;

namespace {

// --- Writing

json::value Write(const void* at, const FieldType& type);

struct WritingSink : FieldSink {
    json::object object;

    void Take(const ClassInfo& info, const FieldValue* fields, size_t count) override
    {
        const std::vector<std::string>& names = info.FieldNames();
        for (size_t i = 0; i < count; ++i)
            if (fields[i].type->kind != FieldKind::Opaque && fields[i].type->kind != FieldKind::Ref)
                object[names[i]] = Write(fields[i].at, *fields[i].type);
    }
};

int64_t ReadInteger(const void* at, const FieldType& type)
{
    switch (type.size) {
    case 1:
        return type.isSigned ? *static_cast<const int8_t*>(at) : *static_cast<const uint8_t*>(at);
    case 2:
        return type.isSigned ? *static_cast<const int16_t*>(at) : *static_cast<const uint16_t*>(at);
    case 4:
        return type.isSigned ? *static_cast<const int32_t*>(at)
                             : static_cast<int64_t>(*static_cast<const uint32_t*>(at));
    default:
        return *static_cast<const int64_t*>(at);
    }
}

std::string KeyText(const void* key, const FieldType& type)
{
    switch (type.kind) {
    case FieldKind::Text:
        return *static_cast<const std::string*>(key);
    case FieldKind::Enum:
        return type.names().NameOf(ReadInteger(key, type));
    case FieldKind::Written:
        return type.write(key);
    default:
        return std::to_string(ReadInteger(key, type));
    }
}

json::value WriteMap(const void* at, const FieldType& type)
{
    struct Context {
        const FieldType& type;
        json::object object;
    } context{type, {}};
    type.each(at, &context, [](void* given, const void* key, const void* value) {
        auto& context = *static_cast<Context*>(given);
        context.object[KeyText(key, *context.type.key)] = Write(value, *context.type.element);
    });
    return std::move(context.object);
}

json::value Write(const void* at, const FieldType& type)
{
    switch (type.kind) {
    case FieldKind::Bool:
        return *static_cast<const bool*>(at);
    case FieldKind::Int:
    case FieldKind::Enum:
        return ReadInteger(at, type);
    case FieldKind::Real:
        return type.size == 4 ? static_cast<double>(*static_cast<const float*>(at)) : *static_cast<const double*>(at);
    case FieldKind::Text:
        return json::string(*static_cast<const std::string*>(at));
    case FieldKind::Written:
        return json::string(type.write(at));
    case FieldKind::Map:
        return WriteMap(at, type);
    case FieldKind::List: {
        json::array array;
        for (size_t i = 0; i < type.count(at); ++i)
            array.push_back(Write(type.at(const_cast<void*>(at), i), *type.element));
        return array;
    }
    case FieldKind::Record: {
        WritingSink sink;
        type.record().fields(const_cast<void*>(at), sink);
        return std::move(sink.object);
    }
    case FieldKind::Ref:
    case FieldKind::Opaque:
        break;
    }
    return nullptr;
}

// Shortest digits that read back the same float: 0.1 stays 0.1 in a save.
void Print(const json::value& value, bool isPretty, int depth, std::string& out)
{
    auto breakLine = [&](int level) {
        if (isPretty)
            out.append("\n").append(static_cast<size_t>(level) * 2, ' ');
    };
    auto separate = [&, isFirst = true]() mutable {
        if (!std::exchange(isFirst, false))
            out += ',';
        breakLine(depth + 1);
    };
    if (const json::object* object = value.if_object(); object && !object->empty()) {
        out += '{';
        for (const json::key_value_pair& member : *object) {
            separate();
            out += json::serialize(member.key());
            out += isPretty ? ": " : ":";
            Print(member.value(), isPretty, depth + 1, out);
        }
        breakLine(depth);
        out += '}';
    } else if (const json::array* array = value.if_array(); array && !array->empty()) {
        out += '[';
        for (const json::value& element : *array) {
            separate();
            Print(element, isPretty, depth + 1, out);
        }
        breakLine(depth);
        out += ']';
    } else if (const double* number = value.if_double()) {
        char text[32];
        float single = static_cast<float>(*number);
        auto end = static_cast<double>(single) == *number ? std::to_chars(text, text + sizeof text, single).ptr
                                                          : std::to_chars(text, text + sizeof text, *number).ptr;
        std::string_view digits(text, static_cast<size_t>(end - text));
        if (!std::isfinite(*number))
            digits = "null";
        out += digits;
        if (digits.find_first_not_of("-0123456789") == digits.npos)
            out += ".0"; // says that it is no whole number, whoever reads it next
    } else {
        out += json::serialize(value);
    }
}

// --- Reading

void Read(void* at, const FieldType& type, const json::value& value, const std::string& place);

[[noreturn]] void Refuse(const std::string& place, const char* expected)
{
    throw std::runtime_error((place.empty() ? "the text" : place) + " should be " + expected);
}

struct ReadingSink : FieldSink {
    const json::object& object;
    const std::string& place;

    ReadingSink(const json::object& object, const std::string& place) : object(object), place(place) {}

    void Take(const ClassInfo& info, const FieldValue* fields, size_t count) override
    {
        const std::vector<std::string>& names = info.FieldNames();
        for (size_t i = 0; i < count; ++i)
            if (const json::value* member = object.if_contains(names[i]))
                Read(fields[i].at, *fields[i].type, *member, place.empty() ? names[i] : place + "." + names[i]);
    }
};

void WriteInteger(void* at, const FieldType& type, int64_t value)
{
    switch (type.size) {
    case 1:
        *static_cast<int8_t*>(at) = static_cast<int8_t>(value);
        break;
    case 2:
        *static_cast<int16_t*>(at) = static_cast<int16_t>(value);
        break;
    case 4:
        *static_cast<int32_t*>(at) = static_cast<int32_t>(value);
        break;
    default:
        *static_cast<int64_t*>(at) = value;
    }
}

int64_t ToInteger(const json::value& value, const std::string& place)
{
    if (value.is_int64())
        return value.get_int64();
    if (value.is_uint64())
        return static_cast<int64_t>(value.get_uint64());
    if (value.is_double() && value.get_double() == std::floor(value.get_double()))
        return static_cast<int64_t>(value.get_double());
    int64_t number = 0;
    if (const json::string* text = value.if_string()) {
        auto [end, error] = std::from_chars(text->data(), text->data() + text->size(), number);
        if (error == std::errc() && end == text->data() + text->size())
            return number;
    }
    Refuse(place, "a whole number");
}

void ReadEnum(void* at, const FieldType& type, const json::value& value, const std::string& place)
{
    if (!value.is_string())
        return WriteInteger(at, type, ToInteger(value, place));
    std::optional<long> number = type.names().ValueOf(value.get_string());
    if (!number)
        Refuse(place, (std::string("one of the names of ") + type.names().name).c_str());
    WriteInteger(at, type, *number);
}

void ReadKey(void* at, const FieldType& type, std::string_view text, const std::string& place)
{
    Read(at, type, json::value(json::string(text)), place);
}

void ReadMap(void* at, const FieldType& type, const json::value& value, const std::string& place)
{
    if (!value.is_object())
        Refuse(place, "an object");
    type.resize(at, 0);
    for (const json::key_value_pair& member : value.get_object()) {
        const std::string inner = place + "." + std::string(member.key());
        std::string text;
        int64_t number = 0;
        void* key = type.key->kind == FieldKind::Text ? static_cast<void*>(&text) : &number;
        ReadKey(key, *type.key, member.key(), inner);
        Read(type.insert(at, key), *type.element, member.value(), inner);
    }
}

void ReadList(void* at, const FieldType& type, const json::value& value, const std::string& place)
{
    if (!value.is_array())
        Refuse(place, "a list");
    const json::array& array = value.get_array();
    type.resize(at, 0);
    type.resize(at, array.size());
    for (size_t i = 0; i < array.size(); ++i)
        Read(type.at(at, i), *type.element, array[i], place + "[" + std::to_string(i) + "]");
}

void Read(void* at, const FieldType& type, const json::value& value, const std::string& place)
{
    if (value.is_null())
        return; // as if it were not there
    switch (type.kind) {
    case FieldKind::Bool:
        if (!value.is_bool())
            Refuse(place, "true or false");
        *static_cast<bool*>(at) = value.get_bool();
        break;
    case FieldKind::Int:
        WriteInteger(at, type, ToInteger(value, place));
        break;
    case FieldKind::Enum:
        ReadEnum(at, type, value, place);
        break;
    case FieldKind::Real: {
        if (!value.is_number())
            Refuse(place, "a number");
        auto number = value.to_number<double>();
        type.size == 4 ? void(*static_cast<float*>(at) = static_cast<float>(number))
                       : void(*static_cast<double*>(at) = number);
        break;
    }
    case FieldKind::Text:
        if (!value.is_string())
            Refuse(place, "a text");
        *static_cast<std::string*>(at) = std::string(value.get_string());
        break;
    case FieldKind::Written:
        if (!value.is_string() || !type.read(at, value.get_string()))
            Refuse(place, "a text that can be read");
        break;
    case FieldKind::Map:
        ReadMap(at, type, value, place);
        break;
    case FieldKind::List:
        ReadList(at, type, value, place);
        break;
    case FieldKind::Record: {
        if (!value.is_object())
            Refuse(place, "an object");
        ReadingSink sink(value.get_object(), place);
        type.record().fields(at, sink);
        break;
    }
    case FieldKind::Ref:
    case FieldKind::Opaque:
        break;
    }
}

} // namespace

std::string WriteJson(const FieldValue& value, bool isPretty)
{
    std::string out;
    Print(Write(value.at, *value.type), isPretty, 0, out);
    return out;
}

bool ReadJson(const FieldValue& value, std::string_view text, std::string* error)
{
    try {
        json::value parsed = json::parse(json::string_view(text.data(), text.size()));
        Read(value.at, *value.type, parsed, "");
        return true;
    } catch (const std::exception& problem) {
        if (error)
            *error = problem.what();
        return false;
    }
}
