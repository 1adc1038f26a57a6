#include "Script/Operation/operationUI.h"

#include "Script/Common/notBuiltYet.h"

void openOperationUI(OperationMode) { notBuiltYet("openOperationUI"); }
void operationUI::clearData() { notBuiltYet("operationUI::clearData"); }
