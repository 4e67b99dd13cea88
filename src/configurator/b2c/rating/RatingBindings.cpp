/*
 * Sets the rating up on the root: one shared model, its file commands, and the pop-in's command
 * after module animations. SetUpRatingCommand is mapped on both buses and decides by itself which
 * of the two events counts the start.
 */
#include "configurator/b2c/rating/RatingBindings.h"

#include "configurator/b2c/rating/RatingCommands.h"

namespace b2c {

void bindRating(Context &root) {
    root.injector().mapSingleton<RatingModel>();
    auto &context = root.commands();
    auto &module = root.moduleCommands();
    module.map<AirApplicationEvent, SetUpRatingCommand>(AirApplicationEvent::LOAD_VERSIONING);
    context.map<AirApplicationEvent, SetUpRatingCommand>(AirApplicationEvent::LOAD_VERSIONING_FINISH);
    context.map<RatingEvent, LoadRateDatasCommand>(RatingEvent::LOAD_RATING_INFO);
    context.map<RatingEvent, SaveRateDatasCommand>(RatingEvent::SAVE_RATING_INFO);
    module.map<AirBrowseEvent, OpenRatePopinCommand>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE);
}

} // namespace b2c
