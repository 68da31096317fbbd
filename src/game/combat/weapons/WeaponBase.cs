namespace Game;

// What characters attack with.
public abstract partial class WeaponBase : GameActor;
