#pragma once

#include "demo/server/Catalogue.h"
#include "platform/data/Value.h"

namespace demo {

// What a remote operation takes, argument by argument. As a maker's server does, this one accepts nothing
// else.
using Parameter = bool (*)(const platform::Value &, const Catalogue &);
using Signature = QList<Parameter>;

// What is wrong with the arguments of a call; null when nothing is.
QString objectionTo(const QList<platform::Value> &arguments, const Signature &signature,
                    const Catalogue &catalogue);

namespace takes {

bool words(const platform::Value &, const Catalogue &); // a text that says something
bool perhapsWords(const platform::Value &, const Catalogue &);
bool yes(const platform::Value &, const Catalogue &);
bool locale(const platform::Value &, const Catalogue &);
bool priceType(const platform::Value &, const Catalogue &);
bool dataTypes(const platform::Value &, const Catalogue &);

bool model(const platform::Value &, const Catalogue &); // by its key
bool car(const platform::Value &, const Catalogue &);   // of this tariff or an earlier one
bool modelOrCar(const platform::Value &, const Catalogue &);
bool criterion(const platform::Value &, const Catalogue &); // by its code
bool criteria(const platform::Value &, const Catalogue &);
bool oneOrMoreCriteria(const platform::Value &, const Catalogue &);

bool mailAddress(const platform::Value &, const Catalogue &);
bool mailAddresses(const platform::Value &, const Catalogue &);
bool origin(const platform::Value &, const Catalogue &);
bool order(const platform::Value &, const Catalogue &); // the configuration may be without a name

} // namespace takes

} // namespace demo
