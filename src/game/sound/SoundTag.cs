namespace Game;

// The sounds that code asks of an actor's EventSound. Clips ask for more, by their event OnSoundEvent.
// An actor may lack any of them; the template named here is one that must not.
public static class SoundTag
{
    [ListedIn("PlayerCharacter/Soldier")]
    public const string
        FootStep = "FootStep",
        MoveStart = "MoveStart",
        MoveArrive = "MoveArrive",
        FireDraw = "FireDraw",
        FireSheath = "FireSheath",
        Equip = "Equip",
        Idle = "Idle",
        Hit = "Hit",
        Damage = "Damage",
        Dead = "Dead",
        Respawn = "Respawn",
        HeadShot = "HeadShot",
        HeadShotBlood = "HeadShotBlood",
        HeadShotVoice = "HeadShotVoice";

    [ListedIn("WP_Common/Rifle")] public const string Fire = "fire", Reload = "reload";
    [ListedIn("WP_Common/Flame")] public const string FireLoop = "fireloop", FireEnd = "fireend";
    [ListedIn("WP_Common/Sniper")] public const string ScopeZoom = "scopezoom";
    [ListedIn] public const string FireStart = "firestart";     // Fire stands in for it

    [ListedIn("PJ_Launchers/Projectile")] public const string Start = "start", Launch = "launch", Explode = "explode";
    [ListedIn("PJ_Grenades/Timer")] public const string Bounce = "bounce";
    [ListedIn("FX_Explosions/FuelBlast", "FX_Explosions/MachineGone")] public const string Explosion = "Explosion";
    [ListedIn("IT_Boxes/HelpBox")] public const string Open = "open";
}
