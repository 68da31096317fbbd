/*
 * Builds a match of one against one for skill tests and offers the actions they share. The
 * constructor loads the yard, equips the player through Equip while the room is prepared, pauses
 * the bots and runs the match until the player can act and both sides can be hurt. Teach, AimAt
 * and Hit then work with characters of that running match, and Dispose ends it.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// A real match on an open yard: my soldier, and twelve metres ahead an enemy who stands still.
public sealed class SkillYard : IDisposable
{
    /// <summary>
    /// The floor box is 1 thick and centred at -0.5, so its top lies at height 0. South and North
    /// stand at z -6 and 6, which makes the twelve metres between the two soldiers.
    /// </summary>
    const string Yard = """
        <Object name="Yard">
          <Object name="LevelInfo" tag="LevelInfo"><LevelInfo ActName="PvP 3v3" /></Object>
          <Object name="CutSceneControl"><CutSceneControl /></Object>
          <Object name="Floor" layer="Floor" at="0 -0.5 0"><BoxCollider size="60 1 60" /></Object>
          <Object name="Plan">
            <LevelPlan />
            <Object name="All">
              <PlanPart />
              <Object name="South" use="Plan/Low" at="1 0 -6" to="North" />
              <Object name="North" use="Plan/Low" at="1 0 6" turn="0 180 0" />
              <Object name="Start1" use="Plan/Start" at="1 0 -8" to="South" />
              <Object name="Start2" use="Plan/Start" at="1 0 8" turn="0 180 0" to="North" />
            </Object>
          </Object>
        </Object>
        """;

    public readonly LocalMatch Match;
    public CharacterHuman Me => Match.Me;
    public CharacterHuman Enemy => Match.Bots[0];

    public SkillYard(string weapon = "AR00501", int item = 0, int soldier = 1)
    {
        Match = new("Yard", 1, new() { Bots = 1, Weapons = [weapon, "AS01101"], Prepare = Equip }, ("Levels/Yard.xml", Yard));
        Match.PauseBots();
        // Without this wait a test could hit a body that is still invincible, or ask for a throw
        // while input is locked.
        Match.Until(() => !Me.bLockInput && !Me.Invincible && !Enemy.Invincible && Me.bThrowEnable);

        void Equip(BattleRoom room)
        {
            var me = room.Players.First(player => !player.IsAI);
            // The number is padded to five digits, so soldier 1 is looked up as CZ00001.
            me.CharInven!.itemcode = InGameManager.EnterTestSoldier($"CZ{soldier:00000}").GetCharacterItemCode();
            if (item == 0) return;
            var items = me.EquipData.GetItemSkillData(0);
            items.SetSkill(0, $"KZ{item}", 77);
            items.skill_count_01 = 2;
        }
    }

    /// Hands somebody a skill in mid-match, with all that it must load.
    public T Teach<T>(GameCharacter pupil, int key) where T : ovSkillInfo => (T)Arena.Teach(pupil, key);

    /// Several times, since the eye moves with the view.
    public void AimAt(Vector3 point)
    {
        for (int i = 0; i < 5; i++, Match.Frames(2)) Me.RotateViewLookAt(point, true, false);
    }

    /// What a hit of 100 on the body takes.
    public static float Hit(GameCharacter attacker, GameCharacter victim)
    {
        // The health is read here and put back at the end, so repeated calls start from the same
        // value. The tuple below works out its right side first, so the loss is taken before the
        // old health is restored.
        float before = victim.fHealth_s;
        var damage = new DamageInfoStruct { fAbsoluteDamage = 100, eDamageType = EDamageType.Bullet };
        damage.powerOneShot_splashDamage_rate = 1;          // never critical
        attacker.ExecuteAttackGameCharacter(victim, damage, victim.collisionCenter, Vector3.UnitY, EHitBox.None, null, "", false);
        (float taken, victim.fHealth_s) = (before - victim.fHealth_s, before);
        return taken;
    }

    public void Dispose() => Match.Dispose();
}
