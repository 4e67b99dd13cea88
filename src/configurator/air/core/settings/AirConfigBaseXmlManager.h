#pragma once

#include "platform/data/XmlNode.h"
#include "platform/net/HttpLoader.h"

namespace air {

// The small packaged file that says which server the application talks to.
class AirConfigBaseXmlManager : public virtual Object {
public:
    void loadConfigBaseFile(const QString &path);    // a file that can't be read leaves it invalid
    void overlayConfigBaseFile(const QString &path); // what a locale has differently, if anything
    bool isValid() const;

    QString getProperty(const QString &name) const { return m_document.child(name).text(); }
    void updateProperty(const QString &name, const QString &value);
    // The server of a kind of environment ("staging-valid"), or the usual one.
    QString getPath(const QString &environmentType = {}) const;

    // Asks for the settings of the country. From now on the whole application talks to that server.
    HttpRequest getRemoteConfigURLRequest() const;

private:
    XmlNode m_document;
};

} // namespace air
