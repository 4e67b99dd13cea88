#pragma once

#include <QRandomGenerator>
#include <optional>

#include "demo/server/VersionRecords.h"
#include "visit/FramedVisit.h"

// The car as the demo's own rules have it: it begins with the server's opening answer and follows each
// confirmed change. It never looks at the application's cart.
class Truth : public virtual Object {
public:
    explicit Truth(const Ref<FramedVisit> &visit) // that has started
        : m_visit(visit) {}
    void created() override;

    bool isOpen() const { return m_car.model; }
    const demo::Version &car() const { return m_car; }
    const demo::Item *item(const QString &code) const { return m_car.model->item(code); }
    demo::State stateOf(const QString &code) const { return m_states.value(code); }
    bool has(const QString &code) const; // chosen, or come with something
    QStringList chosen(const QList<demo::Kind> &kinds) const;
    QStringList impliedExtras() const; // that cost something

    // Amounts as the application writes them.
    QString total() const;
    QString sum(const QStringList &codes) const;

private:
    using Change = demo::Change (demo::Rules::*)(const QStringList &, const QStringList &) const;

    void open();
    void follow(const ConfirmedCriterionEvent &event, Change change);
    void take(const demo::Version &car);
    QString written(double amount) const;
    demo::Pricing pricing() const;

    const Ref<FramedVisit> m_visit;
    std::optional<demo::Rules> m_rules;
    demo::Version m_car;
    QHash<QString, demo::State> m_states;
    QList<List<DCriterion>> m_lists; // what was asked for together, and isn't confirmed yet
};

// A link to a car of which much was chosen.
QString linkToSomeCar(const QString &model, QRandomGenerator &random);
