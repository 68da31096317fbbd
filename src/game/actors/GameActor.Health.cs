namespace Game;

// Health is only a number here: nothing stops it at 0, and healing beyond the maximum raises the maximum.
public partial class GameActor
{
    [Stored] public float fHealth_s = 100;
    public float backUpfHealth_s;               // what it began with
    public ActorEvent? HealthChangeEvent;       // one record for all changes
    [Stored] public bool bAutoDestroyOnDead;
    [Stored] public float fAutoDestroyDelayTime = 5;
    public GameActor? attakerOfKill;

    public virtual bool IsDead() => fHealth_s <= 0;

    public void InitHealth()
    {
        if (CurrentStatus != null) fHealth_s = backUpfHealth_s = CurrentStatus.MaxHealth;
    }

    public void InitHealth(float hp)
    {
        fHealth_s = backUpfHealth_s = hp;
        if (CurrentStatus != null) CurrentStatus.Health = CurrentStatus.MaxHealth = (int)hp;
    }

    public void ModifyHealth(float amount) => SetCurrentHealth(fHealth_s + amount);

    public void SetCurrentHealth(float health)
    {
        fHealth_s = health;
        HealthChangeEvent ??= new(EActorEvent.HealthChanged);
        HealthChangeEvent.floatVar1 = health;
        SendActorEvent(HealthChangeEvent, this, true);
    }

    void TakeHealth(float health)
    {
        fHealth_s = health;
        if (CurrentStatus != null && health > CurrentStatus.MaxHealth) CurrentStatus.Health = CurrentStatus.MaxHealth = (int)health;
    }
}
