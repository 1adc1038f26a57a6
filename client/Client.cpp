#include "client/Client.h"

#include "host/bridge/RunState.h"
#include "host/services/GameResourceManager.h"

Client::Client() { GameResourceManager::sharedManager()->setFolders({RESOURCE_FOLDER, SOURCE_FOLDER}); }

Client::~Client() { RunStateBase::endRun(); }
