// Last step: smooths stair-stepped edges, adds the glow, grades the colours, darkens the corners.
// LENS, LOOKUP and MOTION stand for components of the camera's object, FOCUS, FAULTS and TONES for what the lens is to do,
// SCOPE for an eyepiece, SPARED for somebody who keeps his colours in a grey picture, BLOOM for the glow, SMOOTH for a picture without stairs, CUTOUT for one with a see-through background.
in vec2 at; out vec4 result;
uniform sampler2D scene, glow, sceneDepth, soft, dirt, previous, lookUp, lookUpBlend, mask;
flat in vec2 texel;
flat in float bloom, saturation;
flat in vec3 shade, brighter, beam;     // tint of the dark, what light adds to it, sunbeams
#ifdef LENS
flat in vec4 shine;                 // colour and threshold of the glow that the lens adds
flat in float corners;              // how much darker it makes them
#endif
uniform vec2 planes;                // near and far
uniform vec4 focus;                 // sharp distance, narrowness, size of the blur, dirt
uniform vec3 faults;                // colour drift, curvature, grain
uniform vec4 closeTint, farTint, fogTint;   // colour and strength
uniform vec4 tones;                 // desaturate darks, desaturate far, s-curve, time for the grain
uniform vec4 grade;                 // LOOKUP: exposure, blend, size of the first and of the second table
uniform vec4 depthMask[2];          // share of the grading at eight distances
uniform float kept;                 // MOTION: share of the old picture
uniform vec4 spared;                // its place, and one by half its size
uniform float sparedAway, colorOfSpared;
uniform sampler2D sparedShape;      // his whole figure, as if nothing stood before it
#include contrast.glsl

#if defined(FOCUS) || defined(TONES) || defined(LOOKUP) || defined(SPARED) || defined(SCOPE)
float metres(vec2 place) {
    float d = texture(sceneDepth, place).r * 2 - 1;
    return 2 * planes.x * planes.y / (planes.y + planes.x - d * (planes.y - planes.x));
}
#endif

#ifdef LOOKUP
vec3 look(sampler2D table, vec3 c, float n) {
    float slice = c.b * (n - 1), low = floor(slice);
    vec2 p = vec2((c.r * (n - 1) + .5) / (n * n), (c.g * (n - 1) + .5) / n);
    return mix(texture(table, p + vec2(low / n, 0)).rgb, texture(table, p + vec2(min(low + 1, n - 1) / n, 0)).rgb, slice - low);
}
#endif

#ifdef SMOOTH
vec4 smoothed(vec2 place) { return texture(scene, place).grba; }
#elif defined(FINE) || defined(FAULTS)
// The stairs of an edge become a slope. Each pixel looks for the strongest edge beside it, follows it both ways to where the row ends in
// a step, and takes as much of the colour beyond as the true edge would cover of it: half at a step, nothing in the middle between two.
vec4 smoothed(vec2 place) {
    const float STRIDES[10] = float[](1., 1., 1., 1., 1.5, 2., 2., 3., 5., 8.);
    vec4 low = textureGather(scene, place - texel * .5), high = textureGather(scene, place + texel * .5);
    vec2 tone = vec2(1, 0);
    #ifdef GL_ARB_gpu_shader5
    // A foe's red line is as green as a dark floor. So red counts too, with the sign that makes the edge clearer.
    vec4 lowRed = textureGather(scene, place - texel * .5, 1), highRed = textureGather(scene, place + texel * .5, 1);
    tone.y = dot(vec4(low.xz, high.zx) - low.y, vec4(lowRed.xz, highRed.zx) - lowRed.y) < 0 ? -.5 : .5;
    low += lowRed * tone.y; high += highRed * tone.y;
    #endif
    float here = low.y;
    vec4 beside = vec4(low.xz, high.zx) - here;         // left, below, right, above
    bool isLevel = abs(beside.y + beside.w) + abs(high.y - high.z) + abs(low.w - low.x)
        >= abs(beside.x + beside.z) + abs(high.y - high.x) + abs(low.w - low.z);
    vec2 both = isLevel ? beside.yw : beside.xz;
    float rise = abs(both.x) > abs(both.y) ? both.x : both.y, side = abs(both.x) > abs(both.y) ? -1 : 1, steep = abs(rise);
    vec2 across = (isLevel ? vec2(0, side) : vec2(side, 0)) * texel, along = (isLevel ? vec2(1, 0) : vec2(0, 1)) * texel;

    vec2 border = place + across * .5, far = vec2(0), ends = vec2(0);
    float middle = here + rise * .5, least = steep * .25;
    bvec2 goesOn = bvec2(steep > .03);
    for (int i = 0; i < 10 && any(goesOn); i++) {
        far += vec2(goesOn) * STRIDES[i];
        if (goesOn.x) ends.x = dot(textureLod(scene, border - along * far.x, 0).rg, tone) - middle;
        if (goesOn.y) ends.y = dot(textureLod(scene, border + along * far.y, 0).rg, tone) - middle;
        goesOn = lessThan(abs(ends), vec2(least));
    }
    far -= .5;
    bool first = far.x < far.y;
    float end = first ? ends.x : ends.y, slope = end * rise > 0 ? .5 - min(far.x, far.y) / (far.x + far.y) : 0;
    // What is as small as a pixel would flicker: it gives half of itself away.
    float alone = clamp(abs(dot(beside, vec4(.2)) + (high.y + low.w - here * 2) * .1) / max(steep, .03), 0, 1);
    alone *= alone * (3 - alone * 2);
    return texture(scene, place + across * max(slope, min(alone * alone, .5))).grba;
}
#else
#ifndef GL_ARB_derivative_control
#define dFdxFine dFdx
#define dFdyFine dFdy
#endif

// The same from whole pixels, as a software renderer takes long to filter: here the scene comes unfiltered. Pixels are shaded in fours:
// each reads its two outer neighbours and learns the inner ones from the derivatives.
vec4 smoothed(vec2 place) {
    vec2 odd = vec2(ivec2(gl_FragCoord.xy) & 1) * 2 - 1, outwards = odd * vec2(dFdx(odd.x), dFdy(odd.y)) * .5;      // 1 or -1 each way
    vec2 outer = place + texel * outwards, farther = place + texel * outwards * 3;
    vec4 whole = texture(scene, place);
    vec3 c = whole.grb;
    vec3 beside = texture(scene, vec2(outer.x, place.y)).grb - c, over = texture(scene, vec2(place.x, outer.y)).grb - c;
    vec3 besideIn = -dFdxFine(c) * outwards.x, overIn = -dFdyFine(c) * outwards.y;
    // The stronger neighbour each way is what lies across an edge. Along the flatter edge the row is followed, to where it ends in a step.
    // The four agree on which one that is, so that each looks along it outwards only and learns from its neighbour how it goes on inwards.
    vec3 x = abs(beside.g) > abs(besideIn.g) ? beside : besideIn, y = abs(over.g) > abs(overIn.g) ? over : overIn;
    float flatter = abs(y.g) - abs(x.g);
    flatter = flatter * 2 - dFdxFine(flatter) * outwards.x;
    flatter = flatter * 2 - dFdyFine(flatter) * outwards.y;
    bool isLevel = flatter > 0;
    vec3 across = isLevel ? y : x;
    vec2 near = isLevel ? vec2(beside.g, besideIn.g) : vec2(over.g, overIn.g);
    float far = texture(scene, isLevel ? vec2(farther.x, place.y) : vec2(place.x, farther.y)).r;
    float farIn = far - (isLevel ? dFdxFine(far) * outwards.x : dFdyFine(far) * outwards.y);
    vec4 ends = clamp(vec4(near, vec2(far, farIn) - c.g) * (1 / (across.g + (across.g < 0 ? -.02 : .02))), 0, 1);
    return vec4(c + across * min(dot(ends, vec4(.22, .22, .2, .2)), .5), whole.a);
}
#endif

void main() {
    vec2 place = at;
    vec2 off = at - .5;
    #ifdef FAULTS
    place = .5 + off * (1 + faults.y * (dot(off, off) - .5));
    #endif
    #ifdef SCOPE
    // The eye is on the glass: beside it all is out of focus, and so is within it whatever stands close before the lens.
    float reach = length(vec2(off.x * texel.y / texel.x, off.y)) * 2, glass = 1 - smoothstep(.93, .96, reach);
    vec4 seen = glass > 0 ? smoothed(place) : vec4(0), blurred = texture(soft, place) * .2;
    for (int i = 0; i < 4; i++) blurred += texture(soft, place + texel * (vec2(i & 1, i >> 1) * 2 - 1) * 9) * .2;
    seen = mix(blurred.grba, seen, glass * clamp(metres(place) * .4 - .3, 0, 1));
    #else
    vec4 seen = smoothed(place);
    #endif
    vec3 c = seen.rgb;
    #ifdef FAULTS
    vec2 drift = off * dot(off, off) * faults.x;
    c.r = texture(scene, place + drift).g; c.b = texture(scene, place - drift).b;
    #endif
    #if defined(FOCUS) || defined(TONES)
    float far = metres(place);
    #endif
    #ifdef FOCUS
    float sharp = focus.x < 0 ? metres(vec2(.5)) : focus.x;      // below 0: whatever is in the middle
    float blur = clamp(abs(far - sharp) / max(far, .1) * focus.y - .1, 0, 1) * focus.z;
    c = mix(c, texture(soft, place).grb, min(blur, 1));
    #endif
    #ifdef BLOOM
    vec4 glowing = texture(glow, place);
    // What shines behind a near figure does not wash over it. The beams are only as long as the air before it, and none lie over what
    // glows: beyond 1 that is what the number tells, and in their blue a red fire would be pink.
    float air = seen.a * (1 / ALL_AIR), beams = max(min(air, 5 - air * 4), 0);
    vec3 g = glowing.rgb * min(.45 + air * 4, 1), gleam = g * g * bloom + beam * (glowing.a * glowing.a * beams);
    c = sqrt(gleam + c * c * (1 - gleam * .7));
    #ifdef LENS
    vec3 extra = max(g - shine.a, 0) * shine.rgb;
    #ifdef FAULTS
    extra *= 1 + texture(dirt, at).rgb * focus.w;
    #endif
    c += extra * (1 - c);
    #endif
    #endif
    float colors = saturation;
    #ifdef SPARED
    vec2 beside = (at - spared.xy) * spared.zw;
    float figure = 0;
    if (dot(beside, beside) < 1) {
        vec2 rim = 1.3 / vec2(textureSize(sparedShape, 0));     // the line round him is his, too
        for (int i = 0; i < 4; i++) figure += textureLod(sparedShape, at + rim * (vec2(i & 1, i >> 1) * 2 - 1), 0).r * .25;
        figure = smoothstep(.02, .3, figure);
    }
    colors = max(colors, colorOfSpared * figure);
    #endif
    #ifdef GRADE
    c = contrasted(c);
    float l = c.g, lit = 1 - dot(off, off) * .3, vivid = colors * lit;
    c = c * (shade + brighter * l) * vivid + l * (lit - vivid);
    #else
    c = mix(vec3(dot(c, vec3(.3, .6, .1))), c, min(colors, 1));
    #endif
    #ifdef SPARED
    // Through what hides him he shines red.
    c = mix(c, vec3(1, .22, .16) * (.55 + .45 * c.g), figure * .7 * smoothstep(.6, 1., sparedAway - metres(place)));
    #endif
    #ifdef TONES
    float light = dot(c, vec3(.3, .6, .1)), distant = clamp(far / 60, 0, 1);
    c = mix(vec3(light), c, 1 - tones.x * (1 - light) * .6 - tones.y * distant * .6);
    c = mix(c, c * closeTint.rgb * 1.6, closeTint.a * (1 - distant) * .3);
    c = mix(c, c * farTint.rgb * 1.6, farTint.a * distant * .3);
    c = mix(c, fogTint.rgb, fogTint.a * distant * .4);
    c = mix(c, c * c * (3 - 2 * c), tones.z);
    #endif
    #ifdef SCOPE
    c = mix(c, c * c * (3 - 2 * c), glass * .4);
    #endif
    #ifdef LENS
    c *= 1 - dot(off, off) * corners;
    #endif
    #ifdef FAULTS
    c += (fract(sin(dot(gl_FragCoord.xy + tones.w, vec2(12.9898, 78.233))) * 43758.5453) - .5) * faults.z * .12;
    #endif
    #ifdef LOOKUP
    vec3 graded = clamp(c * grade.x, 0, 1);
    graded = mix(look(lookUp, graded, grade.z), look(lookUpBlend, graded, grade.w), grade.y);
    float steps = clamp(metres(place) / planes.y * 7, 0, 7), step0 = floor(steps);
    int i0 = int(step0), i1 = min(i0 + 1, 7);
    float share = mix(depthMask[i0 / 4][i0 % 4], depthMask[i1 / 4][i1 % 4], steps - step0);
    c = mix(c, graded, texture(mask, at).r * share);
    #endif
    #ifdef MOTION
    // It streams outwards at the picture's edges. In its middle an old picture would be a second man beside the first.
    c = mix(c, texture(previous, .5 + (at - .5) * .985).rgb, kept * smoothstep(.3, .65, length(at - .5)));
    #endif
    result = vec4(c, 1);
    #ifdef CUTOUT
    result *= texture(sceneDepth, at).r < 1 ? 1. : 0.;
    #endif
}
