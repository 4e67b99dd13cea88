/*
 * Pairs a passive view, which places and scales what it is given, with a mediator that takes the
 * option, its sheet and its tile from the injected objects and pushes them in.
 */
#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/b2c/options/AirOptionsModel.h"

namespace b2c {

// The sheet of an option: its picture in a frame, its name and price, its description.
class AirOptionsPopinMultimediaView : public MortiseSprite {
public:
    explicit AirOptionsPopinMultimediaView(double width);

    void setTexts(const QString &title, const QString &price, const QString &description); // markup
    // May be called late or again; null leaves what shows.
    void displayBmpData(const Ref<BitmapData> &pixels);

    // The width asked for, whatever the children measure.
    double width() const override { return m_width; }

private:
    void frame(QSizeF picture);

    // Fixed at construction, so a picture that comes late doesn't move the texts.
    const double m_width, m_pictureHeight;
    const Ref<Bitmap> m_frame, m_picture = make<Bitmap>(nullptr, true);
    const Ref<AirConfiguratorText> m_title = make<AirConfiguratorText>(nullptr, true);
    const Ref<AirConfiguratorText> m_price = make<AirConfiguratorText>();
    const Ref<AirConfiguratorText> m_description = make<AirConfiguratorText>(nullptr, true);
};

class AirOptionsPopinMultimediaMediator : public Mediator {
    Inject<AirOptionsPopinMultimediaView> m_view;
    Inject<AirOptionsModel> m_model;
    Inject<B2COptionsManager> m_manager;
    Inject<IAirImagesLoaderService> m_loader;

public:
    void onRegister() override;

private:
    void showPicture();
    void load(const HttpRequest &request);
};

} // namespace b2c
