namespace Game;

// Hides its object some time after it was shown, which frees it for its pool.
public sealed class ObjectPoolActive : Component
{
    [Stored] public float disapearTime = 3;   // seconds
    [Stored] public Particles? particleObj;

    protected override void Activated() => Run(Disappear());

    Steps Disappear()
    {
        yield return Wait.Seconds(disapearTime);
        if (particleObj != null)
        {
            particleObj.Stop();
            particleObj.Time = 0;
        }
        Object.Active = false;
    }
}
