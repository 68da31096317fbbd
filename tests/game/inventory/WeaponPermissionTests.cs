namespace Game.Tests;

public sealed class WeaponPermissionTests : IDisposable
{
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
        GameFactory.Find<ovCharacterInfo>(1)!.weaponAllow = trained;
        Assert.Equal(allowed, string.Join(' ', Array.FindAll(["AR00501", "AS01101", "AK03431", "AM02201", "AR99999"], page.IsCanEquip)));
    }
}
