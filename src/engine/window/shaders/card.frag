in vec4 color; in vec2 uv; out vec4 result;
uniform sampler2D cards;
void main() { float a = texture(cards, uv).r; result = vec4(color.rgb * a, a * color.a); }
