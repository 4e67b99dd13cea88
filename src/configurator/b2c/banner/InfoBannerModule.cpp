/*
 * Shows and hides a coloured strip whose text and colour follow the current car model. Commands do
 * the work: one builds the view when the context has started, the others answer the show and hide
 * events from the module bus. They reach the view through the module that holds it, and the model
 * reads the settings anew at each call, so it keeps no state of its own.
 */
#include "configurator/b2c/banner/InfoBannerModule.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/model/Contrast.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ColorUtil.h"
#include "platform/motion/Tween.h"

namespace b2c {

// The model

static QString textKey() {
    // The key ends in the model key in lower case, so a model key "ABC" looks up
    // "nexil.b2c.information.label.abc".
    return u"nexil.b2c.information.label."_s + ConfiguratorVarsSingleton::getInstance().modelKey.toLower();
}

bool B2CEcoBonusModel::canBeDisplayed() const {
    // Without a model key the text key would lack its ending, so that is checked first. A default
    // value from the bundle means that it has no text for this model.
    return !ConfiguratorVarsSingleton::getInstance().modelKey.isEmpty() &&
           !ConfiguratorBundleUtil::isDefaultValue(ConfiguratorBundleUtil::getString(textKey()));
}

AirConfiguratorTextVO B2CEcoBonusModel::text() const {
    return {ConfiguratorBundleUtil::getBundleSpanWrapper(textKey(), u"bonusEcoLabel"_s),
            {},
            Contrast::readable(AirColorConst::WHITE, bgColor())};
}

QRgb B2CEcoBonusModel::bgColor() const { return ConfiguratorVarsSingleton::getInstance().modelColor; }

double B2CEcoBonusModel::bannerHeight() const { return byDensity(26); }

// The view

constexpr double FADE_TIME = 1;

BonusEcoView::BonusEcoView(double width, double height)
    : m_background(
          MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::WHITE, width, height)) {
    addChild(m_background);
    addChild(m_label);
    setVisible(false);
    setAlpha(0); // or it would fade out though it never showed
    setMouseEnabled(false);
    setMouseChildren(false);
}

void BonusEcoView::updateBgColor(QRgb color) { ColorUtil::setColor(m_background, color); }

void BonusEcoView::updateText(const AirConfiguratorTextVO &text) {
    // The text is changed before it is centred, since the position depends on the label's new
    // size.
    m_label->changeText(centredParagraph(text.label), false, text.color);
    m_label->setX(toInt((m_background->width() - m_label->width()) / 2));
    m_label->setY(toInt((m_background->height() - m_label->height()) / 2));
}

void BonusEcoView::show() {
    // A running fade-out would go on lowering the alpha and hide the strip at its end, so it is
    // stopped first.
    Tween::killAll(this);
    setVisible(true);
    setAlpha(0);
    tween(this, FADE_TIME).alpha(1).ease(ease::quintOut);
}

void BonusEcoView::hide() {
    Tween::killAll(this);
    // Unlike alpha, autoAlpha also makes the strip invisible once it reaches 0. That is why show
    // has to set it visible again.
    tween(this, FADE_TIME).autoAlpha(0).ease(ease::quintOut);
}

void BonusEcoView::dispose() {
    // A tween left running would go on changing a view that has been disposed of.
    Tween::killAll(this);
    MortiseSprite::dispose();
}

// The context

namespace {

class InfoBannerCommand : public Command {
    Inject<DisplayObjectContainer> m_contextView;

protected:
    // The context's view is the module itself, so the cast gives access to its banner field.
    Ref<B2CInfoBannerModule> module() const { return m_contextView.ref().as<B2CInfoBannerModule>(); }
    Inject<B2CEcoBonusModel> m_model;
};

class InfoBannerStartupCommand : public InfoBannerCommand {
public:
    void execute() override {
        const auto banner =
            make<BonusEcoView>(MortiseAssetsManager::getInstance().stageWidth(), m_model->bannerHeight());
        banner->setY(PageFrame::headerHeight());
        module()->addChild(banner);
        // The show and hide commands use this field without a check, so startup has to run before
        // them.
        module()->banner = banner;
    }
};

class ShowInfoBannerCommand : public InfoBannerCommand {
public:
    void execute() override {
        // For a model without a text the command ends here and leaves the strip as it was.
        if (!m_model->canBeDisplayed()) return;
        const auto banner = module()->banner;
        banner->updateBgColor(m_model->bgColor());
        banner->updateText(m_model->text());
        banner->show();
    }
};

class HideInfoBannerCommand : public InfoBannerCommand {
public:
    void execute() override { module()->banner->hide(); }
};

} // namespace

void InfoBannerContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    using Start = ConfiguratorContextModuleEvent;
    commands().map<Start, InfoBannerStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    moduleCommands().map<InfoBannerEvent, ShowInfoBannerCommand>(InfoBannerEvent::INFO_BANNER_SHOW);
    moduleCommands().map<InfoBannerEvent, HideInfoBannerCommand>(InfoBannerEvent::INFO_BANNER_HIDE);
}

} // namespace b2c
