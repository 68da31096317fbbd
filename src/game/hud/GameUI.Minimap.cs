namespace Game;

// The level from above.
public sealed partial class GameUI
{
    const int MapPixels = 256;

    [Stored] public Picture uiMinimap;
    [Stored] public SceneObject MiniMap_AttackMark;     // its parent is turned

    public void InitMiniMap(Camera minmapCam)
    {
        ReleaseMiniMap();
        var picture = new Texture(MapPixels, MapPixels);
        var material = new Material(Shader.Find("Unlit/Transparent Masked")!) { Texture = picture };
        material.SetTexture("_Mask", Assets.Get<Texture>("MiniMap/miniAlpha"));
        (uiMinimap.Material, uiMinimap.Texture, minmapCam.Target) = (material, picture, picture);
    }

    void ReleaseMiniMap()
    {
        if (uiMinimap.Texture != null) uiMinimap.Texture.Destroy();
    }
}
