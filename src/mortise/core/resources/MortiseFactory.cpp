/*
 * Keeps which class stands for a type or for a name, in two separate tables, and makes objects
 * from them. Something registered by type is not found by id, nor the other way round.
 */
#include "mortise/core/resources/MortiseFactory.h"

namespace mortise {

MortiseFactory &MortiseFactory::getInstance() {
    static auto *instance = new MortiseFactory;
    return *instance;
}

ClassHandle MortiseFactory::getClass(TypeKey type) const {
    // Searching, unlike indexing, adds no entry for an unknown type.
    const auto found = m_byType.find(type);
    return found == m_byType.end() ? ClassHandle() : found->second;
}

void MortiseFactory::setClass(TypeKey type, const ClassHandle &implementation) {
    // A later registration replaces the earlier one.
    m_byType.insert_or_assign(type, implementation);
}

void MortiseFactory::deleteClass(TypeKey type) { m_byType.erase(type); }

ClassHandle MortiseFactory::getClassById(const QString &id) const { return m_byId.value(id); }

void MortiseFactory::setClassById(const QString &id, const ClassHandle &implementation) {
    m_byId.insert(id, implementation);
}

void MortiseFactory::deleteId(const QString &id) { m_byId.remove(id); }

// An empty handle, as for an unknown key, gives an empty Ref.
static Ref<Object> instanceOf(const ClassHandle &handle) { return handle ? handle.make() : Ref<Object>(); }

Ref<Object> MortiseFactory::getImplementation(TypeKey type) const { return instanceOf(getClass(type)); }

Ref<Object> MortiseFactory::getImplementationById(const QString &id) const {
    return instanceOf(getClassById(id));
}

void MortiseFactory::dispose() {
    m_byType.clear();
    m_byId.clear();
}

} // namespace mortise
