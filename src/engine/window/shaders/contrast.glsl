// A little more contrast.
vec3 contrasted(vec3 c) { return c + c * (1 - c) * (c - DARKENS_BELOW) * CONTRAST; }
