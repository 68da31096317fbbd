namespace Game;

// The rifle of a computer-driven sharpshooter, whose controller gets its laser.
public sealed class SnipeWeapon : Weapon
{
    [Stored] public SceneObject? laserScope;

    public override void StartActor()
    {
        base.StartActor();
        if (ownerChar != null && ownerChar.Controller is GeneralBotAIController bot) bot.laserScope = laserScope;
        if (laserScope != null) laserScope.Active = false;
    }
}
