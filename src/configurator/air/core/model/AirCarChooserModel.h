#pragma once

#include "business/Records.h"

namespace air {

// The range as the server sent it at the start, and what the visitor has before him of it.
class AirCarChooserModel : public virtual Object {
public:
    void setFamilies(const List<DNexilFamily> &families) { m_families = families.copy(); }
    // Its models become the current ones; those of an unknown family stay as they are.
    void setCurrentModelsByKey(const QString &key, const QString &label);
    void setAllModels(); // of all families

    const List<DNexilFamily> &getAllFamilies() const { return m_families; }
    const List<DNexilModel> &getCurrentModels() const { return m_currentModels; }
    const QString &currentFamilyKey() const { return m_currentFamilyKey; }
    const QString &currentFamilyLabel() const { return m_currentFamilyLabel; }

    // Whether there is something to choose from.
    bool familiesAvailable() const { return m_families.size() > 1; }
    bool currentsModelsAvailable() const { return m_currentModels.size() > 1; }

    // Null for a model that no family has. Of several families the last one counts.
    QString getModelKeyByLabel(const QString &modelLabel) const;
    QString getFamilyKeyByModelKey(const QString &modelKey) const;
    QString getColorByModelKey(const QString &modelKey) const;

private:
    struct Place {
        Ref<DNexilFamily> family;
        Ref<DNexilModel> model;
    };
    Place find(QString DNexilModel::*field, const QString &value) const; // empty records when there is none

    List<DNexilFamily> m_families;
    List<DNexilModel> m_currentModels;
    QString m_currentFamilyKey, m_currentFamilyLabel;
};

} // namespace air
