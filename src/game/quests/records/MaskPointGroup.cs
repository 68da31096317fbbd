/*
 * Finds a MaskPoint below this object by its object's name; the first match wins, null without
 * one.
 */
namespace Game;

public sealed class MaskPointGroup : Component
{
    // Among those that are shown.
    public MaskPoint? GetMaskObject(string name)
    {
        foreach (var point in Object.AllInChildren<MaskPoint>(false))
            if (point.Object.Name == name) return point;
        return null;
    }
}
