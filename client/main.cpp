#include "client/Client.h"

int main() { Client client; }
