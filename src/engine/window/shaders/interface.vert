layout(location = 0) in vec2 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 clip;
layout(location = 4) in vec4 softness;
uniform vec2 size;
uniform float stretch;
out vec2 texel;
out vec4 ink, inside;
void main() {
    texel = place * (65535.0 / 65536.0) * vec2(1.0, stretch);
    ink = colour;
    inside = vec4(position - clip.xy, clip.zw - position) / max(softness * 255.0, vec4(1e-3));
    gl_Position = vec4(position.x / size.x * 2.0 - 1.0, 1.0 - position.y / size.y * 2.0, 0, 1);
}
