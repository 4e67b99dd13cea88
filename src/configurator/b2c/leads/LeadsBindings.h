#pragma once

namespace b2c {

// What follows a tap on a lead or a share: pages, the personal brochure, mail, networks, the photo.
void bindLeads(Context &root);

} // namespace b2c
