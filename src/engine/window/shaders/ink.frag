// The line round whoever is only looked at, from the mask of his shape: two pixels broad everywhere, and smooth, as the mask says how much
// of each pixel he covers.
in vec2 at; out vec4 result;
uniform sampler2D mask;
uniform vec4 tint;                      // green first, as in lit.frag
uniform vec2 texel;

vec4 shape(float x, float y) { return textureGather(mask, at + texel * vec2(x, y)); }
float most(float a, float b, float c, float d) { return max(max(a, b), max(c, d)); }

void main() {
    // Of each, x y are the upper two and w z those below them.
    vec4 left = shape(-1.5, -.5), below = shape(.5, -1.5), right = shape(1.5, .5), above = shape(-.5, 1.5);
    // He reaches this pixel's line as soon as he touches the one beside it, and from two pixels away by as much as he covers there.
    float side = most(left.y, below.x, right.w, above.z), corner = most(left.z, below.y, right.x, above.w);
    float second = most(left.x, below.w, right.z, above.y), knight = most(left.w, below.z, right.y, above.x);
    float here = textureLod(mask, at, 0).r;
    float line = min(max(max(max(side, here) * 4, min(corner * 4, corner + .59)), max(second, knight - .24)), 1);
    result = vec4(tint.rgb, 1) * (line * (1 - here) * tint.a);
}
