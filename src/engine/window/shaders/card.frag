in vec4 color; in vec2 uv; out vec4 result;
uniform sampler2D picture;      // colours come multiplied by their opacity
void main() { vec4 t = texture(picture, uv); result = vec4(t.grb * color.rgb, t.a * color.a); }
