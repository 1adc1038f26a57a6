#include "Script/Mail/MailUILayer.h"

#include "Script/Common/notBuiltYet.h"

void openMailUILayer() { notBuiltYet("openMailUILayer"); }
