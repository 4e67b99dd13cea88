#pragma once

#include "random/truth/Truth.h"
#include "visit/FramedVisit.h"

// Compares all that the application holds and shows of a car with the truth, while nothing is under way.
class Inspection {
public:
    Inspection(const Ref<FramedVisit> &visit, const Ref<Truth> &truth);

    QStringList differences; // in plain words; empty when everything agrees

private:
    void seeCart();
    void seePrice();
    void seeChoices(); // the tab that counts them, and their list while it is open
    void seeCells();
    void seeLevels();
    void seeTicks();
    void seeServices();
    void seeRecap();
    void seeLeads();

    // What both have is left out.
    void compare(const QString &place, QStringList found, QStringList expected);
    void expect(const QString &place, const QString &found, const QString &expected);

    const Ref<FramedVisit> m_visit;
    const Ref<Truth> m_truth;
};
