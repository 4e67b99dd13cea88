/*
 * Builds a centred column of title, message and a row of buttons on a white background. Everything
 * is laid out once in the constructor, from the top down, because each position depends on the
 * measured size of what was added before; a new size therefore needs a new notice.
 */
#include "configurator/b2c/simulator/SimulatorNotice.h"

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

SimulatorNotice::SimulatorNotice(QSizeF size, const QString &title, const QString &message,
                                 const std::vector<Button> &buttons) {
    addChild(MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::WHITE, size.width(),
                                                                     size.height()));
    const auto content = make<MortiseSprite>();
    // Two thirds of the sheet: a width of 900 gives a column of 600, which starts at 150.
    const double width = toInt(size.width() * 2 / 3), gap = byDensity(16);
    double y = 0;
    for (const auto &[words, style] :
         {std::pair(title, u"popinTitle"_s), std::pair(message, u"popinPrimaryText"_s)}) {
        const auto text = make<AirConfiguratorText>(nullptr, true);
        text->setWidth(width);
        text->changeText(
            ConfiguratorBundleUtil::getSpanWrapper(u"<p align='center'>%1</p>"_s.arg(words), style));
        text->setY(y);
        content->addChild(text);
        // Read after the text has been set, since wrapping decides the height.
        y += text->height() + gap;
    }

    const auto row = make<MortiseSprite>();
    for (const Button &each : buttons) {
        const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
        button->init({}, each.label, each.color, each.tapped, toInt(byDensity(30)), toInt(byDensity(10)));
        // The row doesn't contain this button yet, so its width is where the former one ends: 120
        // and a gap of 16 put the next at 136.
        button->setX(row->numChildren() ? toInt(row->width() + gap) : 0);
        row->addChild(button);
    }
    row->setX(half(width - row->width()));
    // y already includes the gap below the message, so the buttons stand two gaps away from it.
    row->setY(y + gap);
    content->addChild(row);

    content->setX(half(size.width() - width));
    // Needs the full height of the column, so it must come after the row has been added.
    content->setY(half(size.height() - content->height()));
    addChild(content);
}

Ref<SimulatorNotice> SimulatorNotice::unavailable(QSizeF size, const std::vector<Button> &buttons) {
    return make<SimulatorNotice>(size, ConfiguratorBundleUtil::getString(u"nexil.b2c.financement.title"_s),
                                 ConfiguratorBundleUtil::getString(u"nexil.b2c.financement.unavailable"_s),
                                 buttons);
}

} // namespace b2c
