in vec4 color; in vec4 uv; in vec3 room; flat in vec2 edge; flat in vec3 sun; out vec4 result;
uniform sampler2D picture;      // colours come multiplied by their opacity, but for clouds: see WorldTextures
#if defined SOFT || defined MEETS
uniform sampler2D sceneDepth;
uniform vec2 depths;
#endif

// A cloud goes from a cool shade to a warm light, without a line between them: its picture tells where its swells face and how little of each other's shade
// lies on them, its corners which side of the whole cloud they are on (-1 to 1). Green first.
const vec3 shade = vec3(.47, .45, .62), sunny = vec3(1.31, 1.36, 1.25);
const float side = .48;          // how much that counts beside the swells
vec3 lit(vec3 facing, float open) {
    float light = dot(facing.xy, normalize(sun.xy)) * .66 + facing.z * .12 + room.z * side - (1 - open) * .4;
    return mix(shade, sunny, smoothstep(-.36, .56, light));
}

// Which way something grows on the screen.
vec2 way(float what) { return normalize(vec2(dFdx(what), dFdy(what)) + 1e-9); }

// A blaze: its colour tells where it is as seen from the heart of the whole fire, its edge how hot that is now. From a white heart over yellow, orange
// and red it goes to smoke: crowns and what faces away from the heart turn dark first, and the last fire glows in the gaps between them. It goes on to
// -1 when it has burnt out.
vec3 burning(vec3 facing, float open, float now) {
    vec2 off = (color.gb * 2 - 1) * FARTHEST_FIRE;
    // Its card may be turned or mirrored.
    vec2 seen = facing.x * way(uv.x) + facing.y * way(uv.y), turned = vec2(dot(seen, way(off.x)), dot(seen, way(off.y)));
    float away = length(off), towards = -dot(turned, off) / (away + .15);
    away += .12 * sin(off.x * 5 + turned.x * 2.5 + 1) * sin(off.y * 6 - turned.y * 2.5);       // or its bands would be rings
    float h = min(now * 2.6 - .55 - away * 1.5 + towards * .45 + (1 - open) * (2.5 - .5 * now) - turned.y * .4 - max(off.y - .2, 0) * .8 + facing.z * .6 - .5, now * 4.5);
    vec4 s = smoothstep(vec4(-.08, .1, .4, .75), vec4(.24, .56, .95, 1.35), vec4(h)) * smoothstep(.12, .5, now);
    // Its light is on what the smoke turns to the heart, and goes with it.
    float warm = smoothstep(-.5, .6, now) * clamp(1.2 - away, 0, 1) * clamp(.5 - turned.y * .8, 0, 1);
    float soot = 1 - .4 * smoothstep(0, .6, now);       // it is black as long as it burns, and pales as it thins
    vec3 c = mix(lit(facing, .3 + .7 * open) * vec3(1, .98, 1.06) * soot * color.r / max(color.a, .02) + vec3(.17, .38, .02) * warm, vec3(.12, .62, .04), s.x);
    c = mix(c, vec3(.38, .98, .05), s.y);
    c = mix(c, vec3(.74, 1, .16), s.z);
    return mix(c, vec3(.98, 1, .82), s.w);
}

// A cloud ends in a clear rim, and goes from there inwards: so its heads come apart, in place of turning to glass. What is thin has a soft one.
float rim(float thick) { return smoothstep(.06, .125 + .4 * (1 - color.a), thick); }

// A fire's is a little softer and frayed by its threads: it is not to be cut out of paper, and melts into what burns behind it.
float tongues(float thick, float open) { return smoothstep(.04, .2 + .4 * (1 - color.a), thick - .1 * (1 - open)); }

void main() {
    vec4 t = texture(picture, uv.xy);
    float whole = 1 / max(t.a, .004), steep = abs(edge.x);
    // By these signs Cards.Add tells what kind it is. A blaze is a cloud, too.
    // A software renderer would work out all of a fire for each mote of dust: so what a run of cards does not need is left out.
    #ifdef FIRES
    bool isBlaze = edge.x < 0;
    #else
    const bool isBlaze = false;
    #endif
    #ifdef CLOUDS
    bool isFlame = edge.y < 0, isCloud = steep > 1 && !isFlame;
    #else
    const bool isCloud = false;
    #endif
    vec3 facing = vec3(t.rg * 2 - 1, 0);
    facing.z = sqrt(max(0, 1 - dot(facing.xy, facing.xy)));
    if (isBlaze) result = vec4(burning(facing, t.b, steep - CLOUD_EDGE) * color.a, color.a) * t.a;
    else if (isCloud) result = vec4(lit(facing, t.b) * color.rgb, color.a) * t.a;
    else result = vec4(t.grb * color.rgb, t.a * color.a);
    // Towards the floor or a wall, which would cut it in a line, it thins out, smoke only just above the floor: it lies there.
    // A flame stands on the floor and is not to end in tips there: it melts into its glow.
    vec2 clear = clamp(room.xy, 0, 1);
    float worn = abs(edge.y);
    result *= (isBlaze ? tongues(t.a - worn / steep, t.b) : isCloud ? rim(t.a - worn / steep) : clamp(t.a * steep - worn, 0, 1)) * whole;
    // It lies there as balls do, or its foot would be ruled: its lobes end in their own round undersides, smoke rises towards its rim, and a fire, which
    // is one ball, towards its sides.
    // Towards a wall its lobes thin out one after the other: it does not lie on that.
    float aside = (color.g * 2 - 1) * FARTHEST_FIRE;
    float low = isBlaze ? (.6 + .4 * facing.z * t.b) / (1 + 9 * aside * aside) : (.8 + .2 * facing.z * t.b) * (.5 + .5 * min(t.a * 2.7, 1));
    result *= isCloud ? clamp((clear.x - 1 + low) / min(low, .25), 0, 1) * smoothstep(0, 1, clear.y * (1 + facing.z * t.b)) : min(clear.x, clear.y);
    #if defined SOFT || defined MEETS
    float solid = depths.y / (texelFetch(sceneDepth, ivec2(gl_FragCoord.xy), 0).r * 2 - 1 - depths.x);
    #endif
    #ifdef MEETS
    // A shell ends at what is solid, in a bright line: a few pixels wide, however flat the two meet, and none where one merely hides the other.
    float deep = solid - uv.w, width = min(.05 + .004 * uv.w, fwidth(deep) * 2.4 + 1e-4);
    vec4 line = vec4(mix(color.rgb / max(color.a, .01), vec3(1), .65), 1);
    result = mix(result * step(0, deep), line, 1 - smoothstep(.6, 1, abs(deep) / width));
    #endif
    #ifdef SOFT
    // In place of the depth test: it thins out as it enters what is solid, so that no floor or wall cuts it in a line.
    result *= smoothstep(-.6, .5, (solid - uv.w) * uv.z + (isBlaze ? facing.z * .8 : 0));
    #endif
}
