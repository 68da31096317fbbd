using System.Numerics;

namespace Game;

// The level from above. Its rim points to the nearest enemy while none is in sight, so that nobody has to search for the fight.
public sealed partial class GameUI
{
    const int MapPixels = 256;

    [Stored] public Picture uiMinimap;
    [Stored] public SceneObject MiniMap_AttackMark;     // its parent is turned
    [Stored] public SceneObject objNearest;

    Camera? mapCamera;

    public void InitMiniMap(Camera minmapCam)
    {
        ReleaseMiniMap();
        var picture = new Texture(MapPixels, MapPixels);
        var material = new Material(Shader.Find("Unlit/Transparent Masked")!) { Texture = picture };
        material.SetTexture("_Mask", Assets.Get<Texture>("MiniMap/miniAlpha"));
        (uiMinimap.Material, uiMinimap.Texture, minmapCam.Target) = (material, picture, picture);
        mapCamera = minmapCam;
    }

    // Without its picture the camera would show the map on the whole screen.
    void ReleaseMiniMap()
    {
        if (mapCamera != null) mapCamera.Enabled = false;
        mapCamera = null;
        if (uiMinimap.Texture != null) uiMinimap.Texture.Destroy();
    }

    // Whoever has his dot on the map needs no second mark on its rim.
    static bool HasDotOnMap(GameCharacter one)
    {
        if (one.Marker == null || !one.Marker.Active || MySoldier is not CharacterHuman { MiniMapCamera: SceneObject map }) return false;
        return ((one.position - map.Position) with { Y = 0 }).Length() < map.Get<Camera>()!.OrthographicSize;
    }

    // Turns what points up on the screen towards another; up is where the camera looks.
    static Quaternion Bearing(GameCharacter me, GameActor other) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Angle(me, other));

    static float Angle(GameCharacter me, GameActor other) => Angle(me, other.Object.Position - me.Object.Position);

    static float Angle(GameCharacter me, Vector3 way)
    {
        var view = me.currentCamera!.Object.Forward;
        return MathF.Atan2(way.Z, way.X) - MathF.Atan2(view.Z, view.X);
    }
}
