#include "Script/Mail/MailMsg.h"

#include "Script/Common/notBuiltYet.h"

void registerMailCallBack() { notBuiltYet("registerMailCallBack"); }
void unRegisterMailInfo() { notBuiltYet("unRegisterMailInfo"); }
