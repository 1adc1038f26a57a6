// The login announcement.
#pragma once

class Layer;

Layer* openNotice1();
