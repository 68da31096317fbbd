// The line round whoever is only looked at, from the mask of his shape: two pixels broad everywhere, and softer where it climbs a step.
in vec2 at; out vec4 result;
uniform sampler2D mask;
uniform vec4 tint;                      // green first, as in lit.frag
uniform vec2 texel;

// Four looks see the eight pixels around this one, and eight of those around them.
vec4 shape(float x, float y) { return textureGather(mask, at + texel * vec2(x, y)); }

void main() {
    // Of each, x y are the upper two and w z those below them.
    vec4 left = shape(-1.5, -.5), below = shape(.5, -1.5), right = shape(1.5, .5), above = shape(-.5, 1.5);
    float near = left.y + left.z + below.x + below.y + right.x + right.w + above.z + above.w;
    float far = left.x + left.w + below.z + below.w + right.y + right.z + above.x + above.y;
    float here = textureLod(mask, at, 0).r;
    float line = mix(min(near * .6 + far * .36, 1), clamp((4.5 - near) * .2, 0, .5), here);
    result = vec4(tint.rgb, 1) * (line * tint.a);
}
