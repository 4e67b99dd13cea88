#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/help/AirAbstractHelpModel.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"

namespace b2c {

// The bubbles that explain the two menus and the timeline's tab.
class B2CToolBoxHelpModel : public AirAbstractHelpModel {
public:
    static inline const QString CUSTOMIZATION = u"B2CToolBoxHelpModel.CUSTOMIZATION"_s;
    static inline const QString CHANGE_VIEW = u"B2CToolBoxHelpModel.CHANGE_VIEW"_s;
    static inline const QString CHANGE_DECOR = u"B2CToolBoxHelpModel.CHANGE_DECOR"_s;
    static inline const QString CUSTOM_COLOR = u"B2CToolBoxHelpModel.CUSTOM_COLOR"_s;
    static inline const QString CUSTOM_BICOLOR = u"B2CToolBoxHelpModel.CUSTOM_BICOLOR"_s;
    static inline const QString CUSTOM_PERSO = u"B2CToolBoxHelpModel.CUSTOM_PERSO"_s;
    static inline const QString CUSTOM_RIMS = u"B2CToolBoxHelpModel.CUSTOM_RIMS"_s;
    static inline const QString CUSTOM_SADDLERY = u"B2CToolBoxHelpModel.CUSTOM_SADDLERY"_s;
    static inline const QString CUSTOM_UNIVERSE = u"B2CToolBoxHelpModel.CUSTOM_UNIVERSE"_s;
    static inline const QString TIMELINE = u"B2CToolBoxHelpModel.TIMELINE"_s;
    static inline const QString EXTERIOR_VIEW = u"B2CToolBoxHelpModel.EXTERIOR_VIEW"_s;
    static inline const QString INTERIOR_VIEW = u"B2CToolBoxHelpModel.INTERIOR_VIEW"_s;
    static inline const QString DECOR = u"B2CToolBoxHelpModel.DECOR"_s;
    static inline const QString CONSTELLATIONS = u"B2CToolBoxHelpModel.CONSTELLATIONS"_s;
    static inline const QString CUSTOM_FAMLIES = u"B2CToolBoxHelpModel.CUSTOM_FAMILIES"_s;

    void init();
    static Ref<B2CHelpVO> customizationFamiliesHelp(); // the list of families shows it itself

    void updateColor();                   // what lies behind the car has changed
    bool isCarTurned() const;             // and may reach under the help
    double panelWay() const;              // how far an open side panel has pushed the menus, to the right
    void display(const QStringList &ids); // but over a turned car only while the help is switched on
    void hide(const QStringList &ids);
    // Whose name it is. Beside an open panel only the layer of the menus takes taps, so it goes there.
    void setButton(const QString &id, const Ref<DisplayObject> &button);
    void setEnabled(const QStringList &ids, bool enabled); // whether they show with all others

    bool allElementsVisible = true; // the help is switched on

private:
    Ref<B2CHelpVO> add(const QString &id, const QString &key, HelpOrientation orientation, QPointF position,
                       double width);
    void addLabel(const QString &id, const QString &key, HelpOrientation orientation, QPointF position = {});

    Inject<IAirApplicationViewController> m_rootView;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
};

} // namespace b2c
