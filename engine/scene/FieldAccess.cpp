/*
 * Lists the fields of a component and sets a field from text. FieldsOf has the class report its
 * fields into a sink, which pairs each value with its name. SetFromText chooses by the kind of the
 * field, and SetList calls it again for each element, so a list can hold whatever kinds it can
 * read. A result of false means that the text did not fit.
 */
#include "engine/scene/FieldAccess.h"

#include "engine/scene/Component.h"

#include <charconv>

namespace {

template <class T> bool ReadNumber(std::string_view text, T& number)
{
    // The number has to reach the end of the text: "12" is read, "12px" and an empty text are
    // refused.
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

template <class T> bool SetNumber(void* at, std::string_view text)
{
    return ReadNumber(text, *static_cast<T*>(at));
}

bool SetInteger(void* at, int size, long value)
{
    if (size == 4)
        *static_cast<int*>(at) = static_cast<int>(value);
    else if (size == 8)
        *static_cast<long*>(at) = value;
    else if (size == 1)
        *static_cast<signed char*>(at) = static_cast<signed char>(value);
    // A size that is not among these leaves the field untouched and counts as a failure.
    return size == 4 || size == 8 || size == 1;
}

// Between commas, or between spaces where there are none.
bool SetList(const FieldValue& field, std::string_view text)
{
    char separator = text.find(',') == text.npos ? ' ' : ',';
    std::vector<std::string_view> parts;
    // "1, 2,,3" becomes "1", "2" and "3": spaces before a part are dropped, and empty parts are
    // left out. An empty text makes an empty list.
    while (!text.empty()) {
        size_t end = std::min(text.find(separator), text.size());
        std::string_view part = text.substr(0, end);
        part.remove_prefix(std::min(part.size(), part.find_first_not_of(' ')));
        if (!part.empty())
            parts.push_back(part);
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    field.type->resize(field.at, parts.size());
    for (size_t i = 0; i < parts.size(); ++i) {
        FieldValue element;
        element.at = field.type->at(field.at, i);
        element.type = field.type->element;
        // The first part that does not fit ends it; the list has its new length by then, and the
        // elements before keep their new values.
        if (!SetFromText(element, parts[i]))
            return false;
    }
    return true;
}

} // namespace

std::vector<NamedField> FieldsOf(Component& component)
{
    struct Sink : FieldSink {
        std::vector<NamedField> all;
        void Take(const ClassInfo& info, const FieldValue* fields, size_t count) override
        {
            const std::vector<std::string>& names = info.FieldNames();
            for (size_t i = 0; i < count; ++i)
                all.push_back({&names[i], fields[i]});
        }
    } sink;
    // Fields are found from the start of the whole object, which dynamic_cast to void* gives. The
    // addresses taken here hold only as long as the component lives.
    component.Type().info().fields(dynamic_cast<void*>(&component), sink);
    return std::move(sink.all);
}

bool SetFromText(const FieldValue& field, std::string_view text)
{
    switch (field.type->kind) {
    case FieldKind::Bool:
        *static_cast<bool*>(field.at) = text == "true" || text == "yes" || text == "1";
        return text == "true" || text == "yes" || text == "1" || text == "false" || text == "no" || text == "0";
    case FieldKind::Int: {
        // Read into a local number first, so that text which is no number leaves the field as it
        // was.
        long value = 0;
        return ReadNumber(text, value) && SetInteger(field.at, field.type->size, value);
    }
    case FieldKind::Real:
        return field.type->size == 4 ? SetNumber<float>(field.at, text) : SetNumber<double>(field.at, text);
    case FieldKind::Text:
        static_cast<std::string*>(field.at)->assign(text);
        return true;
    case FieldKind::Enum: {
        std::optional<long> value = field.type->names().ValueOf(text);
        return value && SetInteger(field.at, field.type->size, *value);
    }
    case FieldKind::Written:
        return field.type->read(field.at, text);
    case FieldKind::List:
        return SetList(field, text);
    // References end up here too: text alone does not set them.
    default:
        return false;
    }
}
