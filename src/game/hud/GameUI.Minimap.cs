using System.Numerics;

namespace Game;

// The level from above. Its rim points to the nearest enemy while none is in sight, so that nobody has to search for the fight.
public sealed partial class GameUI
{
    const int MapPixels = 256;
    const float AloneAfter = 5;

    [Stored] public Picture uiMinimap;
    [Stored] public SceneObject MiniMap_AttackMark;     // its parent is turned
    [Stored] public SceneObject objNearest;

    float nextWatch, lastSeen;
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

    // In a demolition the bomb sites lead to the fight.
    void UpdateNearest()
    {
        var nearest = Util.IsDemolitionModePlay() || !Util.IsMultiPlay() || !IsFighting ? null : NearestWhileAlone();
        objNearest.Active = nearest != null;
        if (nearest != null) objNearest.LocalRotation = Bearing(MySoldier!, nearest);
    }

    CharacterHuman? NearestWhileAlone()
    {
        if (MySoldier is not CharacterHuman { bFirstMoveArrived: true } me || me.currentCamera == null)
        {
            lastSeen = Clock.Now;
            return null;
        }
        if (Clock.Now >= nextWatch)
        {
            nextWatch = Clock.Now + HelpLook;
            if (MiniMap_AttackMark.Active || SeesAnEnemy(me)) lastSeen = Clock.Now;
        }
        if (Clock.Now - lastSeen < AloneAfter) return null;
        CharacterHuman? nearest = null;
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && !enemy.IsDead() && !enemy.IsCloacking()
                && (nearest == null || Distance(enemy) < Distance(nearest))) nearest = enemy;
        return nearest;

        float Distance(GameActor other) => Vector3.DistanceSquared(other.Object.Position, me.Object.Position);
    }

    // Turns what points up on the screen towards another; up is where the camera looks.
    static Quaternion Bearing(GameCharacter me, GameActor other) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Angle(me, other));

    static float Angle(GameCharacter me, GameActor other)
    {
        Vector3 view = me.currentCamera!.Object.Forward, way = other.Object.Position - me.Object.Position;
        return MathF.Atan2(way.Z, way.X) - MathF.Atan2(view.Z, view.X);
    }
}
