in vec4 color; in vec4 uv; in float rise; flat in vec2 edge; out vec4 result;
uniform sampler2D picture;      // colours come multiplied by their opacity
#ifdef SOFT
uniform sampler2D sceneDepth;
uniform vec2 depths;
#endif
void main() {
    vec4 t = texture(picture, uv.xy);
    result = vec4(t.grb * color.rgb, t.a * color.a);
    // Towards the floor, which would cut it in a line, a cloud wears away to its hearts, and all else thins out.
    float above = clamp(rise, 0, 1), worn = edge.x > 1 ? max(edge.y, edge.x * (1 - above)) : 0;
    result *= clamp(t.a * edge.x - worn, 0, 1) / max(t.a, .004);
    result *= edge.x > 1 ? min(1, above * 3) : above;
    #ifdef SOFT
    // In place of the depth test: it thins out as it enters what is solid, so that no floor or wall cuts it in a line.
    float solid = depths.y / (texelFetch(sceneDepth, ivec2(gl_FragCoord.xy), 0).r * 2 - 1 - depths.x);
    result *= smoothstep(-.6, .5, (solid - uv.w) * uv.z);
    #endif
}
