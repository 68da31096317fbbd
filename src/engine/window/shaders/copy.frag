// A picture as it is.
in vec2 at; out vec4 result;
uniform sampler2D scene;
void main() { result = texture(scene, at); }
