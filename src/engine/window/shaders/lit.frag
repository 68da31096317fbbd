// The inputs are described in lit.vert. Numbers that many pixels need come from there too, not from uniforms:
// a software renderer fetches those anew for each pixel, which took a third of this shader's time.
in vec3 ray, normal, inSunMap, sunlight;
in vec2 towardsSun, uv;
in vec4 color, ambient, haze;
in float air;
#ifdef SKINNED
flat in vec4 rimLight, stuff;
flat in float hairy;
flat in vec2 grainSize;
flat in int grainKind;
in float border;
flat in vec3 rimSide;
#endif
#ifdef GROUND
in vec2 grit;
#endif
#ifdef FAR
in vec3 inShade, bySun;
in vec4 added;
#ifdef GRAIN
in vec4 pattern;
flat in int patternKind;
#ifdef SKINNED
in vec4 foam;
#endif
#endif
#endif
out vec4 result;
uniform isampler2D sunMap;
uniform sampler2D groundMap;
#include grain.glsl

// 1 in the sun, 0 in shade, blended over one pixel of the sun's map, of which a gather fetches the four around at once. What each
// says is told in sunmap.glsl. Its lower bits stay in the numbers made of the higher ones, as they hardly change them.
float lit(vec3 at) {
    const float SCALE = SHADE_PER_DEPTH / 4294967296.;
    vec2 f = fract(at.xy * textureSize(sunMap, 0).x - .5);
    ivec4 s = textureGather(sunMap, at.xy);
    vec4 near = clamp(vec4(s) * SCALE + at.z, 0, 1), far = clamp(vec4(s << 14) * SCALE + at.z, 0, 1);
    near = far + (near - far) * vec4(s & 31) * (1 / 31.);
    vec2 m = mix(near.wx, near.zy, f.x);
    return mix(m.x, m.y, f.y);
}

// How much of the sun gets here; at the higher qualities with a soft edge. Squared, as the eye sees the dark half of an edge as broad
// as the bright one only then; else the last step into the dark would show the map's pixels.
float sunHere() {
    #ifdef FINE
    vec2 d = vec2(.7, .3) / textureSize(sunMap, 0).x;
    float share = (lit(inSunMap + vec3(d, 0)) + lit(inSunMap - vec3(d, 0)) + lit(inSunMap + vec3(-d.y, d.x, 0)) + lit(inSunMap + vec3(d.y, -d.x, 0))) * .25;
    #else
    float share = lit(inSunMap);
    #endif
    return share * share;
}

#ifdef WORN
in vec4 fromEdges;
in vec3 brushAt;
flat in vec4 wears;
uniform sampler2D brushwork;            // tone and warmth of calm areas, how far water runs down from above, how easily paint comes off

// What makes a large face look used for years, from close by only: wear keeps to its edges, and the plane between them stays clean.
vec3 worn(vec3 albedo, float upright, float bevel) {
    vec4 brush = texture(brushwork, brushAt.xy);
    float near = clamp(brushAt.z, 0, 1) * max(1 - bevel * 4, 0), size = min(fromEdges.x + fromEdges.y, fromEdges.z + fromEdges.w);
    float edge = min(min(fromEdges.x, fromEdges.y), min(fromEdges.z, fromEdges.w)), large = clamp(size * 2.5 - 1.2, 0, 1) * near;
    vec2 stroke = (brush.rg - .5) * (wears.w * near);
    // Dust stays along the edges, where no hand and no rain gets at it.
    float framed = clamp(1 - edge * 5, 0, 1);
    albedo *= 1 + stroke.x + stroke.y * vec3(.28, 0, -.32) - framed * framed * (.1 + .5 * brush.g) * wears.w * large;
    albedo *= 1 - clamp((brush.b - fromEdges.x) * 5, 0, .4) * (upright * wears.z * large) * vec3(.8, .95, 1);
    // Dark paint shows the bare metal or wood, pale paint what lies under it.
    float bright = dot(albedo, vec3(.25, .6, .15)), bare = clamp((brush.a * wears.x * large - edge) * 120, 0, 1) * near;
    vec3 below = mix(albedo * wears.y + .06 * (wears.y - 1), albedo * .55, clamp(bright * 3 - .9, 0, 1));
    return mix(albedo, below, bare * .8);
}
#endif

#ifdef FOOT
in vec2 foot;

// What has splashed and settled on whatever stands on the ground: darker downwards, with an upper edge in low round waves.
float dirt() {
    float wave = abs(fract(foot.y) - .5), here = clamp(wave * wave * (3 - wave * 4) + .14 - foot.x, 0, 1);
    return here * here * .5;
}
#endif

#ifdef LAMPS
flat in vec4 nearLamps[LAMPS * 2];

const float BARE = .05;                 // what dust and sheen throw back of a fire's light, whatever the paint below swallows
const float FIRE_ROUND = 0., LAMP_ROUND = .5;       // what reaches a face that stands edge on: a fire lights what looks at it

// The last number tells how much other light pales beside it; `dye` is the part that shows on any paint.
vec4 lampLight(vec3 n, out vec3 dye) {
    vec4 sum = vec4(0);
    dye = vec3(0);
    for (int i = 0; i < LAMPS; i++) {
        vec4 place = nearLamps[i * 2];
        vec3 way = place.xyz - ray;
        float far2 = dot(way, way), near = max(1 - far2 * place.w * place.w, 0);
        float around = place.w < 0 ? FIRE_ROUND : LAMP_ROUND, facing = dot(n, way) * inversesqrt(far2 + .0001);
        vec4 light = nearLamps[i * 2 + 1] * (near * near * near * max(mix(facing, 1, around), 0));
        sum += light;
        if (place.w < 0) dye += light.rgb;
    }
    return sum;
}
#endif

#if defined(SKINNED) && defined(GRAIN)
// What tells cloth, metal and leather from each other close by: paint that has come off on bevels, and dark rims.
// `bend` is large on a bevel.
vec3 ofStuff(vec3 albedo, float bend, out float bare) {
    float edge = border * BORDER;
    albedo *= 1 - clamp(1 - edge * 60, 0, 1) * (stuff.z * .4 + stuff.x * .25);
    bare = 0;
    if (stuff.y == 0) return albedo;
    float chips = smoothGrain(uv * 1.1, 15) - .41, off = (bend - .34 + chips * .5) * .012;
    bare = clamp(off * 700, 0, 1);
    // Dirt has run down the paint, and lies around what is bare.
    float dirt = max(smoothGrain(vec2(uv.x * 1.6, uv.y * .3), 15) - .45, 0) * .5 + clamp(off * 350 + .8, 0, .8) * .45;
    return mix(albedo * (1 - dirt), vec3(.13, .14, .15), bare);
}
#endif

#ifdef OUTLINE
uniform vec4 tint;
#endif

#ifdef VEILED
flat in float opacity;
#endif
#ifdef CHANGED
uniform vec3 change;                    // how much is not there yet, strength of the overlay, of the flames
uniform float flow;                     // how far the overlay has moved
uniform sampler2D overlay;
uniform vec3 overTint;
#endif

#ifdef DISSOLVING
uniform float left;
#endif

#ifdef OPENINGS
flat in vec4 gaps[OPENINGS];            // the middle of each, in pixels; 1 / half its breadth and height

// How much is left of a body here: next to nothing round whoever stands behind it, with a soft edge.
float besideOpenings() {
    float closed = 1;
    for (int i = 0; i < OPENINGS; i++) {
        vec2 way = (gl_FragCoord.xy - gaps[i].xy) * gaps[i].zw;
        closed *= smoothstep(.55, 1, dot(way, way));
    }
    return closed;
}
#endif

// Tone curve: steep in the middle, a long soft shoulder, so that a white wall in the sun keeps its ribs; the square root takes it back
// to screen values. What glows is brighter than any wall: pure white is for lamps, flashes and the sun's mirror.
// The last channel tells the last steps how it glows and, up to ALL_AIR, how much air lies before it: they need no look at the depth.
vec4 toned(vec3 light, float last) {
    vec3 c = light * (light * 2.0 + .35) / (light * (light * 1.9 + 1.25) + .38);
    // Green is stored first: the edge smoothing reads brightness with a gather, which only sees the first channel.
    return vec4(sqrt(c).grb, max(light.g - 2.5, 0) * .5 * ALL_GLOW + last);
}

void main() {
    #ifdef OUTLINE
    #ifdef OPENINGS
    if (besideOpenings() < .5) discard;
    #endif
    result = tint.grba + vec4(0, 0, 0, air);
    return;
    #endif
    #if defined(FAR) && !defined(LAMPS)
    // Most triangles of a picture are out here: the corners have settled all but the shadow, the edges and the grain.
    vec3 seen = inShade;
    #ifndef SHADE
    seen += bySun * sunHere();
    #endif
    #ifdef SKINNED
    float wear = 1;                     // a backdrop's edges are too far away to be seen
    #else
    float wear = 1 + clamp(1 - dot(normal, normal), 0, .5) * .72;
    #endif
    #if defined(GRAIN) && defined(SKINNED)
    // A backdrop's grain is stretched, each part's in its own way. Foam lies in it in two layers, which end in a crisp line.
    float mark = grain(pattern.xy, patternKind), full = mark + foam.a;
    wear += (mark - .5) * pattern.w;
    seen = mix(seen * wear, foam.rgb, clamp(full * 14 - 12.8, 0, .45) + clamp(full * 14 - 14.6, 0, .55));
    wear = 1;
    #elif defined(GRAIN)
    wear += (grain(ivec2(pattern.xy), patternKind, int(pattern.z)) - .5) * pattern.w;
    #endif
    #ifdef FOOT
    wear -= dirt();
    #endif
    result = toned(seen * wear + added.rgb, added.a);
    return;
    #endif
    // Between the corners of a bevel the blended normal gets shorter: that tells edges from faces for free.
    float length2 = dot(normal, normal), toUnit = inversesqrt(length2);
    vec3 n = normal * toUnit;
    float edge = clamp((1 - length2) * 1.2, 0, .6);
    vec3 albedo = color.rgb, around = ambient.rgb;
    #ifdef SKINNED
    // A body's bevels are hardly a pixel wide. What is thinner is met by some pixels only, and would be a row of bright dots: it does not shine.
    vec3 across = dFdx(normal), down = dFdy(normal);
    float whole = clamp(1.25 - (dot(across, across) + dot(down, down)) * .76, 0, 1);
    edge *= .5 * whole;
    #endif
    #ifdef GROUND
    // Seen this flat, the usual choice of a smaller copy would smear both pictures.
    float far2 = dot(ray, ray), copy = log2(far2) * .75;
    // Far off a pixel is much longer on the ground than it is wide: seen at one place only, thin lines across it would be rows of dots.
    vec2 upwards = dFdy(uv) * .36;
    vec4 here = textureLod(groundMap, uv - upwards, copy - 5);
    around = here.rgb * here.rgb * BAKE_RANGE;
    // Up to .7 a tone, then how deep it is inside a joint or a print: see GroundPicture. Its edge is as sharp as the screen can show there.
    vec2 both = vec2(here.a, textureLod(groundMap, uv + upwards, copy - 5).a), deep = both * (1 / .3) - .7 / .3;
    both = mix(.4 + both * (.9 / .7), 1 - deep * deep * .8, clamp(deep * max(18 - far2 * .27, 4), 0, 1));
    float wear = sqrt(both.x * both.y);     // as the eye sees it: half of a line is half as dark
    #ifdef GRAIN
    // What can be made out from close by only.
    float near = max(1 - far2 * .006, 0);
    wear += (grain(ivec2(floor(grit * 512)), int(ambient.a), clamp(int(copy - 1.9), 0, 9)) - .5) * 2 * near * fract(ambient.a);
    #endif
    albedo *= wear + max(1 - wear, -.06) * fract(color.a) * vec3(-.16, -.02, .22);
    #elif defined(GRAIN)
    #ifdef SKINNED
    float rough = (smoothGrain(uv * grainSize, grainKind) - .5) * fract(ambient.a), bare = 0;
    if (stuff != vec4(0)) albedo = ofStuff(albedo, 1 - length2, bare);
    albedo *= max(1 + rough * (1.5 + stuff.x * .3), .3);
    #else
    float rough = (grain(uv * .5, int(ambient.a)) - .5) * fract(ambient.a);
    albedo *= 1 + rough * 1.5;
    #endif
    edge *= 1 + rough * 2;
    #endif
    #ifndef GROUND
    albedo += (albedo * .6 + .03) * edge;
    #endif
    #ifdef WORN
    albedo = worn(albedo, 1 - abs(n.y), edge);
    #endif
    #ifdef FOOT
    albedo -= albedo * dirt();
    #endif
    #ifdef CHANGED
    float noise = grain(uv * .35, 15);
    vec3 over = texture(overlay, vec2(uv.x, uv.y + flow) * 1.3).rgb * overTint;
    if (noise < change.x * 1.1) discard;  // after the reads, which need their neighbours
    // Who burns is charred in patches, and keeps his colours between them.
    albedo *= 1 - .8 * change.z * smoothstep(.25, .55, over.r);
    #endif

    // The sun, unless the bake has found that it never gets here.
    float facing = towardsSun.y * toUnit;
    vec3 direct = vec3(0);
    float sunny = 0;
    #ifndef SHADE
    sunny = sunHere();
    direct = sunlight * (max(facing, 0) * sunny);
    #endif
    #ifdef LAMPS
    vec3 dye;
    vec4 lamp = lampLight(n, dye);
    #ifdef SKINNED
    // Beside a fire or his own muzzle he is bright, but neither dyed nor burnt out: half of its hue counts, and of what is too much a quarter.
    float strongest = max(max(lamp.r, lamp.g), max(lamp.b, 1));
    lamp.rgb = mix(lamp.rgb, vec3(dot(lamp.rgb, vec3(.4, .45, .15))), .5) * ((.75 + .25 * min(strongest, 4)) / strongest);
    #endif
    float paled = 1 / (1 + lamp.a);
    direct *= paled;
    around = around * paled + lamp.rgb;
    #endif
    vec3 light = albedo * (around + direct);
    #if defined(LAMPS) && !defined(SKINNED)
    light += dye * BARE;
    #endif

    #ifdef GLOSS
    // The mirrored view: does it meet the sun, does it rise to the bright half of the room?
    float nearness = inversesqrt(dot(ray, ray));
    float nv = min(dot(n, ray) * nearness, 0), graze = 1 + nv;
    float shine = max(towardsSun.x * nearness - 2 * nv * facing, 0), mirror = ray.y * nearness - 2 * nv * n.y;
    #ifdef SKINNED
    // The rim levels off before the outline: a peak in the last pixel would sparkle. What is glossy has less of it, as it mirrors the
    // sky besides. It lies on the upper edges and on those of one side: the other stays dark, or legs, which are all edge to the eye,
    // would look like milk, and it takes much of the colour below, or black hair would be grey and a bore plugged. Lamps, such as a muzzle, add nothing to it.
    graze = clamp(graze, .001, .62);    // rounding can take it below 0, where a power is undefined
    float upward = dot(n, rimSide) * .55 + .55;
    light += rimLight.rgb * (ambient.rgb + .2) * (whole * pow(graze * 1.6129, rimLight.a) * .3844 * clamp(graze * 3 - .85, 0, 1) * upward * upward * upward * (1 - color.a * .6)) * (albedo * 1.4 + min(albedo.g * 60, .45));
    #endif
    graze *= graze;
    shine *= shine; shine *= shine; shine *= shine;
    float gloss = color.a > 1.001 ? 0 : color.a;        // what glows mirrors nothing
    #ifdef SKINNED
    gloss *= whole;
    // What shines on a body mirrors only what is above it, and sides keep their own colour: the more polished, the narrower and harder
    // that light is. A dull strap has a broad gleam, and a barrel a bright line.
    #ifdef GRAIN
    // Woven cloth is matt, and pale where one looks along its threads. Leather has a soft sheen; painted metal mirrors a lamp with a clean edge.
    gloss *= (1 - stuff.x) * max(1 + rough * 2, 0);      // a scratch is bright, and what hands have touched dull
    light += albedo * around * (graze * stuff.x * .35);
    float sheen = max(1 - abs(mirror - .45) * 1.7, 0), aside = dot(ray, rimSide) * nearness - 2 * nv * dot(n, rimSide);
    float window = clamp((.13 - abs(aside - .8)) * 18, 0, 1) * clamp((.27 - abs(mirror - .5)) * 18, 0, 1);
    light += around * (sheen * sheen * stuff.z * (.1 + rough * .3) + window * stuff.y * (.3 + bare * .3 + rough));
    // Hair has a band of light round the head, ragged, as each lock lies a little otherwise.
    float band = max(1 - abs(mirror - .6 + rough * .8) * 3.4, 0);
    light += (albedo * 2.4 + .03) * around * (band * band * hairy);
    // Where the sun ends on skin it shines through it; in the shade that would be red patches.
    light += albedo * vec3(.38, .07, .02) * (stuff.w * sunny * max(.35 - abs(facing - .1), 0)) * around;
    #endif
    float polish = gloss * gloss, strip = max(1 - abs(mirror - .56) * (1.8 + polish * 5), 0);
    light += gloss * (direct * (shine * shine * (.25 + polish * shine)) + around * (strip * strip * (.34 + graze * .4 + polish)));
    #else
    light += gloss * (direct * (shine * shine * .25) + around * (clamp(mirror + .4, 0, 1) * (.2 + graze * 1.1)));
    #endif
    #endif
    float glow = max(color.a - 1, 0) * 4;
    #ifdef GROUND
    light += albedo * glow * 4;         // shine that is painted on dirt
    #else
    light += color.rgb * glow * 4;
    #endif

    #ifdef CHANGED
    // Who suffers something else keeps his colours, and has a tint along his edges that stirs.
    float slant = 1 + min(dot(n, ray) * inversesqrt(dot(ray, ray)), 0);
    light = mix(light, overTint * (ambient.g * .8 + .12), change.y * smoothstep(.2, .8, slant) * (.55 + over.g * .6));
    float seam = (1 - smoothstep(0, .06, noise - change.x * 1.1)) * step(.001, change.x);
    light += vec3(1.5, .26, .02) * (change.z * smoothstep(.76, 1., over.r)) + vec3(.2, .9, 2) * seam;
    #endif

    light = light * haze.a + haze.rgb;

    result = toned(light, glow * .5 * ALL_GLOW + air);
    #ifdef VEILED
    #ifdef OPENINGS
    float left = opacity * mix(.1, 1, besideOpenings());
    #else
    float left = opacity;
    #endif
    result *= left;
    result.a = left;
    #endif
    #ifdef DISSOLVING
    result = vec4(result.rgb * left, left);
    #endif
}
