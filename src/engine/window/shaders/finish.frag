// Last step: smooths stair-stepped edges, adds the glow, grades the colours, darkens the corners.
in vec2 at; out vec4 result;
uniform sampler2D scene, glow; uniform vec2 texel; uniform float bloom; uniform vec3 shade, bright;
void main() {
    vec2 shift = vec2(0);
    #ifdef SMOOTH
    // Two gathers give the brightness of the four neighbours. Across an edge the pixel is read a little off its
    // centre, towards the other side; the texture filter does the blending.
    vec4 low = textureGather(scene, at - texel * .5), high = textureGather(scene, at + texel * .5);
    float m = low.y, w = low.x, s = low.z, n = high.x, e = high.z;
    float range = max(m, max(max(n, s), max(e, w))) - min(m, min(min(n, s), min(e, w)));
    float amount = min(abs((n + s + e + w) * .25 - m) / (range + .001) * 1.1, .5) * clamp(range * 10 - .5, 0, 1);
    shift = abs(n + s - 2 * m) > abs(e + w - 2 * m) ? vec2(0, abs(n - m) > abs(s - m) ? amount : -amount) : vec2(abs(e - m) > abs(w - m) ? amount : -amount, 0);
    #endif
    vec3 c = texture(scene, at + shift * texel).grb;
    #ifdef BLOOM
    vec3 g = texture(glow, at).rgb;
    c = sqrt(c * c + g * g * bloom * (1 - c * c * .7));
    #endif
    #ifdef GRADE
    c += c * (1 - c) * (c - .42) * .9;              // a little more contrast
    float l = c.g;
    c *= mix(shade, bright, l);
    c = mix(vec3(l), c, 1.15);
    vec2 v = at - .5;
    c *= 1 - dot(v, v) * .45;
    #endif
    result = vec4(c, 1);
}
