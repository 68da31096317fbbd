/*
 * Fills records with made-up values through reflection and checks what their Clone, CopyFrom and
 * reset methods do to the public fields. Filled numbers the fields by position, Sample turns each
 * number into the field's type, and Values and Fields read the result back for comparison. Because
 * fields are found at run time, a new one joins the checks without a change here.
 */
using System.Linq;
using System.Numerics;
using System.Reflection;

namespace Game.Tests;

/// Records that only hold numbers: a field that is added later must not be forgotten by their copy or their reset.
public sealed class PlainRecordTests
{
    [Theory]
    [InlineData(typeof(WeaponScore)), InlineData(typeof(CharacterScore)), InlineData(typeof(NetStateParam))]
    [InlineData(typeof(ArmorForm)), InlineData(typeof(PartForm)), InlineData(typeof(SkillForm))]
    public void A_copy_has_every_field_and_is_another_object(Type kind)
    {
        object record = Filled(kind), copy = kind.GetMethod("Clone")!.Invoke(record, null)!;
        Assert.NotSame(record, copy);
        Assert.Equal(Values(record), Values(copy));
    }

    /// <summary>
    /// The string names the fields that CopyFrom leaves alone, in the order reflection lists them.
    /// Empty means that the copy has to match in full.
    /// </summary>
    [Theory]
    [InlineData(typeof(AI_Status), ""), InlineData(typeof(RotatorConstraint), ""), InlineData(typeof(DamageInfoStruct), "bReflectDamage")]
    [InlineData(typeof(Status), "eElementalType bFold"), InlineData(typeof(WeaponStatus), "eElementalType bFold")]
    [InlineData(typeof(SkillParam), "isNull valueFlag")]
    public void What_copies_field_by_field_forgets_none_but_these(Type kind, string left)
    {
        object record = Filled(kind), copy = Activator.CreateInstance(kind)!;
        kind.GetMethod(nameof(AI_Status.CopyFrom))!.Invoke(copy, [record]);
        Assert.Equal(left, string.Join(' ', Fields(kind).Where(field => !Same(field.GetValue(record), field.GetValue(copy)))
            .Select(field => field.Name)));

        // Equals on two arrays compares references, so arrays are compared element by element.
        static bool Same(object? one, object? other) =>
            one is Array list ? list.Cast<object>().SequenceEqual(((Array)other!).Cast<object>()) : Equals(one, other);
    }

    /// <summary>
    /// Pairs a reset method with the record it must produce. Clear has to leave the identity in
    /// rotVar1, so the blank sets it by hand.
    /// </summary>
    public static readonly TheoryData<string, object> Cleared = new()
    {
        { nameof(NetStateParam.Clear), new NetStateParam { rotVar1 = Quaternion.Identity } },
        { nameof(stEQuestParam.ResetValue), new stEQuestParam() },
        { nameof(stAccountInfoForAccountLink.clear), new stAccountInfoForAccountLink() },
        { nameof(Skill_Tab.UseBonusData.Init), new Skill_Tab.UseBonusData() },
    };

    [Theory, MemberData(nameof(Cleared), DisableDiscoveryEnumeration = true)]
    public void A_reset_leaves_nothing_of_before(string reset, object blank)
    {
        object record = Filled(blank.GetType());
        blank.GetType().GetMethod(reset)!.Invoke(record, null);
        Assert.Equal(Values(blank), Values(record));
    }

    [Fact]
    public void A_quests_progress_keeps_the_old_and_the_new_pair_apart()
    {
        const ENewCondition kills = ENewCondition.KillCount;
        // With isNowData true, 3 and 4 land in the last pair of the long form; with false they
        // land in the first, and the other pair stays 0.
        Assert.Equal(Values(new stEQuestParam(kills, 0, 0, 3, 4)), Values(new stEQuestParam(kills, 3, 4, isNowData: true)));
        Assert.Equal(Values(new stEQuestParam(kills, 3, 4, 0, 0)), Values(new stEQuestParam(kills, 3, 4, isNowData: false)));
    }

    static object?[] Values(object record) => [.. Fields(record.GetType()).Select(field => field.GetValue(record))];
    /// <summary>
    /// Inherited public fields are included; properties and private fields are not checked.
    /// </summary>
    static FieldInfo[] Fields(Type kind) => kind.GetFields(BindingFlags.Public | BindingFlags.Instance);

    static object Filled(Type kind)
    {
        object record = Activator.CreateInstance(kind)!;
        // Counting from 1 moves numbers away from their default 0. An array of three in the first
        // field gets 1, 2, 3, provided the constructor made it: a null array just gets null again.
        foreach (var (index, field) in Fields(kind).Index())
            if (field.GetValue(record) is Array list)
                for (int i = 0; i < list.Length; i++) list.SetValue(Sample(field.FieldType.GetElementType()!, index + i + 1), i);
            else field.SetValue(record, Sample(field.FieldType, index + 1));
        return record;
    }

    /// <summary>
    /// Enums need their own case because Convert.ChangeType cannot make one from an int. A type not
    /// listed here becomes null.
    /// </summary>
    static object? Sample(Type type, int number) =>
        type.IsEnum ? Enum.ToObject(type, number)
        : type == typeof(Vector3) ? new Vector3(number)
        : type == typeof(bool) ? true
        : type == typeof(Quaternion) ? Rotations.FromEuler(number, 0, 0)
        : type.IsPrimitive || type == typeof(string) ? Convert.ChangeType(number, type)
        : null;
}
