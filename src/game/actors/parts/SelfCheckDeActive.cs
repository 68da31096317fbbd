using System.Numerics;

namespace Game;

// The dome of a shield skill: protects its owner while he stands under it, and goes when its time is up.
public sealed class SelfCheckDeActive : Component
{
    [Stored] public float shieldRadius;
    public float startTime;
    public GameCharacter? ownerChar;

    public void OnObjectActive(float duringTime, GameCharacter owner)
    {
        StopAll();
        (startTime, ownerChar) = (Clock.Now, owner);
        owner.shield = Object.Get<ShellFlash>();
        Run(Protect(duringTime));
    }

    public void CheckOwnerShieldState()
    {
        if (ownerChar != null) ownerChar.bShieldState = Vector3.Distance(ownerChar.position, Object.Position) < shieldRadius;
    }

    Steps Protect(float seconds)
    {
        while (Clock.Now - startTime < seconds)
        {
            CheckOwnerShieldState();
            if (ownerChar != null && ownerChar.bBoarding) Object.Position = ownerChar.position;
            yield return Wait.Frame;
        }
        Uncover();
        yield return Wait.Frame;
        Object.Active = false;
    }

    // A dome that is taken away early must not leave him invulnerable.
    protected override void Deactivated() => Uncover();

    void Uncover()
    {
        if (ownerChar != null) ownerChar.bShieldState = false;
        ownerChar = null;
    }
}
