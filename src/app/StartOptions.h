#pragma once

namespace app {

// What the application is started with. An option that can't be followed ends it with a word why.
struct StartOptions {
    explicit StartOptions(const QStringList &arguments);

    // For the device, the folders and the settings that the application reads; before anything is made.
    void apply() const;

    QString device, server, storage;
    QString module, model; // to show alone
    QString picture;       // a file for a picture of the first screen
    QSize size;            // empty: the window fills the screen
    QStringList addresses;
};

} // namespace app
