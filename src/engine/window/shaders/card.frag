in vec4 color; in vec4 uv; in vec3 room; flat in vec2 edge; flat in vec3 sun; out vec4 result;
uniform sampler2D picture;      // colours come multiplied by their opacity, but for clouds: see WorldTextures
#if defined SOFT || defined MEETS
uniform sampler2D sceneDepth;
uniform vec2 depths;
#endif

// A cloud goes softly from a cool shade to a warm light: its picture tells where its puffs face and how little of each other's
// shade lies on them, its corners which side of the whole cloud they are on (-1 to 1). Green first.
const vec3 shade = vec3(.58, .56, .72), middle = vec3(.9, .9, .95), sunny = vec3(1.36, 1.4, 1.28);
const float side = .4;          // how much that counts beside the puffs
vec3 lit(vec3 facing, float open) {
    float light = dot(facing.xy, normalize(sun.xy)) * .75 + facing.z * .1 + room.z * side - (1 - open) * .3;
    return mix(mix(shade, middle, smoothstep(-.6, .1, light)), sunny, smoothstep(.15, .75, light));
}

// A blaze: its colour tells where it is as seen from the heart of the whole fire, its edge how hot that is now. From a small white heart over yellow,
// orange and a dark red to smoke, all with clear edges: what its puffs turn to the heart is hottest, their backs turn dark first, and the last fire
// glows in the gaps between them. It goes on to -1 when it has burnt out.
vec3 burning(vec3 facing, float open, float now) {
    vec2 off = (color.gb * 2 - 1) * FARTHEST_FIRE;
    float away = length(off);
    vec2 inward = -normalize(vec2(dFdx(away), dFdy(away)) + 1e-6), across = normalize(vec2(dFdx(uv.x), dFdy(uv.x)) + 1e-9), along = normalize(vec2(dFdx(uv.y), dFdy(uv.y)) + 1e-9);
    float towards = facing.x * dot(across, inward) + facing.y * dot(along, inward);
    away += .08 * (sin(off.x * 11 + facing.y * 3) + sin(off.y * 9 - facing.x * 3));        // or its bands would be rings
    float h = now * 2.1 - .6 - away * 1.75 + towards * .42 - facing.z * (.5 - .3 * now) + (1 - open) * (1.3 - .5 * now);
    vec4 s = smoothstep(vec4(0, .22, .6, .96), vec4(.09, .34, .72, 1.08), vec4(min(h, now * 3))) * smoothstep(.02, .2, now);
    // Its light is on what the smoke turns to the heart, and goes with it.
    float warm = smoothstep(-.6, .5, now) * smoothstep(.1, .8, towards) * clamp(1.1 - away, 0, 1);
    vec3 c = mix(lit(facing, .6 + .4 * open) * color.r + vec3(.1, .4, .02) * warm, vec3(.06, .4, .03), s.x);
    c = mix(c, vec3(.3, .93, .04), s.y);
    c = mix(c, vec3(.66, 1, .12), s.z);
    return mix(c, vec3(.97, 1, .8), s.w);
}

// One sees a little way into smoke, less into fire; a cloud's shade on the ground has a broad rim. Gas is thin within its rim, and thicker towards its heart.
float rim(float thick, float steep) {
    float edge = smoothstep(.04, .04 + max(steep < 8 ? .5 : steep > 15 ? .12 : .24, fwidth(thick) * 1.5), thick);
    return steep > 8 && steep < 10 ? edge * mix(.5, 1, smoothstep(.05, .6, thick)) : edge;
}

void main() {
    vec4 t = texture(picture, uv.xy);
    float whole = 1 / max(t.a, .004), steep = abs(edge.x);
    // By these signs Cards.Add tells what kind it is. A blaze is a cloud, too.
    bool isBlaze = edge.x < 0, isFlame = edge.y < 0, isCloud = steep > 1 && !isFlame;
    vec3 facing = vec3(t.rg * 2 - 1, 0);
    facing.z = sqrt(max(0, 1 - dot(facing.xy, facing.xy)));
    // Its smoke goes ball by ball: half seen through, all that lies behind each other in it would show.
    float gone = isBlaze ? (1 - color.a) * .45 : 0., left = sqrt(color.a);
    if (isBlaze) result = vec4(burning(facing, t.b, steep - CLOUD_EDGE) * left, left) * t.a;
    else if (isCloud) result = vec4(lit(facing, t.b) * color.rgb, color.a) * t.a;
    else result = vec4(t.grb * color.rgb, t.a * color.a);
    // Towards the floor or a wall, which would cut it in a line, it thins out, smoke only just above the floor: it lies there.
    // A flame stands on the floor and is not to end in tips there: it melts into its glow.
    vec2 clear = clamp(room.xy, 0, 1);
    float worn = abs(edge.y);
    result *= (isCloud ? rim(t.a - worn / steep - gone, steep) : clamp(t.a * steep - worn, 0, 1)) * whole;
    // Its lobes end there in their own round undersides, or its foot would be ruled.
    result *= isCloud ? clamp((min(clear.x, clear.y) - (1 - facing.z * t.b) * .6) * 3, 0, 1) : min(clear.x, clear.y);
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
