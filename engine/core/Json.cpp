/*
 * Writes values as JSON and reads them back, led by FieldType descriptions rather than by code for
 * each class. Writer and Read both branch on the kind of a type and call themselves for its
 * elements; for a record they hand a sink to its fields function, which comes back through Take.
 * Reading parses the whole text first and then lays it over the value, with a chain of Place
 * objects that names the spot when something does not fit. Refusals travel as exceptions up to
 * ReadText, which turns them into false and, if wanted, a message.
 */
#include "engine/core/Json.h"

#include "engine/core/JsonOfNewerVersion.h"
#include "engine/core/ToNumber.h"

#include <algorithm>
#include <boost/json.hpp>
#include <charconv>
#include <cstring>

namespace json = boost::json;

namespace {

int64_t IntegerAt(const void* at, const FieldType& type)
{
    switch (type.size) {
    case 1:
        return type.isSigned ? *static_cast<const int8_t*>(at) : *static_cast<const uint8_t*>(at);
    case 2:
        return type.isSigned ? *static_cast<const int16_t*>(at) : *static_cast<const uint16_t*>(at);
    // The cast makes the result int64_t. int32_t and uint32_t alone would meet in uint32_t, and -1
    // would come out as 4294967295.
    case 4:
        return type.isSigned ? *static_cast<const int32_t*>(at)
                             : static_cast<int64_t>(*static_cast<const uint32_t*>(at));
    default:
        return *static_cast<const int64_t*>(at);
    }
}

// --- Writing: straight into the text, because saves share a few milliseconds of a frame.

class Writer : FieldSink {
public:
    explicit Writer(bool isPretty) : isPretty(isPretty) { out.reserve(1024); }

    void Write(const void* at, const FieldType& type);
    std::string out;

private:
    // Called back by the fields function of a record, with names and fields in the same order.
    // Opaque and Ref members are left out here; the null that Write has for them appears where one
    // is an element or the whole value.
    void Take(const ClassInfo& info, const FieldValue* fields, size_t count) override
    {
        const std::vector<std::string>& names = info.FieldNames();
        for (size_t i = 0; i < count; ++i)
            if (fields[i].type->kind != FieldKind::Opaque && fields[i].type->kind != FieldKind::Ref) {
                WriteName(names[i]);
                Write(fields[i].at, *fields[i].type);
            }
    }

    void Open(char bracket)
    {
        out += bracket;
        ++depth;
        isEmpty = true;
    }
    void Separate()
    {
        // One flag does for all depths, because Close clears it: after the inner list of [[],1]
        // the outer one is known to hold something, and the comma comes.
        if (!std::exchange(isEmpty, false))
            out += ',';
        BreakLine();
    }
    void Close(char bracket)
    {
        // Stepping out first puts the bracket in line with the entry it belongs to. What is empty
        // stays [] or {} even when pretty.
        --depth;
        if (!std::exchange(isEmpty, false))
            BreakLine();
        out += bracket;
    }
    void BreakLine()
    {
        if (isPretty)
            out.append("\n").append(static_cast<size_t>(depth) * 2, ' ');
    }
    void WriteName(std::string_view name)
    {
        Separate();
        WriteText(name);
        out += isPretty ? ": " : ":";
    }

    void WriteText(std::string_view text);
    void WriteReal(double number);
    void WriteKey(const void* key, const FieldType& type);

    bool isPretty;
    int depth = 0;
    bool isEmpty = true; // nothing stands yet in what was opened last
};

void Writer::WriteText(std::string_view text)
{
    out += '"';
    for (char c : text)
        if (c == '"' || c == '\\')
            out.append({'\\', c});
        else if (static_cast<unsigned char>(c) >= ' ')
            out += c;
        else if (const char* letter = std::strchr("\nn\tt\rr\bb\ff", c); letter && c)
            out.append({'\\', letter[1]});
        else
            out.append("\\u00").append({"01"[c >> 4], "0123456789abcdef"[c & 15]});
    out += '"';
}

// The fewest digits that read back the same: 0.1f stays 0.1 in a save.
void Writer::WriteReal(double number)
{
    char text[32];
    auto single = static_cast<float>(number);
    auto end = static_cast<double>(single) == number ? std::to_chars(text, text + sizeof text, single).ptr
                                                     : std::to_chars(text, text + sizeof text, number).ptr;
    std::string_view digits(text, static_cast<size_t>(end - text));
    // JSON knows no infinity and no NaN. The letters of null also keep the test below from adding
    // .0, as does the e of 1e+20, while 3 becomes 3.0.
    if (!std::isfinite(number))
        digits = "null";
    out += digits;
    if (digits.find_first_not_of("-0123456789") == digits.npos)
        out += ".0"; // says that it is no whole number, whoever reads it next
}

// Names in JSON are texts, so the number 12 becomes "12", which ToInteger can read again. An
// enumerator is written by name here, though Write gives it as a number elsewhere.
void Writer::WriteKey(const void* key, const FieldType& type)
{
    if (type.kind == FieldKind::Text)
        WriteName(*static_cast<const std::string*>(key));
    else if (type.kind == FieldKind::Enum)
        WriteName(type.names().NameOf(IntegerAt(key, type)));
    else
        WriteName(std::to_string(IntegerAt(key, type)));
}

void Writer::Write(const void* at, const FieldType& type)
{
    // The callbacks below capture nothing; they get writer and type back through their void
    // pointer.
    struct Member {
        Writer& writer;
        const FieldType& type;
    } member{*this, type};

    switch (type.kind) {
    case FieldKind::Bool:
        out += *static_cast<const bool*>(at) ? "true" : "false";
        break;
    case FieldKind::Int:
    case FieldKind::Enum:
        out += std::to_string(IntegerAt(at, type));
        break;
    case FieldKind::Real:
        WriteReal(type.size == 4 ? static_cast<double>(*static_cast<const float*>(at))
                                 : *static_cast<const double*>(at));
        break;
    case FieldKind::Text:
        WriteText(*static_cast<const std::string*>(at));
        break;
    case FieldKind::Written:
        WriteText(type.write(at));
        break;
    case FieldKind::List:
        Open('[');
        for (size_t i = 0, count = type.count(at); i < count; ++i) {
            Separate();
            Write(type.at(const_cast<void*>(at), i), *type.element);
        }
        Close(']');
        break;
    case FieldKind::Set:
        Open('[');
        type.each(at, &member, [](void* given, const void* key, const void*) {
            auto& [writer, type] = *static_cast<Member*>(given);
            writer.Separate();
            writer.Write(key, *type.key);
        });
        Close(']');
        break;
    case FieldKind::Map:
        Open('{');
        type.each(at, &member, [](void* given, const void* key, const void* value) {
            auto& [writer, type] = *static_cast<Member*>(given);
            writer.WriteKey(key, *type.key);
            writer.Write(value, *type.element);
        });
        Close('}');
        break;
    case FieldKind::Record:
        Open('{');
        type.record().fields(const_cast<void*>(at), *this);
        Close('}');
        break;
    case FieldKind::Ref:
    case FieldKind::Opaque:
        out += "null";
        break;
    }
}

// --- Reading

// Of an enumeration: a newer version may know it.
struct UnknownName : std::invalid_argument {
    using invalid_argument::invalid_argument;
};

// Where in the text a value stands: only put into words when it does not fit.
struct Place {
    // The Place of the enclosing value lives on the stack of the calling function, so a Place must
    // not be kept.
    const Place* outer = nullptr;
    std::string_view name;
    size_t index = 0;
    bool passesUnknownNames = false; // as the outermost one says

    bool PassesUnknownNames() const { return outer ? outer->PassesUnknownNames() : passesUnknownNames; }
    std::string ToText() const
    {
        // Built from the outside in: the outermost one adds nothing, then players, [2] and name
        // make players[2].name.
        std::string before = outer ? outer->ToText() : "";
        if (name.empty())
            return outer ? before + "[" + std::to_string(index) + "]" : before;
        return before + (before.empty() ? "" : ".") + std::string(name);
    }
    template <class Error = std::invalid_argument> [[noreturn]] void Refuse(const std::string& expected) const
    {
        std::string place = ToText();
        throw Error((place.empty() ? "the text" : place) + " should be " + expected);
    }
};

void Read(void* at, const FieldType& type, const json::value& value, const Place& place);

// Runs one entry of a map or set. Where the outermost Place allows it, an unknown name ends only
// this entry and the next one is read; other refusals pass through.
void ReadEntry(const Place& place, const auto& read)
{
    try {
        read();
    } catch (const UnknownName&) {
        if (!place.PassesUnknownNames())
            throw;
    }
}

struct ReadingSink : FieldSink {
    const json::object& object;
    const Place& place;

    ReadingSink(const json::object& object, const Place& place) : object(object), place(place) {}

    // Asks the text for each field and not the other way round: a field that the text lacks keeps
    // its value, and members that no field asks for are ignored.
    void Take(const ClassInfo& info, const FieldValue* fields, size_t count) override
    {
        const std::vector<std::string>& names = info.FieldNames();
        for (size_t i = 0; i < count; ++i)
            if (const json::value* member = object.if_contains(names[i]))
                Read(fields[i].at, *fields[i].type, *member, {&place, names[i]});
    }
};

void SetInteger(void* at, const FieldType& type, int64_t value, const Place& place)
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
    // The store cuts the value to size, and reading it back with the right sign shows whether it
    // survived: 200 suits uint8_t but comes back from int8_t as -56, and 300 comes back from
    // uint8_t as 44. The field has already changed when this refuses.
    if (IntegerAt(at, type) != value)
        place.Refuse("a number that fits");
}

int64_t ToInteger(const json::value& value, const Place& place)
{
    if (value.is_int64())
        return value.get_int64();
    if (value.is_uint64())
        return static_cast<int64_t>(value.get_uint64());
    const double* real = value.if_double();
    // Takes 3.0 and refuses 3.5. The bound stays below the largest int64_t, about 9.22e18, so the
    // cast is defined.
    if (real && *real == std::floor(*real) && std::abs(*real) < 9e18)
        return static_cast<int64_t>(*real);
    // Keys of maps arrive as texts, even when they are numbers.
    if (const json::string* text = value.if_string())
        if (const std::optional<int64_t> number = ToNumber<int64_t>(*text))
            return *number;
    place.Refuse("a whole number");
}

int64_t ToEnumerator(const FieldType& type, const json::value& value, const Place& place)
{
    // A number is taken without asking the names; this is how Write leaves enumerators that are
    // not keys.
    if (!value.is_string())
        return ToInteger(value, place);
    std::optional<long> number = type.names().ValueOf(value.get_string());
    if (!number)
        place.Refuse<UnknownName>(std::string("one of the names of ") + type.names().name);
    return *number;
}

// Adds a member to a set, or a key to a map, whose value it returns.
void* Insert(void* at, const FieldType& type, const json::value& key, const Place& place)
{
    std::string text;
    int64_t number = 0;
    // One of the two holds the key until insert has taken it. Besides texts, only keys of up to
    // eight bytes such as whole numbers and enumerators have room here; a smaller one fills the
    // first bytes of number, and insert gets that same address.
    void* made = type.key->kind == FieldKind::Text ? static_cast<void*>(&text) : &number;
    Read(made, *type.key, key, place);
    return type.insert(at, made);
}

// What is stored is laid over what is there: entries that the text lacks stay.
void ReadMap(void* at, const FieldType& type, const json::value& value, const Place& place)
{
    if (!value.is_object())
        place.Refuse("an object");
    for (const json::key_value_pair& member : value.get_object()) {
        Place inner{&place, member.key()};
        ReadEntry(place, [&] {
            // Insert runs before the outer Read, as its result is the place that the value is read
            // into. The key is wrapped as a JSON string so that the same Read can turn it into a
            // number or an enumerator.
            Read(Insert(at, type, json::string(member.key()), inner), *type.element, member.value(), inner);
        });
    }
}

void ReadList(void* at, const FieldType& type, const json::value& value, const Place& place)
{
    if (!value.is_array())
        place.Refuse("a list");
    const json::array& array = value.get_array();
    // Emptying first gives a list new elements, so that fields missing in the text do not show
    // what an old element held. A set gets no second resize, as its members come through Insert.
    type.resize(at, 0);
    if (type.kind == FieldKind::List)
        type.resize(at, array.size());
    // A list element has its slot already and cannot be left out, so an unknown name in it is not
    // caught here, unlike one in a set.
    for (size_t i = 0; i < array.size(); ++i)
        if (type.kind == FieldKind::List)
            Read(type.at(at, i), *type.element, array[i], {&place, {}, i});
        else
            ReadEntry(place, [&] { Insert(at, type, array[i], {&place, {}, i}); });
}

void ReadNull(void* at, const FieldType& type)
{
    if (type.kind == FieldKind::Text)
        static_cast<std::string*>(at)->clear();
    else if (type.resize)
        type.resize(at, 0);
}

void Read(void* at, const FieldType& type, const json::value& value, const Place& place)
{
    // Comes before the kinds, so null is never refused: texts and types with resize are emptied,
    // and others stay as they were.
    if (value.is_null())
        return ReadNull(at, type);
    switch (type.kind) {
    case FieldKind::Bool:
        if (!value.is_bool())
            place.Refuse("true or false");
        *static_cast<bool*>(at) = value.get_bool();
        break;
    case FieldKind::Int:
        SetInteger(at, type, ToInteger(value, place), place);
        break;
    case FieldKind::Enum:
        SetInteger(at, type, ToEnumerator(type, value, place), place);
        break;
    case FieldKind::Real:
        if (!value.is_number())
            place.Refuse("a number");
        if (type.size == 4)
            *static_cast<float*>(at) = value.to_number<float>();
        else
            *static_cast<double*>(at) = value.to_number<double>();
        break;
    case FieldKind::Text:
        if (!value.is_string())
            place.Refuse("a text");
        static_cast<std::string*>(at)->assign(value.get_string().data(), value.get_string().size());
        break;
    case FieldKind::Written:
        if (!value.is_string() || !type.read(at, value.get_string()))
            place.Refuse("a text that can be read");
        break;
    case FieldKind::Map:
        ReadMap(at, type, value, place);
        break;
    case FieldKind::List:
    case FieldKind::Set:
        ReadList(at, type, value, place);
        break;
    case FieldKind::Record: {
        if (!value.is_object())
            place.Refuse("an object");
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
    Writer writer(isPretty);
    writer.Write(value.at, *value.type);
    // A member is not moved by return on its own; without std::move the text would be copied.
    return std::move(writer.out);
}

namespace {

// "line 4: syntax error"
std::string SyntaxErrorOf(std::string_view text)
{
    boost::system::error_code error;
    json::parser parser;
    const size_t end = parser.write_some(text.data(), text.size(), error);
    return "line " + std::to_string(1 + std::count(text.begin(), text.begin() + static_cast<ptrdiff_t>(end), '\n')) +
           ": " + (error ? error.message() : "something follows the end");
}

bool ReadText(const FieldValue& value, std::string_view text, const Place& all, std::string* error)
{
    try {
        json::monotonic_resource memory;
        json::parse_options options;
        options.allow_invalid_utf8 = true; // a name that was cut off must not cost the whole record
        // The text is parsed to its end before Read begins, so a syntax error leaves the value
        // untouched. A refusal later on does not undo the fields already read.
        Read(value.at, *value.type, json::parse(json::string_view(text.data(), text.size()), &memory, options), all);
        return true;
    } catch (const boost::system::system_error&) {
        // system_error is a std::exception as well, so its catch has to stand first.
        if (error)
            *error = SyntaxErrorOf(text);
        return false;
    } catch (const std::exception& problem) {
        if (error)
            *error = problem.what();
        return false;
    }
}

} // namespace

bool ReadJson(const FieldValue& value, std::string_view text, std::string* error)
{
    return ReadText(value, text, {}, error);
}

// An unknown name costs no more than the nearest map or set entry round it; one outside any such
// entry still makes the whole reading fail.
bool ReadKnownNames(const FieldValue& value, std::string_view text)
{
    return ReadText(value, text, {.passesUnknownNames = true}, nullptr);
}
