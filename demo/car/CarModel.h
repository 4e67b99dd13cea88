#pragma once

#include "BodyField.h"
#include "Mesh.h"

namespace demo::car {

// The geometry of one body shape; made once and kept.
class CarModel {
public:
    explicit CarModel(const BodyProfile &profile);

    static const CarModel &of(BodyShape shape);

    const BodyProfile &profile() const { return m_profile; }
    const BodyField &field() const { return m_field; }
    const Mesh &body() const { return m_body; }
    const Mesh &cabin() const { return m_cabin; }

private:
    void cutArches();
    void light();

    const BodyProfile &m_profile;
    BodyField m_field;
    Mesh m_body, m_cabin;
};

} // namespace demo::car
