using System.Numerics;

namespace Game;

// Where things of the world lie on the HUD. Places on the screen count from its lower left, with the distance from the camera as z.
public static partial class UIUtil
{
    const float Far = 10000;
    static readonly Vector2 freeOval = new(560, 205);       // half its axes

    static Vector2 Design(UIRoot root) => new Vector2(root.manualWidth, root.manualHeight) / Screen.Size;

    public static Vector3 ConvertPosToUI(Vector3 screenPos)
    {
        var root = GameUI.UiRoot;
        return root == null ? default : new(FromMiddle(root, screenPos), 0);
    }

    static Vector2 FromMiddle(UIRoot root, Vector3 screenPos) => (new Vector2(screenPos.X, screenPos.Y) - Screen.Size / 2) * Design(root);

    public static Vector2 ToScreen(Vector3 at) => GameUI.UiRoot is UIRoot root ? Screen.Size / 2 + new Vector2(at.X, at.Y) / Design(root) : default;

    // Where an object of any interface lies in another one.
    public static Vector3 ConvertLocalPosToLocalPos(SceneObject obj, UIRoot root) => root.Locate(obj);

    public static bool IsTargetInView(Vector3 screenPos, float offsetX, float offsetY) =>
        screenPos.Z >= 0 && screenPos.X >= offsetX && screenPos.Y >= offsetY
            && screenPos.X <= Screen.Width - offsetX && screenPos.Y <= Screen.Height - offsetY;

    // The place of a marker: above what it marks, or at the edge of what the display leaves free, with an arrow there that turns to it.
    // False when that lies straight behind.
    public static bool PlaceMarker(Camera camera, Vector3 marked, float size, out Vector3 at, out Quaternion? toEdge)
    {
        toEdge = null;
        bool seen = ConvertPosToUIEx(out at, camera.WorldToScreen(marked), size, size);
        if (at == GLOBAL.INVALID_VECTOR3) return false;
        if (seen) at.Y += size;
        float way = (new Vector2(at.X, at.Y) / freeOval).Length();
        if (seen && way <= 1) return true;
        toEdge = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-at.X, at.Y));
        at /= MathF.Max(way, .01f);
        return true;
    }

    // The place at that edge in a direction, counted from straight up to the left.
    public static Vector3 AtEdge(float angle)
    {
        var way = new Vector2(-MathF.Sin(angle), MathF.Cos(angle));
        return new(way / (way / freeOval).Length(), 0);
    }

    // True with the place of something that is seen. Otherwise the place where the way to it leaves a frame within the screen's edge;
    // INVALID_VECTOR3 when it lies straight behind.
    public static bool ConvertPosToUIEx(out Vector3 result, Vector3 screenPos, float offsetX, float offsetY)
    {
        result = GLOBAL.INVALID_VECTOR3;
        var root = GameUI.UiRoot;
        if (root == null) return false;
        var place = FromMiddle(root, screenPos);
        if (screenPos.Z > 0 && screenPos.X > 0 && screenPos.X < Screen.Width && screenPos.Y > 0 && screenPos.Y < Screen.Height)
        {
            result = new(place, 0);
            return true;
        }
        if (place == default) return false;
        var way = Vector2.Normalize(screenPos.Z < 0 ? -place : place) * Far;
        var corner = Screen.Size / 2 * Design(root) - new Vector2(offsetX, offsetY);
        ReadOnlySpan<Vector2> frame = [corner, new(-corner.X, corner.Y), -corner, new(corner.X, -corner.Y), corner];
        for (int i = 0; i < 4; i++)
            if (Math2d.LineSegmentsIntersection(default, way, frame[i], frame[i + 1], out var edge) && edge != default)
            {
                result = new(edge, 0);
                return false;
            }
        return false;
    }
}
