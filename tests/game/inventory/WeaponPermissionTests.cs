/*
 * Checks which weapons the inventory lets a soldier equip, sell or take apart. Both tests fill the
 * account with InventoryShow.Furnish, open the page or window concerned and ask it directly.
 */
namespace Game.Tests;

public sealed class WeaponPermissionTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each case, so each has its own stage and Dispose
    /// ends it.
    /// </summary>
    readonly PopUpStage stage = new(Client.Content);

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(WeaponEnumType.ALL, "AR00501 AS01101 AK03431 AM02201")]
    [InlineData(WeaponEnumType.AR, "AR00501"), InlineData(WeaponEnumType.AS, "AS01101")]
    [InlineData(WeaponEnumType.AK, "AK03431"), InlineData(WeaponEnumType.AM, "AM02201"), InlineData(WeaponEnumType.AG, "")]
    public void A_soldier_may_take_the_kind_of_weapon_that_he_is_trained_for(WeaponEnumType trained, string allowed)
    {
        InventoryShow.Furnish(stage);
        var page = (MainWeaponInven)stage.Enter(ELobbyPage.MainWeaponInven);
        // The training is changed after the page is open, so IsCanEquip has to go by the table's
        // value at the time of the call.
        GameFactory.Find<ovCharacterInfo>(1)!.weaponAllow = trained;
        // AR99999 is missing from each expected list, even for ALL and AR: the right prefix is not
        // enough.
        Assert.Equal(allowed, string.Join(' ', Array.FindAll(["AR00501", "AS01101", "AK03431", "AM02201", "AR99999"], page.IsCanEquip)));
    }

    /// <summary>
    /// Either experience or a part above level 1 is enough to keep a weapon from being taken apart.
    /// </summary>
    [Theory, InlineData(0, 1, true), InlineData(100_000, 1, false), InlineData(0, 2, false)]
    public void Any_weapon_may_be_sold_in_a_batch_but_only_a_plain_one_taken_apart(int exp, int partLevel, bool apart)
    {
        InventoryShow.Furnish(stage);
        stage.Enter(ELobbyPage.Warehouse);
        stage.Ui.PopUpClick(EPopUpMenu.POP_WeaponBatchProcess);
        var (window, weapons) = ((PopWeaponBatchProcess)stage.Top, GameRegistry.Current!.User.WeaponInvenData);
        // Index 3 is serial 4, a weapon in nobody's slot. The changed copy goes back into the
        // list, and its 4500 experience is replaced by the case's value.
        var weapon = weapons[3] = weapons[3] with { exp = exp, part = new() { c_level = partLevel } };
        Assert.Equal((true, apart), (window.CanBatchProcess(weapon.isn, sale: true), window.CanBatchProcess(weapon.isn, sale: false)));
    }
}
