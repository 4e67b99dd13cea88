#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/PopInCommand.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/b2c/rating/RatingDatasService.h"
#include "configurator/b2c/rating/RatingModel.h"

namespace b2c {

// Counts this start, if the settings ask for ratings: once the version is known, or at once where it is never
// read.
class SetUpRatingCommand : public Command {
    Inject<AirApplicationEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirConfigXmlManager> m_config;
    Inject<RatingModel> m_rating;

public:
    void execute() override;
};

class LoadRateDatasCommand : public Command {
    Inject<RatingModel> m_rating;

public:
    void execute() override { m_rating->onGetDatasRating(RatingDatasService::getDatasStringRating()); }
};

class SaveRateDatasCommand : public Command {
    Inject<RatingEvent> m_event;

public:
    void execute() override { RatingDatasService::save(m_event->data); }
};

// A step has slid in. If it is the recap and the time has come, the visitor is asked.
class OpenRatePopinCommand : public PopInCommand {
public:
    void execute() override;

private:
    void rate();
    void later();
    void never();
    void keepAnswer(const QString &analyticsEvent);

    Inject<RatingModel> m_rating;
    Inject<IAirBrowseModel> m_browseModel;
};

} // namespace b2c
