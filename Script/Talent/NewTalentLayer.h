// What the talent manager tells the talent screen. It opens by its tag.
#pragma once

void RefreshTalentLayer();  // nothing while it is closed
