using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Game;

// The attacker's side of a hit: what it does, and who tells the server.
public partial class GameActor
{
    const int SeedCount = 5000;
    const float GuardBreakingDamage = 100_000;

    public HitBoxRatio[] hitboxRatio = [];      // by body part, Head to Leg

    // Works out one hit of this actor on the target, without applying it.
    public virtual bool ExecuteAttack(GameActor? target, DamageInfoStruct? damageinfo, Vector3 vHitPosition, Vector3 vHitNormal,
        EHitBox ehitbox, HitBox? hitboxcomp, string? bonename, [NotNullWhen(true)] out DamageInstance? inst, bool bIgnoreStats = false) { inst = null; return false; }

    // Weapons and projectiles add themselves.
    public virtual void SetupAttackerParam(ref DamageInstance inst) { }

    // Only the player's own bullets and projectiles fell a target.
    static bool CountsInTraining(DamageInstance hit, GameActor target) => default!;

    bool BreaksGuards(DamageInstance hit) => default!;

    float BodyPartRatio(HitBox? box) => default!;

    void ReadHitBoxRatios()
    {
        if (GameFactory.Find<ovGameConfigure>(0) is var rules && rules != null) hitboxRatio = rules.hitboxRatio;
    }

    // A hit on the scenery.
    public virtual bool HitLevelObject(SceneObject? hitObject, Vector3 hitPosition, Vector3 hitNormal, DamageInfoStruct? dmgInfo) => default!;

    protected GameEffect? Impacts => inGameScene == null ? null : inGameScene.IngameEffect;

    public virtual void NotifyShot() { }
    public virtual void NotifyAttackBoxTouched(GameActor attacked, EHitBox hitBoxType) { }

    // In a networked match a hit is not applied but reported, by the one client that answers for the attacker.
    public void _ProcessAttacked_MultiPlay<T>(GameCharacter owner, T attacked, DamageInstance damage) where T : GameActor
    {
        // The server knows nothing of god mode: it would lower a health that the victim's client keeps.
        if (attacked is GameCharacter { Invincible: true } or GameCharacter { bGodMode: true } || !Util.IsPVPModePlay()) return;
        bool answersForOwner = owner.GamePlayerStatus switch
        {
            ePlayerStatus.Mine => true,
            ePlayerStatus.AI => owner.IsDrone ? attacked.iActorID != owner.iActorID : Util.IsHost(),
            _ => false,
        };
        if (answersForOwner) _SendDamageInfo(owner, attacked, damage);
    }

    // A drone carries its owner's net id, so a hit on it must not travel.
    public void _SendDamageInfo(GameActor attacker, GameActor attacked, DamageInstance damage)
    {
        if (attacked is GameCharacter { IsDrone: true } || !ActorMessages.Begin(out var packet)) return;
        packet.Write(attacker.uNetId);
        DamageRecord.Of(damage, attacked).Write(packet);
        ActorMessages.Send(WYUSER_GAMESERVER_PROTOCOL.WY_PLAY_DAMAGE_REQ);
    }
}
