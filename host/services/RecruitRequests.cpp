// The host's request for the rows of the invite screen.
#include "host/services/Transport.h"

void OnlineNetworkManager::SendRecruitList() { askServer("CSRecruitListReq"); }
