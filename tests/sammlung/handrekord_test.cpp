#include "sammlung/handrekord.h"
