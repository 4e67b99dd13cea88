#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2c/options/AirOptionsPopinMultimediaView.h"
#include "configurator/b2c/options/OptionsCommands.h"
#include "configurator/b2c/options/OptionsEvents.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

using Sheet = AirOptionsModel::Sheet;

// In the order in which they run: an option's own page is loaded, its answer is taken, the pop-in opens, and
// closes once the visitor has gone back.
class SheetCommand : public Command {
protected:
    void hideLoader() { dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER); }
    Inject<AirOptionsModel> m_model;
};

class AirOptionsLoadMultimediaSheetCommand : public SheetCommand {
    Inject<AirOptionsServicesEvent> m_event;
    Inject<IMultimediaSheetAMFDelegate> m_delegate;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        m_model->sheet = Sheet::Loading;
        m_model->openBefore = OpenTargets();
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        m_delegate->loadMultimediaSheet(m_coreModel->currentConfiguration->modelKey, m_event->criterionCode);
    }
};

// The visitor has turned to something else. That stays: a move would close a side panel.
class DropSheetCommand : public SheetCommand {
    Inject<IAirBrowseModel> m_browseModel;

protected:
    void drop() {
        m_browseModel->setCurrentViewOrigin({});
        dispatch<AirOptionsEvent>(AirOptionsEvent::CLOSE_POPIN_MULTIMEDIA);
    }

public:
    void execute() override {
        if (m_model->sheet == Sheet::Loading) drop();
    }
};

class AirOptionsLoadResultMultimediaSheetCommand : public DropSheetCommand {
    Inject<UpdateMultimediaSheetEvent> m_event;
    Inject<HistoryNavigationModel> m_history;
    Inject<IConfiguratorRemoteObject> m_server;

public:
    void execute() override {
        // The visitor may have gone back since, or asked for another one.
        if (m_model->sheet != Sheet::Loading || m_event->criterionCode != m_model->criterionOption->code)
            return;
        if (m_model->openBefore.haveGrown()) return drop();
        m_event->type() == UpdateMultimediaSheetEvent::MULTIMEDIA_SHEET_FAULT ? tellFault() : show();
    }

private:
    void tellFault() {
        const auto givenUp = [model = m_model.ref().get(), history = m_history.ref()] {
            if (model->sheet == Sheet::Loading) history->goBack();
        };
        m_server->handleFault(m_event->fault, Refusal::Told, Handler{m_model.ref(), givenUp});
    }
    void show() {
        hideLoader();
        m_model->currentMultimediaSheet = m_event->multimediaSheet;
        dispatch<AirOptionsEvent>(AirOptionsEvent::SHOW_POPIN_MULTIMEDIA);
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                             AirAnalyticsPages::MULTIMEDIA_SHEET,
                                             AnalyticsValues{{u"option code"_s, m_event->criterionCode}});
    }
};

// The answers belong to the model, which ends with the step: no command waits for a pop-in that may be taken
// away.
class AirShowPopinMultimediaCommand : public SheetCommand {
    Inject<MediatorMap> m_mediators;
    Inject<HistoryNavigationModel> m_history;

    static QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

    // What a tap on the option does in the grid; one that came with another choice can only be looked at.
    static Ref<AirPopInControlsVO> changeButton(AirOptionsModel *model, const Callback<> &back) {
        using Select = AirSelectCriterionEvent;
        using Deselect = AirDeselectCriterionEvent;
        const DState state = model->criterionOption->state;
        if (state == DState::IMPLIED) return {};
        const bool isChosen = state == DState::CHOSEN;
        const Callback<> change =
            Handler{model, [model, back, isChosen] {
                        const auto option = model->criterionOption;
                        isChosen ? model->contextBus()->dispatch<Deselect>(Deselect::DESELECT, option)
                                 : model->contextBus()->dispatch<Select>(Select::SELECT, option);
                        back();
                    }};
        return AirPopInHelper::confirmButton(text(isChosen
                                                      ? u"nexil.more-feature.options.popin-detail.remove"_s
                                                      : u"nexil.more-feature.options.popin-detail.select"_s),
                                             change);
    }

public:
    void execute() override {
        AirOptionsModel *model = m_model.ref().get();
        const Callback<> back = Handler{model, [model, history = m_history.ref()] {
                                            model->sheet = Sheet::None; // it closes by itself
                                            history->goBack();
                                        }};
        const auto vo = make<AirPopInVO>();
        vo->id = u"popinMultimedia"_s;
        // With the pop-in's margins its box covers the page's column from edge to edge, as far as a line can
        // be read.
        vo->width = std::min(PageColumn::width() - 2 * toInt(byWidth(50)), toInt(byDensity(748)));
        vo->viewCustom = make<AirOptionsPopinMultimediaView>(*vo->width);
        vo->mediatorMapCustom = m_mediators.ref();
        vo->padding_y = 0;
        vo->backgroundCancelEnabled = true;
        vo->callbackBackgroundClick = back;
        vo->controls = {
            AirPopInHelper::greyButton(text(u"nexil.more-feature.options.popin-detail.cancel"_s), back)};
        if (const auto change = changeButton(model, back)) vo->controls.push_back(change);
        model->sheet = Sheet::Shown;
        model->sheetPopIn = vo;
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW_CUSTOM, vo);
    }
};

// It takes away only what is the sheet's: a selection made there has its own busy sign and questions.
class AirClosePopinMultimediaCommand : public SheetCommand {
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        const Sheet sheet = std::exchange(m_model->sheet, Sheet::None);
        m_model->criterionOption = nullptr;
        if (sheet == Sheet::Loading) hideLoader();
        if (sheet == Sheet::Shown)
            dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ONE, m_model->sheetPopIn.lock());
        // Selections are about options again, not about the view that was left.
        if (m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_OPTIONS)
            m_browseModel->setCurrentRefreshViewOrigin({});
    }
};

} // namespace

void mapSheetCommands(Context &step) {
    using Answer = UpdateMultimediaSheetEvent;
    auto &context = step.commands();
    context.map<AirOptionsServicesEvent, AirOptionsLoadMultimediaSheetCommand>(
        AirOptionsServicesEvent::LOAD_MULTIMEDIA_SHEET);
    for (const QString &type : {Answer::UPDATE_MULTIMEDIA_SHEET_EVENT, Answer::MULTIMEDIA_SHEET_FAULT})
        step.moduleCommands().map<Answer, AirOptionsLoadResultMultimediaSheetCommand>(type);
    context.map<AirOptionsUpdateEvent, DropSheetCommand>(AirOptionsUpdateEvent::UPDATE); // another tab
    context.map<AirOptionsEvent, AirShowPopinMultimediaCommand>(AirOptionsEvent::SHOW_POPIN_MULTIMEDIA);
    context.map<AirOptionsEvent, AirClosePopinMultimediaCommand>(AirOptionsEvent::CLOSE_POPIN_MULTIMEDIA);
    step.moduleCommands().map<Event, AirClosePopinMultimediaCommand>(
        AirApplicationEvent::RESTART_APPLICATION); // nobody waits for it any more
}

} // namespace b2c
