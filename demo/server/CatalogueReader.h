#pragma once

#include "demo/server/Catalogue.h"

namespace demo {

// Turns the files of the catalogue into its structures and checks that every code named anywhere exists.
class CatalogueReader {
public:
    CatalogueReader(const QString &folder, Catalogue &catalogue);
    void read();

private:
    QJsonObject file(const QString &name) const;
    void readMaker();
    void readMotors();
    void readStyling();
    void readOptions();
    void readServices();
    void readModels();

    int level(const QString &code) const;
    Item item(const QJsonObject &data, Kind kind) const;
    void addItems(const QJsonArray &list, Kind kind, const QString &slot = {});
    void addTariffs(const QJsonObject &service, const QJsonObject &data);
    bool isOffered(const QJsonObject &conditions, const Model &model) const;
    void fill(Model &model, const QJsonObject &data);
    void check(const Model &model) const;

    struct Draft {
        Item item;
        QJsonObject data;
    };
    QString m_folder;
    Catalogue &m_catalogue;
    QStringList m_levels;
    QList<Words> m_levelNames;
    QHash<QString, Words> m_motorNames;
    QList<Draft> m_drafts; // of all models, in price-list order
};

} // namespace demo
