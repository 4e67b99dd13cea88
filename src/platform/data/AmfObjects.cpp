/*
 * Searches the members from the front by name, so where a name occurs twice the first one is read
 * and replaced, in its place.
 */
#include "platform/data/AmfObjects.h"

namespace platform {

Value AmfMembers::member(const QString &name) const {
    for (const auto &[key, value] : members)
        if (key == name) return value;
    return {};
}

void AmfMembers::setMember(const QString &name, const Value &value) {
    for (auto &[key, present] : members)
        if (key == name) {
            present = value;
            return;
        }
    members.emplace_back(name, value);
}

} // namespace platform
