namespace Game;

// Whoever aims a sniper's rifle at a player gives him a fight. He takes the longer to find him the farther off he is and the less of him
// shows, and meanwhile his laser tells from where he aims. His first shot goes past, so that it is seen and heard, and the next ones are meant for
// the body, which survives one.
public partial class MercenaryAIController
{
    bool sparesHim;                     // the player whom he fights, while that one is unhurt
    float beganAfter;                   // the shot before this fight
    Weapon? lasersGun;
    LaserScope? laser;

    bool Snipes => bPvP_Play && Body.currentWeapon is var gun && gun != null && gun.eType == EWeaponType.Sniper;
    bool SnipesAtPlayer => targetChar is CharacterHuman { IsPlayedByPerson: true } && Snipes;

    // His finger is on the trigger, and his eye on the player: until the shot he does not lower the rifle.
    bool TakesAim => pHuman != null && pHuman.bUnderSnipeFireReady && SnipesAtPlayer;

    public float SecondsToFind
    {
        get
        {
            const float Near = 5, MetresASecond = 22, InCover = .5f, Knee = .5f;
            if (!SnipesAtPlayer) return 0;
            bool isCovered = !LineOfSight.IsFreeToShoot(Eye(), targetChar!.position + System.Numerics.Vector3.UnitY * Knee);
            return MathF.Max(0, DistanceTo(targetChar) - Near) / MetresASecond + (isCovered ? InCover : 0);
        }
    }

    // Who kills and does not fall is not always spared.
    void BeginSnipingAt(CharacterHuman player)
    {
        const float Least = .6f;
        sparesHim = Chance.Game.Range(0f, 1) < MathF.Max(Least, Mercy(player));
        beganAfter = Body.currentWeapon!.fTimeLastShot;
    }

    bool IsWarningShot => Snipes && sparesHim && Body.currentWeapon!.fTimeLastShot == beganAfter;

    // A hit on the head would end him before he knows that he is in a fight.
    bool SparesHeadOf(GameCharacter target)
    {
        const float Unhurt = .8f;
        return target == warned && sparesHim && SnipesAtPlayer && target.Status is { } full && target.fHealth_s > Unhurt * full.MaxHealth;
    }

    // Only he whom it concerns sees it.
    void PointLaser()
    {
        var gun = Body.currentWeapon;
        bool aims = Snipes && targetChar != null && targetChar == Registry.MyCharacter && !Body.IsDead() && IsOutToFire && !gun!.IsBetweenShots;
        if (aims && gun != lasersGun) (lasersGun, laser) = (gun, gun!.Object.InChildren<LaserScope>(hidden: true));
        if (laser == null) return;
        if (aims) laser.targetPos = gun!.vFireDest;
        if (aims == laser.Object.Active) return;
        laser.Object.Active = aims;
        if (aims) laser.LaserSet();
    }
}
