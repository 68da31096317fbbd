// Paints the whole sky into a picture: the zenith in the middle, the horizon a circle that touches its sides.
in vec2 at; out vec4 result;
uniform vec3 toSun, skyTop, skyLow, fog, fogSun, sun;
uniform float exposure, heaped, icy;
uniform sampler2D mountains;            // see Mountains.cs
uniform vec3 rock, snow, wood;
uniform float reach;                    // how far up they go, in radians; 0 for none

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

// Heaps of cloud that stand along the horizon, built of balls that melt into one mass. How thick it is here, and how it is turned: aside and up.
vec3 heap(vec2 place, float balls, float high) {
    const float HEAPS = 11;
    vec2 p = place * balls;
    p += .5 * vec2(smoothDots(p * 1.9), smoothDots(p * 1.9 + 40)) - .25;        // no ball is quite round
    vec2 cell = floor(p);
    vec3 mass = vec3(0);
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++) {
            vec2 id = vec2(mod(cell.x + x, balls), cell.y + y) + balls;
            vec2 middle = cell + vec2(x, y) + .2 + .6 * vec2(dots(id), dots(id + 31));
            float along = middle.x / balls * HEAPS, left = floor(along), share = along - left;
            float top = mix(dots(vec2(mod(left, HEAPS), 5)), dots(vec2(mod(left + 1, HEAPS), 5)), share * share * (3 - 2 * share));
            float radius = .74 + .3 * dots(id + 67);
            vec2 off = (p - middle) / radius;
            float thick = (1 - dot(off, off)) * radius;
            if (thick > 0 && middle.y / balls < (top - .28) * high) mass += thick * vec3(1, off);
        }
    return vec3(mass.x, mass.yz / max(mass.x, .001));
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
    c = mix(c, mix(mix(skyLow, skyTop, .4) * .95, fogSun * 1.25 + skyLow * .25, lit), smoothstep(.5, .64, thick) * smoothstep(.02, .2, up) * .8 * mix(1, smoothstep(.3, .6, up), heaped));
    if (heaped > 0 && up < .5) {
        float turn = atan(d.z, d.x) / 6.2832;
        vec2 place = vec2(turn + .5, asin(up) / 6.2832);
        vec3 shade = mix(skyLow, skyTop, .18) * .95, bright = fogSun * 1.3 + skyLow * .3;
        float fromSun = sin((atan(toSun.z, toSun.x) / 6.2832 - turn) * 6.2832);
        // Small ones behind and above, large ones before them.
        for (int i = 0; i < 3; i++) {
            vec3 ball = heap(place, i == 0 ? 150 : i == 1 ? 100 : 62, .105 - i * .02);
            float sunny = .5 + ball.z * .55 + ball.y * fromSun * .4 + (i - 1) * .08;
            vec3 tone = mix(shade, bright, .3 + .35 * smoothstep(.2, .5, sunny) + .35 * smoothstep(.5, .85, sunny));
            c = mix(c, mix(c, tone, .45 + .5 * smoothstep(.0, .14, up)), clamp(ball.x / max(fwidth(ball.x) * 2, .03), 0, 1) * smoothstep(.005, .06, up) * heaped);
        }
    }
    if (icy > 0) {
        // Fine ice in the air: a ring around the sun, red within and fading outwards, with a false sun on either side.
        float away = acos(clamp(dot(d, toSun), -1, 1)) - .384, beside = (d.y - toSun.y) * 20;
        float ring = smoothstep(-.012, .006, away) * exp2(-max(away, 0) * 55);
        c += icy * ring * smoothstep(0, .12, up) * (.34 + 2.2 * exp2(-beside * beside)) * mix(vec3(1.1, .62, .3), vec3(.62, .78, 1), clamp(away * 30 + .1, 0, 1));
    }
    c += sun * (smoothstep(.9994, .9999, into) * 2 + pow(into, 400) * .4 + pow(into, 40) * .08 + pow(into, 8) * .04);
    if (asin(up) < reach * .998) {
        vec4 there = textureLod(mountains, vec2(atan(d.x, d.z) / 6.2832, max(asin(up) / reach, .002)), 0);
        if (there.a > 0) {
            there.rgb /= there.a;
            vec3 land = there.g < .5 ? mix(wood, rock, there.g * 2) : mix(rock, snow, there.g * 2 - 1);
            land *= mix(skyLow, skyTop, .35) * (.55 + .45 * there.r) + sun * there.r * .55;
            c = mix(c, mix(land, mix(fog, fogSun, into * into * into), there.b), there.a);
        }
    }
    c *= exposure;
    vec3 toned = c * (c * 2.0 + .35) / (c * (c * 1.9 + .9) + .45);
    result = vec4(sqrt(toned).grb, max(c.g - 1, 0) * .5 * ALL_GLOW + ALL_AIR);
}
