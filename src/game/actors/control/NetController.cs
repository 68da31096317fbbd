using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game;

// Applies what the game server says of its character. Every controller of a match is one. What names nobody known is dropped.
public partial class NetController : Controller
{
    public EDamageType damageT;                 // of its character's last hit: the notice of a death does not tell it
    GameActor? weaponT;                         // what dealt that hit, if it is known here

    // The packet stands behind the net id that chose this controller.
    public void ProcessDataFromServer(Packet packet)
    {
        var character = controlledCharacter;
        if (character == null) return;
        switch ((WYUSER_GAMESERVER_PROTOCOL)packet.CommandID)
        {
            case WY_PLAY_MOVE_NOTICE: _ActorMoveState(character, packet); break;
            case WY_PLAY_DAMAGE_NOTICE: _ActorDamageInfo(character, packet); break;
            case WY_PLAY_MULTIDAMAGE_NOTICE: ManyHits(character, packet); break;
            case WY_PLAY_DEATH_NOTICE: _ActorDeadInfo(character, packet); break;
            case WY_PLAY_SKILL_NOTICE: _ActorPlaySkill_Notice(character, packet); break;
            case WY_PLAY_GET_ITEM_NOTICE: _OpenGameItemBox(character, packet); break;
        }
    }

    static GameCharacter? CharacterOf(uint netID) => Util.GetPlayer(netID)?.GameCharacter;

    // The client that has made the move hears of it too, when its soldier may have made the next one already.
    static void _ActorMoveState(GameCharacter character, Packet packet)
    {
        if (character.IsDecidedHere) return;
        packet.Read(out byte state);
        character.ChangeMovingByNet((EMovingState)state, ActorMessages.ReadStateParam(packet));
    }

    // The client that has started the skill hears of it too.
    static void _ActorPlaySkill_Notice(GameCharacter character, Packet packet)
    {
        if (character.IsDecidedHere) return;
        packet.Read(out int skill);
        character.skillManager.StartSkillbyMultiPlayNotice(skill, true, ActorMessages.ReadSkillParam(packet));
    }

    static void _OpenGameItemBox(GameCharacter character, Packet packet)
    {
        packet.Read(out int boxID);
        packet.Read(out int reaction);
        if (GameInfo.FindActor(boxID) is GameItemBox box) box.OpenGameItemBox(character.uNetId, reaction);
    }

    void ManyHits(GameCharacter attacker, Packet packet)
    {
        packet.Read(out byte count);
        for (int i = 0; i < count; i++) _ActorDamageInfo(attacker, packet);
    }

    void _ActorDamageInfo(GameCharacter attacker, Packet packet)
    {
        packet.Read(out float health);
        var record = DamageRecord.Read(packet);
        (damageT, weaponT) = (record.Type, GameInfo.FindActor(record.WeaponId));
        var target = TargetOf(record);
        if (target == null) return;
        var hit = new DamageInstance
        {
            attackerTop = attacker.GetTopAttacker(),
            attackerWeapon = weaponT,
            attackerProjectile = GameInfo.FindActor(record.ProjectileId),
            fCurrentHealth = health,
            fDamageAmount = record.Amount,
            DamageFlag = record.Flags,
            eDamageType = record.Type,
            eHitBoxAttacked = record.HitBox,
            hitBox = (uint)record.HitBoxIndex < (uint)target.hitBoxArray.Length ? target.hitBoxArray[record.HitBoxIndex] : null,
            vHitPosition = record.Position,
        };
        bool serverKeepsItsHealth = target is not (ObjectCharacter or MechCharacter);
        target.OnAttacked(attacker, hit, serverKeepsItsHealth);
    }

    // A drone carries its owner's net id: a hit on it is not one on him.
    static GameCharacter? TargetOf(in DamageRecord record)
    {
        var struck = GameInfo.FindActor(record.TargetId) as GameCharacter;
        if (Util.GetPlayer(record.TargetNetId) is not { } player) return struck;
        return struck != null && struck.IsDrone ? null : player.GameCharacter;
    }
}
