// What the talent manager tells the title screen. It opens by its tag.
#pragma once

void RefreshTitleLayerStatus();  // nothing while it is closed
