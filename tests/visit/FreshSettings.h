#pragma once

// What the whole process shares beside the injector: its settings, and how prices are shown. Each test and
// each Visit finds what a new process would, so no test puts back what it has changed.
void refreshSettings();
bool refreshesSettingsBeforeEachTest();
inline const bool ARE_SETTINGS_FRESH = refreshesSettingsBeforeEachTest();
