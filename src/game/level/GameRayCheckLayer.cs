namespace Game;

// The layers that rays look for: single ones by their numbers, several as masks.
public static class GameRayCheckLayer
{
    public static readonly int CharacterLayer = Layers.Number("Character");
    public static readonly int CharacterHitBoxLayer = Layers.Number("CharacterHitBox");
    public static readonly int ProjectileHitBoxLayer = Layers.Number("Projectile");
    public static readonly int LevelObjectLayer = Layers.Number("LevelObject");
    public static readonly int GroundLayer = Layers.Number("Floor");
    public static readonly int DemolitionBombLayerMask = Layers.Number("DemolitionBomb");   // a number, whatever its name says

    public static readonly int GroundLayerMask = Layers.Mask("Floor", "LevelObject");
    public static readonly int ShotStopperMask = GroundLayerMask | Layers.Mask("DemolitionBomb");       // what one hides behind
    public static readonly int CharacterHitBoxLayerMask = Layers.Mask("CharacterHitBox");
    public static readonly int DefaulWeaponInstantHitMask = Layers.Mask("CharacterHitBox", "Projectile") | ShotStopperMask;
}
