#include "engine/Frame.h"
