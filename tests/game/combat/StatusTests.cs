/*
 * Checks how status blocks add up, copy and clear, and how skill parameters flag and pack their
 * contents. It works on plain objects, without a match or a scene.
 */
using System.Numerics;

namespace Game.Tests;

public class StatusTests
{
    [Fact]
    public void Abilities_raise_their_values_and_blocks_add_up()
    {
        var status = new Status { eElementalType = EElementalType.FIRE };
        status.ApplyAbility([new() { eAbility = EAbilityType.Armor, Value = 2.9f }, new(), new() { eAbility = EAbilityType.Armor,
            Value = -1.9f }, new() { eAbility = EAbilityType.Health, Value = 50 }, new() { eAbility = EAbilityType.Damage, Value = 1.5f }]);
        Assert.Equal((1, 50, 50, 1.5f), (status.Armor, status.Health, status.MaxHealth, status.DamageAdd));
        // Adding the block to itself doubles it, 1 to 2 and 1.5 to 3, and the null entry is passed
        // over.
        status.Accumulate([null, status]);
        status.DamageWeight[2] = 7;
        Assert.Equal((2, 3f), (status.Armor, status.DamageAdd));

        var weapon = new WeaponStatus { eType = EWeaponType.Sniper, AmmoInMagazine = 30, SpreadAngle = 2 };
        // Rounds add up, 30 and 5 to 35, but the spread stays at 2 whatever the other block holds.
        weapon.Accumulate(new WeaponStatus { AmmoInMagazine = 5, SpreadAngle = 9 });
        weapon.CopyFrom(status);
        Assert.Equal((EWeaponType.Sniper, 35, 2f, 2, 7),
            (weapon.eType, weapon.AmmoInMagazine, weapon.SpreadAngle, weapon.Armor, weapon.DamageWeight[2]));
        // Combining nothing is a reset: the weapon's own fields and the shared ones all go back to
        // their defaults.
        weapon.Combine([]);
        Assert.Equal((EWeaponType.None, 0, 0), (weapon.eType, weapon.AmmoInMagazine, weapon.DamageWeight[2]));
        status.Clear();
        Assert.Equal(EElementalType.FIRE, status.eElementalType);
    }

    [Fact]
    public void Skill_parameters_say_what_they_hold()
    {
        var param = new SkillParam();
        param.CalcFlag();
        Assert.Equal(0b11111 << 14, param.valueFlag);       // rotations that nobody has set
        param.Clear();
        param.intVar2 = 5;
        // Of seven points only the last five fit, so slot 0 holds point 3 and slot 4 holds point
        // 7. The empty path is refused and leaves them in place.
        Assert.True(param.EncodePath([.. Path(7)]) && !param.EncodePath([]));
        param.CalcFlag();
        // The 16 marks intVar2 and the five bits from 9 on mark the vectors. The rotation bits are
        // gone since Clear.
        Assert.Equal(16 | 0b11111 << 9, param.valueFlag);
        Assert.Equal((new Vector3(3, 0, 0), new Vector3(7, 0, 0)), (param.vectorVar[0], param.vectorVar[4]));

        static IEnumerable<Vector3> Path(int points) { for (int i = 1; i <= points; i++) yield return new(i, 0, 0); }
    }
}
