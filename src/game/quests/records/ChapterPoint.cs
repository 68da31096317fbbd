/*
 * Carries a stored array of scene objects, empty by default.
 */
namespace Game;

[Stored]
public sealed class ChapterPoint : Component
{
    public SceneObject[] objPoint = [];
}
