// Paints the whole sky into a picture: the zenith in the middle, the horizon a circle that touches its sides.
in vec2 at; out vec4 result;
uniform vec3 toSun, skyTop, skyLow, fog, fogSun, sun;
uniform float exposure;

float dots(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }

float smoothDots(vec2 p) {
    vec2 cell = floor(p), f = fract(p);
    f *= f * (3 - 2 * f);
    return mix(mix(dots(cell), dots(cell + vec2(1, 0)), f.x), mix(dots(cell + vec2(0, 1)), dots(cell + 1), f.x), f.y);
}

float billows(vec2 p) {
    float sum = 0, share = .52;
    for (int i = 0; i < 5; i++, p = p * 2.1 + 7, share *= .48) sum += share * smoothDots(p);
    return sum;
}

void main() {
    vec2 p = at * 2 - 1;
    vec3 d = normalize(vec3(p.x * 2, 1 - dot(p, p), p.y * 2));
    float up = max(d.y, 0);
    float into = max(dot(d, toSun), 0);
    vec3 c = mix(skyLow, skyTop, sqrt(up));
    c = mix(c, mix(fog, fogSun, into * into * into), exp2(-up * 9));
    // Heaps of cloud: bright where they get thinner towards the sun, in the sky's own colour on the other side.
    vec2 cloud = d.xz / (up + .22) * 1.5;
    float thick = billows(cloud), lit = clamp(.55 + (thick - billows(cloud + toSun.xz * .2)) * 3.5, 0, 1);
    c = mix(c, mix(mix(skyLow, skyTop, .4) * .95, fogSun * 1.25 + skyLow * .25, lit), smoothstep(.5, .64, thick) * smoothstep(.02, .2, up) * .8);
    c += sun * (smoothstep(.9994, .9999, into) * 2 + pow(into, 400) * .4 + pow(into, 40) * .08 + pow(into, 8) * .04);
    c *= exposure;
    vec3 toned = c * (c * 2.0 + .35) / (c * (c * 1.9 + .9) + .45);
    result = vec4(sqrt(toned).grb, max(c.g - 1, 0) * .5 * ALL_GLOW + ALL_AIR);
}
