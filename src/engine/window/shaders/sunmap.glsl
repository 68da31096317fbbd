// A pixel of the sun's map says how deep its light gets there, at two depths, as an edge mostly runs through a pixel: that of what lies
// nearer to the sun, that of what lies behind it, and the nearer one's share of the pixel. So an edge has no steps, however large its
// pixels, and a rope thinner than one throws a faint line instead of a row of dots. In one number, as one look at the map is dear:
// 14 bits, 13 bits, 5 bits. The first bit of each depth is turned round, since lit.frag reads them as numbers with a sign.
int joined(float near, float far, float share) {
    ivec2 depths = ivec2(clamp(vec2(near, far), 0, .9999) * vec2(16384, 8192) + .5);
    return depths.x << 18 ^ depths.y << 5 ^ int(share * 31 + .5) ^ 0x80020000;
}

vec3 parted(int pixel) {
    pixel ^= 0x80020000;
    return vec3((pixel >> 18 & 16383) / 16384., (pixel >> 5 & 8191) / 8192., (pixel & 31) / 31.);
}
