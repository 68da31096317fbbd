in vec4 color; in vec4 uv; in vec3 room; flat in vec2 edge; flat in vec3 sun; out vec4 result;
uniform sampler2D picture;      // colours come multiplied by their opacity, but for clouds: see WorldTextures
#if defined SOFT || defined MEETS
uniform sampler2D sceneDepth;
uniform vec2 depths;
#endif

// A cloud goes from a cool shade to a warm light: its picture tells from which side light comes through its body and how much of it from the eye's, its
// corners which side of the whole cloud they are on (-1 to 1). Green first.
const vec3 shade = vec3(.59, .56, .67), sunny = vec3(1.2, 1.23, 1.14);
vec3 lit(vec3 facing, float open) {
    float light = dot(facing.xy, normalize(sun.xy)) * 1.2 + open * .5 + room.z * .7 - .76;
    // Two faint steps in it are where a brush would change its tone.
    float tone = .5 + .5 * light * inversesqrt(.4 + light * light);
    return mix(shade, sunny, .74 * tone + .15 * smoothstep(.3, .5, tone) + .13 * smoothstep(.64, .82, tone));
}

// Which way something grows on the screen.
vec2 way(float what) { return normalize(vec2(dFdx(what), dFdy(what)) + 1e-9); }

// A blaze: its colour tells where it is as seen from the heart of the whole fire, its edge how hot that is now, down to -1 when it has burnt out. It is
// white in a small heart, then yellow, orange, red and dark smoke. Each of its puffs is hotter where it faces the heart. The gaps between them are darker at
// first; later the last fire glows there.
vec3 burning(vec3 facing, float open, float now) {
    vec2 off = (color.gb * 2 - 1) * FARTHEST_FIRE;
    // Its card may be turned or mirrored.
    vec2 seen = facing.x * way(uv.x) + facing.y * way(uv.y), turned = vec2(dot(seen, way(off.x)), dot(seen, way(off.y)));
    // Round its heart lie lumps, no rings.
    float away = length(off + turned * .22), towards = -dot(turned, off) / (away + .15), gap = clamp((.88 - open) * 2.2, 0, 1), hot = smoothstep(.3, .8, now);
    float h = now * 2.1 - away * 1.5 + towards * .4 - turned.y * .2 + facing.z * .55 + gap * mix(1.3, -.5, hot) - mix(.95, .36, hot);
    const vec4 tones = vec4(.05, .42, .85, 1.4), soft = vec4(.1, .1, .14, .2);
    vec4 s = smoothstep(tones - soft, tones + soft, vec4(vec3(h), h * .6 + now * 1.35 - away * 2)) * smoothstep(-.2, .2, now);
    float warm = smoothstep(-1., .3, now) * clamp(1.5 - away, 0, 1) * clamp(.45 - turned.y * .8, 0, 1);
    float soot = 1 - .3 * smoothstep(-.2, .6, now);       // it is dark as long as it burns, and pales as it thins
    vec3 c = lit(facing, .3 + .7 * open) * vec3(.96, .97, .98) * soot * color.r / max(color.a, .02) + vec3(.16, .55, .01) * warm;
    c = mix(c, mix(vec3(.03, .42, .03), vec3(.2, .86, .04), clamp(h * 2.2, 0, 1)), s.x);
    c = mix(c, vec3(.4, .95, .04), s.y);
    c = mix(c, vec3(.74, .98, .14), s.z);
    // Its heart is no flat disc: it glares where it is hottest.
    return mix(c, mix(vec3(.84, 1, .34), vec3(1, 1, .92), smoothstep(0., 1., now * 1.5 - away * 1.9 + facing.z * .35 - gap * .6)), s.w);
}

// A cloud goes from where it is thinnest: from its rim, and through holes in it. Fire has a clear rim and is soft once it has burnt out; gas is thick only in
// its heart, and the shade that smoke throws is soft all round.
float rim(float thick, float gone) {
    float soft = edge.x < 0 ? mix(.42, .08, smoothstep(-.5, .3, -edge.x - CLOUD_EDGE)) : edge.x == SHADE_EDGE ? .5 : edge.x == GAS_EDGE ? .34 : .4;
    return smoothstep(0., 1., (thick - gone - .04) / max(fwidth(thick) * 1.6, soft));
}

#ifdef FLAMES
// A flame's picture tells how thick it is (alpha), and brings noise that repeats: the air that rises through it draws it aside and out into streaks, and
// tears off its tips. So no two are alike, and each one licks; a large one has more streaks. Green first.
vec4 flaming(float worn) {
    float from = floor(uv.x * SHAPES), age = room.z, y = uv.y, x = fract(uv.x * SHAPES) * 2 - 1;
    #define AT(u, v) vec2((from + (u) * (255 / 256.) + .5 / 256) / SHAPES, (v) * (255 / 256.) + .5 / 256)
    #define STIRRED(u, v) textureLod(picture, AT(fract(u), fract(v)), 0.)
    float sways = STIRRED(x * .1 + sun.x, y * .3 - age * .36 + sun.y).r - .5;
    vec2 streaks = STIRRED(x * .22 * edge.x + sun.z, y * .24 * edge.x - age * .62 - sun.x).gb - .5;
    float aside = x + sways * y * (2.4 - .9 * y) + streaks.x * .6 * y;
    float thick = (textureLod(picture, AT(clamp(aside * .5 + .5, 0, 1), y), 0.).a - FLAME_EDGE) / FLAME_STEEP;
    vec2 far = vec2(x * x, y * y);     // nothing is cut off by its picture's edge
    far *= far;
    thick += .16 * streaks.x - .45 * worn - .5 * far.x * far.x - .4 * far.y * far.y * far.y;
    float torn = .36 * smoothstep(0., .3, streaks.y) * smoothstep(.3, .8, y);
    float h = (thick - .4 * torn) * 2 + (1 - y) * .3 + dot(streaks, vec2(1, .25)) - .02;
    vec3 c = mix(vec3(.1, .7, .01), vec3(.28, .98, .02), smoothstep(.05, .22, h));
    c = mix(c, vec3(.55, 1, .05), smoothstep(.3, .45, h));
    c = mix(c, vec3(.8, 1, .24), smoothstep(.54, .7, h));
    c = mix(c, vec3(1), smoothstep(.82, 1.04, h));
    thick -= torn;
    return vec4(c, smoothstep(0., max(.1, fwidth(thick) * 1.5), thick) * smoothstep(0., .22, y - .22 * x * x - .16 * clamp(streaks.x + .3, 0, 1)));
}
#endif

#ifdef SOFT
// What lies on the ground follows its form. Its card is level: the eye's own place on it, and how high it is above it, tell where the ground that is seen
// there lies on the card. It ends where that rises or falls much, as things that stand there do.
vec2 onGround(float solid, out float left) {
    float share = solid / uv.w, first = floor(uv.x * SHAPES) / SHAPES;
    left = smoothstep(.55, .25, abs(room.x * (1 - share)));
    return clamp(mix(room.yz, uv.xy, share), vec2(first + .004 / SHAPES, 0), vec2(first + .996 / SHAPES, 1));
}
#endif

void main() {
    #if defined SOFT || defined MEETS
    float solid = depths.y / (texelFetch(sceneDepth, ivec2(gl_FragCoord.xy), 0).r * 2 - 1 - depths.x);
    #endif
    #ifdef SOFT
    if (uv.z < 0) {
        float left;
        vec4 spot = texture(picture, onGround(solid, left));
        result = vec4(spot.grb * color.rgb, spot.a * color.a) * left;
        return;
    }
    #endif
    vec4 t = texture(picture, uv.xy);
    float whole = 1 / max(t.a, .004), steep = abs(edge.x);
    // By these signs Cards.Add tells what kind it is. A blaze is a cloud, too.
    // A software renderer would work out all of a fire for each mote of dust: so what a run of cards does not need is left out.
    #ifdef FIRES
    bool isBlaze = edge.x < 0;
    #else
    const bool isBlaze = false;
    #endif
    #ifdef FLAMES
    bool isFlame = edge.y < 0;
    #else
    const bool isFlame = false;
    #endif
    #ifdef CLOUDS
    bool isCloud = steep > 1 && !isFlame;
    #else
    const bool isCloud = false;
    #endif
    vec3 facing = vec3(t.rg * 2 - 1, 0);
    facing.z = sqrt(max(0, 1 - dot(facing.xy, facing.xy)));
    if (isBlaze) result = vec4(burning(facing, t.b, steep - CLOUD_EDGE) * color.a, color.a) * t.a;
    // Light from the ground lies on a cloud's foot.
    else if (isCloud) result = vec4(lit(facing, t.b) * color.rgb * (1.35 - .35 * clamp(room.x, 0, 1)), color.a) * t.a;
    else result = vec4(t.grb * color.rgb, t.a * color.a);
    // Towards the floor or a wall, which would cut it in a line, it thins out, smoke only just above the floor: it lies there.
    vec2 clear = clamp(room.xy, 0, 1);
    // Towards a wall a cloud wears away, too, puff by puff: one that faded there would end in an upright line.
    float worn = abs(edge.y), gone = worn / steep + (isCloud ? 1 - clear.y : 0);
    result *= (isCloud ? rim(t.a, gone) : clamp(t.a * steep - worn, 0, 1)) * whole;
    // It lies there as balls do, or its foot would be ruled: its puffs end in their own round undersides, smoke rises towards its rim, and a fire, which
    // is one ball, towards its sides. Gas lies on it.
    float aside = (color.g * 2 - 1) * FARTHEST_FIRE;
    float low = isBlaze ? (.6 + .4 * facing.z * t.b) / (1 + 9 * aside * aside) : steep == GAS_EDGE ? .96
        : (.8 + .2 * facing.z * t.b) * (.5 + .5 * min(t.a * 2.7, 1));
    float foot = isBlaze ? mix(.3, .08, smoothstep(-.5, .3, steep - CLOUD_EDGE)) : steep == GAS_EDGE ? .26 : .14;
    result *= isCloud ? clamp((clear.x - 1 + low) / min(low, foot), 0, 1) : min(clear.x, clear.y);
    #ifdef FLAMES
    if (isFlame) {
        vec4 flame = flaming(worn);
        result = vec4(flame.rgb * color.rgb, color.a) * flame.a;
    }
    #endif
    #ifdef MEETS
    // A shell ends at what is solid, in a bright line: a few pixels wide, however flat the two meet, and none where one merely hides the other.
    float deep = solid - uv.w, width = min(.05 + .004 * uv.w, fwidth(deep) * 2.4 + 1e-4);
    vec4 line = vec4(mix(color.rgb / max(color.a, .01), vec3(1), .65), 1);
    result = mix(result * step(0, deep), line, 1 - smoothstep(.6, 1, abs(deep) / width));
    #endif
    #ifdef SOFT
    // In place of the depth test: it thins out as it enters what is solid, so that no floor or wall cuts it in a line. No fire is seen in a crate.
    // A cloud's puffs stand out towards the eye: so each ends there in its own round edge.
    float ahead = (solid - uv.w) * uv.z;
    vec2 within = isBlaze ? vec2(.22, .38) : vec2(-.1, .4);
    result *= isCloud ? smoothstep(within.x, within.y, ahead + facing.z * t.b * .45) : smoothstep(isFlame ? 0. : -.6, .5, ahead);
    #endif
}
