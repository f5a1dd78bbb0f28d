/*
 * Finds out once for each class where its fields lie, and reaches them from then on by their
 * distance from a component's start. Measure takes the distances from the first component it
 * meets, Of remembers them by class, and In applies them to another component. NameOfReference
 * goes the other way, from an address to the field that lies there.
 */
#include "engine/scene/ComponentField.h"

#include "engine/scene/Component.h"

#include <unordered_map>

namespace {

// A dynamic_cast to void* gives the start of the whole object, wherever its Component part lies in
// it.
std::byte* StartOf(Component& component)
{
    return static_cast<std::byte*>(dynamic_cast<void*>(&component));
}

// A class says where its fields are only for an object of it. The first one speaks for all.
std::vector<ComponentField> Measure(Component& component)
{
    struct Sink : FieldSink {
        std::byte* start;
        std::vector<ComponentField> fields;

        void Take(const ClassInfo& info, const FieldValue* values, size_t count) override
        {
            const std::vector<std::string>& names = info.FieldNames();
            for (size_t i = 0; i < count; ++i) {
                // A component at 1000 with a field at 1040 gives 40, and In then finds the field
                // of one at 2000 at 2040.
                auto offset = static_cast<size_t>(static_cast<std::byte*>(values[i].at) - start);
                fields.emplace_back(names[i], *values[i].type, offset);
            }
        }
    } sink;
    sink.start = StartOf(component);
    component.Type().info().fields(sink.start, sink);
    return std::move(sink.fields);
}

} // namespace

const std::vector<ComponentField>& ComponentField::Of(Component& component)
{
    static std::unordered_map<const ComponentClass*, std::vector<ComponentField>> known;
    auto found = known.find(&component.Type());
    // An unordered_map leaves its elements in place when it grows, so references handed out
    // earlier stay valid.
    return found != known.end() ? found->second : known.emplace(&component.Type(), Measure(component)).first->second;
}

FieldValue ComponentField::In(Component& component) const
{
    FieldValue value;
    value.at = StartOf(component) + offset;
    value.type = type;
    return value;
}

namespace {

std::string NameOfReference(const void* reference)
{
    // Compares the address with each field of each living component. Only the field itself is
    // compared, not the elements of a list.
    for (Object* object : Object::AllLiving())
        if (auto* component = dynamic_cast<Component*>(object))
            for (const ComponentField& field : ComponentField::Of(*component))
                if (field.In(*component).at == reference)
                    return std::string(component->Type().info().name) + "." + std::string(field.Name());
    return "";
}

const bool isNaming = (Object::NameOfReference = &NameOfReference, true);

} // namespace
