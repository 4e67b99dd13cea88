#pragma once

#include <vector>

#include "platform/data/Value.h"

namespace platform {

// Named values in their order, as plain objects and mixed arrays carry them.
class AmfMembers {
public:
    std::vector<std::pair<QString, Value>> members;

    Value member(const QString &name) const; // absent when there is none
    void setMember(const QString &name, const Value &value);
};

// A plain object: anonymous, or of a class that we have no type for.
class AmfObject : public virtual Object, public AmfMembers {
public:
    explicit AmfObject(const QString &className = {})
        : className(className) {}
    QString className;
};

// A plain array. Lists of records travel as ListCollection instead.
class AmfArray : public virtual Object, public AmfMembers {
public:
    explicit AmfArray(std::vector<Value> items = {})
        : items(std::move(items)) {}
    std::vector<Value> items;
};

} // namespace platform
