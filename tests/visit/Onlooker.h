#pragma once

class Visit;

// Somebody who looks at each screen that Visit::see() keeps a picture of.
inline std::function<void(Visit &, const QString &name)> onlooker;
