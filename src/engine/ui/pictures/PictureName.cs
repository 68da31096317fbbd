namespace Engine;

/// The name of a sprite as templates write it. The content check so finds a name that nothing is painted for.
readonly record struct PictureName(string Text);
