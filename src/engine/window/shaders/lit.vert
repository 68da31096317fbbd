// Scenery and bodies. SKINNED moves each vertex by one or two bones. Everything that changes slowly or evenly over a face
// (haze, baked light, the place in the sun's map) is settled here.
layout(location = 0) in vec3 inPos;
layout(location = 1) in vec3 inNormal;
layout(location = 2) in vec4 inColor;
layout(location = 3) in vec2 inUv;
layout(location = 4) in vec4 inBaked;
layout(location = 5) in vec4 inSkin;
uniform mat4 viewProjection;
uniform mat4 sunProjection;             // from the eye, not from the origin
uniform vec3 eye, toSun, sun, fog, fogSun, above, below;
uniform vec3 fogShape;                  // share per metre, how fast it thins with height, where it begins
uniform vec4 groundArea;                // scale and offset from the eye to the picture of the ground
uniform vec3 sunSide;                   // how much brighter the sky is there
uniform float exposure, outline, behind, feet;
uniform vec4 quiet;                     // the air's hue, and how much of its own a far thing loses
uniform vec3 quietFrom;                 // metres, 1 / how many more take half of that, and how much brighter its shade gets
#ifdef SKINNED
uniform mat4 bones[18];
uniform vec4 side;                      // the colour of the body's side, and its strength
uniform float hostile;                  // 1 for a foe's side, 0 for the player's own
uniform vec4 tint;                      // what the paint is multiplied with
uniform vec4 rim;                       // the rim's colour and how closely it keeps to the outline
uniform vec3 rimFrom;                   // the side that it lies on
uniform vec3 alongX, alongZ;            // what lamps beside it add to a face that is turned that way
uniform float fill;                     // 1 for figures and what they hold, 0 for what should look like the scenery
uniform float apart;                    // how clearly legs, chest and head differ
uniform float dressed;                  // 1 for somebody who wears clothes
uniform float handled;                   // 1 for him and for what he carries
flat out vec4 rimLight, stuff;          // how much it is woven, painted metal, leather, skin
flat out float hairy;
flat out vec2 grainSize;                // how often its picture is repeated in a metre, across and along
flat out int grainKind;
out float border;                       // how far the edge of a plate is, up to BORDER metres
// By the kinds of grain: metal is the third, clothes are the fifteenth, leather lies in the place of concrete, skin in that of sand.
const vec4 STUFFS[16] = vec4[16](vec4(0), vec4(0), vec4(0, 1, 0, 0), vec4(0), vec4(0, 0, 1, 0), vec4(0), vec4(0, 0, 0, 1), vec4(0),
    vec4(0), vec4(0), vec4(0), vec4(0), vec4(0), vec4(0), vec4(1, 0, 0, 0), vec4(0));
flat out vec3 rimSide;
#endif
#ifdef OPENINGS
uniform vec4 openings[OPENINGS];
flat out vec4 gaps[OPENINGS];
#endif
#ifdef VEILED
uniform float shown;                    // how much of the body covers what is behind it
flat out float opacity;
#endif
out vec3 ray, normal;                   // from the eye to the point
out vec2 towardsSun;                    // how far these two lead towards the sun
out vec2 uv;                            // in the grain, or in the picture of the ground
#ifdef GROUND
uniform vec3 skyTop, skyLow;
out vec2 grit;                          // the place in the grain
#endif
#ifdef WORN
uniform float wornTo;                   // metres
out vec4 fromEdges;                     // metres to the upper and the lower edge of the face, and to its sides
out vec3 brushAt;                       // the place in the brushwork; how far it has faded with distance
flat out vec4 wears;                    // how far the paint comes off at the edges, how pale that is, how far water runs down, how much its tone varies
const vec4 WEARS[16] = vec4[16](
    vec4(.02, 1.25, .5, .9), vec4(.03, 1.5, .4, .75), vec4(.05, 1.8, .95, 1.15), vec4(.015, 1.2, .1, .8),       // plaster and card, wood, sheet steel, cloth
    vec4(.09, 1.2, .7, .9), vec4(.08, 1.25, .5, .9), vec4(0, 1, 0, .2), vec4(.05, 1.3, 0, .3),                  // concrete, stone, sand, ice
    vec4(.07, 1.6, .9, 1), vec4(.04, 1.2, .6, .8), vec4(.05, 1.8, .7, .85), vec4(0, 1, 0, .4),                  // rust, brick, plates, leaves
    vec4(.03, 1.4, .1, .4), vec4(.05, 1.3, 0, .3), vec4(0, 1, 0, .3), vec4(0, 1, 0, 0));                        // timber, old ice, clothes, water
#endif
#ifdef FOOT
out vec2 foot;                          // how far above the dirt at a thing's foot; the place along it
#endif
out vec3 inSunMap, sunlight;
out vec4 color;                         // linear colour; gloss up to 1, glow beyond
out vec4 ambient;                       // light from all around; grain: whole part the kind, fraction the strength
out float air;                          // see toned in lit.frag
out vec4 haze;                          // light added by the air; share of the rest that comes through; both exposed
#ifdef FAR
out vec3 inShade, bySun;                // what arrives at the eye anyway, and what the sun adds
out vec4 added;                         // by the air and by what glows; glow
#ifdef GRAIN
out vec4 pattern;                       // the place in the grain, which of its smaller copies, how strongly it shows
flat out int patternKind;
#ifdef SKINNED
out vec4 foam;                          // white in the same light, and how much of it lies there
#endif
#endif
#endif
#ifdef LAMPS
uniform vec4 lamps[LAMPS * 2];          // place from the eye and 1 / reach (below 0 if it dyes), then colour and how it dazzles; those not needed are black
flat out vec4 nearLamps[LAMPS * 2];
#endif

void main() {
    vec4 p = vec4(inPos, 1); vec3 n = inNormal;
    #ifdef SKINNED
    #ifdef FAR
    mat4 m = bones[0];                  // a backdrop is of one piece
    #else
    mat4 m = bones[int(inSkin.x)] * (1 - inSkin.z / 255) + bones[int(inSkin.y)] * (inSkin.z / 255);
    #endif
    p = p * m; n = normalize(n * mat3(m));
    #endif
    ray = p.xyz - eye;
    float far = length(ray);
    #if defined(SKINNED) && defined(FAR)
    ambient.rgb = (mix(below, above, n.y * .5 + .5) + max(n.x * alongX + n.z * alongZ, 0)) * (inBaked.r * .85 + .15);
    #elif defined(SKINNED)
    // Where the level gives little light, a soft lamp above the eye makes up for it: nobody turns black in the shade.
    vec3 toEye = -ray / far;
    float lack = fill * clamp(1 - (above.g + below.g) * .45, 0, 1), front = max(dot(n, normalize(toEye + vec3(0, .7, 0))), 0);
    // A foe has a lamp of his own beside the eye, the stronger the farther away he is: one sees who it is before one sees his line. It is
    // weak, or his colours would be pale and he as flat as a cut-out; but who is small in the picture is to be a light figure in his line.
    float tiny = clamp(far / length(viewProjection[1].xyz) * .12 - .7, 0, 1);
    float foe = side.a * hostile * .87 * clamp(far * .05 - .25, .1, 1), key = max(dot(n, normalize(toEye + rimFrom * .8)), 0);
    // A mate is cooler and duller from a few steps on: nobody is to look at him twice. The player's own soldier is nearer than that.
    float mate = side.a * (1 - hostile) * .73 * clamp(far * .25 - 1.2, 0, 1);
    ambient.rgb = (mix(below, above, n.y * .5 + .5) + vec3(.75, .7, .62) * lack * (.15 + front * front)
        + max(n.x * alongX + n.z * alongZ, 0)) * (inBaked.r * .85 + .15) + vec3(1.9, 1.95, 2.05) * ((foe * (.16 + .3 * lack + .2 * tiny) + mate * .3) * key / exposure);
    #else
    ambient.rgb = inBaked.rgb * inBaked.rgb * BAKE_RANGE;
    #ifndef GROUND
    // The sky is brighter and warmer on the sun's side: one face of a box differs from the next in the shade too.
    ambient.rgb *= 1 + sunSide * (dot(n, toSun) + .4);
    #endif
    #endif
    ambient.a = inBaked.a * (255. / 16) + .002;
    normal = n;
    #ifdef GROUND
    uv = ray.xz * groundArea.xy + groundArea.zw;
    grit = p.xz * .5;
    ambient.a = floor(ambient.a) + sqrt(fract(ambient.a)) * .99;
    #else
    uv = inUv;
    #endif
    #ifdef FOOT
    foot = vec2(p.y * 2 + max(n.y, 0) * 4 + (p.y < -.5 ? 99 : 0) - .9, p.x * .83 + p.z * 1.07);
    #endif
    #ifdef WORN
    fromEdges = inSkin * WEAR_STEP;
    bool round = inSkin.z + inSkin.w > 509;
    brushAt = vec3((round ? inUv : abs(n.y) > .8 ? p.xz : vec2(p.x * n.z - p.z * n.x, p.y)) * .25, 1.4 - length(ray) * (1.4 / wornTo));
    wears = WEARS[int(ambient.a)];
    #endif
    #ifdef LAMPS
    nearLamps = lamps;
    #endif

    #ifdef SKINNED
    const float clearance = .055;       // a body's shadow is cast by a coarser copy, which stands out of it here and there
    #else
    float clearance = .065 - .035 * clamp(dot(n, toSun), 0, 1);     // a pixel of the map is deeper on a face that turns away
    #endif
    inSunMap = (vec4(ray + n * clearance, 1) * sunProjection).xyz;
    inSunMap.z = (.5 - inSunMap.z) * SHADE_PER_DEPTH + 1;
    towardsSun = vec2(dot(ray, toSun), dot(n, toSun));
    // It fades in with the angle: along a face that it only grazes, each pixel of its map is a tooth as long as an arm.
    float touching = clamp(towardsSun.y * 3.7, 0, 1);
    sunlight = sun * (touching * touching);

    color = vec4(inColor.rgb * inColor.rgb, inColor.a * 1.25);
    #ifndef SKINNED
    // Near, middle and far at a glance: behind a fight everything loses colour and contrast with distance, and takes on the air's hue.
    // What rises above it loses less: towers, cranes, whatever one finds one's way by.
    // Red wares lose more: a red line is to be seen before them.
    float deep = 1 - exp2(-max(far - quietFrom.x, 0) * quietFrom.y), calm = quiet.a * deep * clamp(1.6 - p.y * .2, deep * .5, 1);
    float grey = dot(color.rgb, vec3(.25, .6, .15)), loss = color.a > 1 ? calm * .2 : min(calm * min(1 + max(color.r - color.g * 2, 0), 1.4), 1);
    color.rgb = mix(color.rgb, (grey * .75 + max(quietFrom.z, 0) * .15) * mix(vec3(1), quiet.rgb, deep * .7), loss);
    sunlight *= 1 - calm * .5;
    ambient.rgb *= 1 + calm * quietFrom.z;
    #endif
    #ifdef OUTLINE
    p.y = max(p.y, feet);               // nothing of him is below the ground that he stands on
    float away = length(p.xyz - eye);
    vec3 look = (p.xyz - eye) / away, aside = n - look * dot(n, look);
    // Straight aside from the eye: along the normals it would be as thin as they turn away from it. As broad near as far, but
    // thinner round those so small that it would swallow them. At the feet it is drawn less far behind, or it would lie below the ground.
    p.xyz += aside * inversesqrt(dot(aside, aside) + .001) * outline * away * mix(.25, .15, clamp((away - 9) / 14, 0, 1))
        + look * behind * clamp((p.y - feet) * 1.5, .08, 1);
    #endif
    gl_Position = p * viewProjection;

    // Haze thickens with distance, thins with height, and is brighter towards the sun.
    air = min((far - BEAMS_FROM) / (BEAMS_TO - BEAMS_FROM), 1) * ALL_AIR;
    float thick = max(far - fogShape.z, 0) * fogShape.x;
    #ifdef SKINNED
    thick *= 1 - fill * .6;             // a figure far off keeps its colours before a paler background
    #endif
    #if defined(SKINNED) && defined(FAR)
    thick /= max(length(viewProjection[1].xyz) * .4, 1);        // what a scope brings near has the colours of near things
    #endif
    thick /= 1 + thick * .5;            // islands and mountains still show
    float clear = exp2(-thick * max(1 - (p.y + eye.y) * fogShape.y, .2));
    float into = max(towardsSun.x / far, 0); into *= into;
    haze = vec4(mix(fog, fogSun, into * into) * (1 - clear), clear);
    #ifdef GROUND
    // Wet ground, which has much gloss, shows the sky: more of it, and lower parts, the flatter one looks.
    float wet = color.a > 1.001 ? 0 : clamp(color.a * 4 - 3, 0, 1), down = clamp(-ray.y / far, 0, 1), grazing = 1 - down;
    vec3 mirrored = mix(mix(skyLow, skyTop, sqrt(down)), mix(fog, fogSun, into * into * into), exp2(-down * 9));
    float share = wet * (.3 + .6 * grazing * grazing);
    // Where snow leans away from the sun only the blue sky lights it; sand keeps its colour.
    if (color.a < 1.001) color.a = int(ambient.a) == 6 ? clamp((color.b - color.r) * 5, 0, .99) : 0;
    color.rgb *= 1 - share;
    haze.rgb += mirrored * share * clear;
    #endif
    #ifdef SKINNED
    #ifndef FAR
    stuff = STUFFS[int(ambient.a)] * dressed;
    hairy = int(ambient.a) == 3 ? dressed : 0;
    // Skin that is as dull as cloth in the shade looks grey and ill.
    ambient.rgb *= 1 + vec3(.65, .5, .38) * (stuff.w * fill * clamp(1.5 - ambient.g * exposure, 0, 1));
    // A plate's and a boot's pattern is finer than that of a crate. Clothes, hair and whatever is carried about have pictures of their own,
    // the first two drawn narrower than they are.
    grainKind = int(ambient.a);
    grainSize = .5 + stuff.y * .7 + stuff.z + stuff.x * vec2(1.5, .5) + hairy * vec2(3.5, .5);
    grainKind += int(stuff.x) * 2 + int(hairy) * 14 + int(handled) * (grainKind == 2 ? 16 : grainKind == 4 ? 15 : 0);
    border = inBaked.g;
    // Hollows keep their colour, and a deeper one.
    float hollow = (1 - inBaked.r) * dressed;
    color.rgb *= 1 - hollow * (.9 - .7 * color.rgb / (max(color.r, max(color.g, color.b)) + .001));
    // A figure shows its side by its livery and by the line around it, and keeps its own colours. Only on those too small for a face is
    // more dyed, and duller what could be taken for the other side's.
    vec3 own = side.rgb * side.rgb;
    #ifdef VEILED
    float dyes = shown > .9 ? min(side.a * 6, 1) : 0;   // who is cloaked stays faint
    #else
    float dyes = min(side.a * 6, 1);    // a fallen man's own colours come back
    #endif
    float bright = dot(color.rgb, vec3(.25, .6, .15)), small = clamp(far / length(viewProjection[1].xyz) * .06 - .8, 0, 1);
    color.rgb = max(mix(vec3(bright) * (1 - mate * vec3(.12, .05, 0)), color.rgb, 1 - mate * .2), 0);
    // Legs, chest and head of a small figure are three tones, whatever he wears: dark cloth is paler the higher up it is.
    float chest = clamp(inPos.y * 6 - 5.3, 0, 1), head = clamp(inPos.y * 10 - 14.3, 0, 1);
    // In strong light it need not be, or a face would be white.
    float dark = clamp(.35 - max(color.r, max(color.g, color.b)), 0, .3) * clamp(2 - ambient.g * exposure, .15, 1);
    color.rgb *= 1 + apart * (vec3(3.4, 3.3, 3.5) * ((chest + head * .2) * dark) - (1 - chest) * .45);
    if (inSkin.w == DYED) color.rgb = mix(color.rgb, (own * own * own * .45 + .009) * (.35 + .8 * sqrt(bright)), dyes * small * .6);
    else {
        float other = hostile > 0 ? color.b - color.r * 2 : color.r - color.g * 3;
        color.rgb = mix(color.rgb, bright * (color.a > 1 ? vec3(2, 1, .2) : vec3(1.1, 1, .9)), dyes * clamp(other / (color.r + color.b + .001) * 1.4, 0, .35 + small * .4));
    }
    // It shines, to be seen from afar. On a foe close by, or near in a scope, it is dyed cloth with light and shade: no line drawn across him.
    float close = hostile * clamp(1.9 - far / length(viewProjection[1].xyz) * .5, 0, 1);
    if (inSkin.w == LIVERY) color = mix(color, vec4(own * (1 - close * (.68 + hollow * .25)) + close * .012, 1.05 - close * .048), min(side.a * 6, 1));
    // A foe's is cool, as if from behind: beside a fire, too, he ends somewhere.
    rimLight = vec4(mix(rim.rgb, own * max(rim.r, max(rim.g, rim.b)) * 1.6, dyes * .5 * (1 - hostile)) * (1 - mate * .6) * (1 - hostile * vec3(.25, .05, -.15)), rim.a); rimSide = rimFrom;
    if (rimFrom != vec3(0)) rimLight.rgb *= 1 - stuff.x * .5;       // cloth has less of it, but flashes like all the rest
    // Through hair, which has the third grain, it shines in the hair's own colour, or a dark crown would be grey, and half so through skin.
    float through = hairy + stuff.w * .5;
    if (rimFrom != vec3(0)) rimLight.rgb *= mix(vec3(1), color.rgb / (max(color.r, max(color.g, color.b)) + .02) * .6, through);
    #endif
    color.rgb *= tint.rgb;
    color.a -= max(color.a - 1, 0) * (1 - tint.g * tint.g);        // the lamps of a body that is burnt out are dead
    #ifdef VEILED
    opacity = shown;
    #endif
    #ifdef OPENINGS
    gaps = openings;
    #endif
    #endif
    haze *= exposure;
    #ifdef FAR
    float glow = max(color.a - 1, 0) * 4;
    #ifdef SKINNED
    // Water that is glossy has foam on it.
    vec4 spray = vec4(vec3(1.9, 1.78, 1.7) * tint.rgb, int(ambient.a) == 15 && glow == 0 ? color.a : 0);
    #ifdef GRAIN
    foam = vec4(spray.rgb * ambient.rgb * haze.a, spray.a);
    #else
    color.rgb = mix(color.rgb, spray.rgb, spray.a * spray.a);
    #endif
    #endif
    inShade = color.rgb * ambient.rgb * haze.a;
    bySun = color.rgb * sunlight * (max(towardsSun.y, 0) * haze.a);
    #if defined(GRAIN) && defined(SKINNED)
    pattern = vec4(uv * .5, 0, fract(ambient.a) * 1.5);
    patternKind = int(ambient.a);
    #elif defined(GRAIN)
    // The copy whose pixels are as large as the screen's is settled here too: to find it for each pixel costs more than to read it.
    float flatness = max(abs(dot(n, ray)) / far, .2);
    patternKind = int(ambient.a);
    float larger = patternKind == 13 ? 1.8 : 0;       // a glacier shows old ice some four times as large
    pattern = vec4(uv * 256 + 65536, clamp(log2(far / (flatness * length(viewProjection[1].xyz))) + .2 - larger, 0, 9), fract(ambient.a) * 1.5);
    #endif
    added = vec4(haze.rgb + color.rgb * (glow * 4 * haze.a), glow * .5 * ALL_GLOW + air);
    #endif
}
