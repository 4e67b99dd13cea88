#pragma once

#include <QString>

#include "platform/core/Object.h"

namespace air {

// A salesperson. All texts are plain, as they were typed.
class AirRecapVendorVo : public virtual Object {
public:
    QString id; // stays his own while others come and go; empty until stored
    QString firstName, lastName;
    QString email;
    QString ipn; // the staff identifier, which an export sends
    QString comment, signature;

    QString fullName() const { return firstName + u' ' + lastName; }
};

} // namespace air
