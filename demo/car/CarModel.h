/*
 * Keeps what is built for one body shape together behind const access: its profile, field, body
 * and cabin meshes, and a once-guarded slot for each wheel design and fitting.
 */
#pragma once

#include "BodyField.h"
#include "CarPictures.h"
#include "Mesh.h"

#include <array>
#include <mutex>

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
    const Mesh &wheel(RimDesign design) const;
    const Mesh &fitting(Fitting fitting) const;

private:
    void cutArches();
    void light();

    // Held by reference, so the profile must outlive the model.
    const BodyProfile &m_profile;
    BodyField m_field;
    Mesh m_body, m_cabin;
    struct Part { // made when it is first seen
        std::once_flag made;
        Mesh mesh;
    };
    // Sized by the last enumerators: a design added after Star, or a fitting after RubberMats, has
    // no slot until these bounds change.
    mutable std::array<Part, std::size_t(RimDesign::Star) + 1> m_wheels;
    mutable std::array<Part, std::size_t(Fitting::RubberMats) + 1> m_fittings;
};

} // namespace demo::car
