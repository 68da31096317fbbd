/*
 * Describes a cartridge by its set, grade and level, its name and colour, and its experience and
 * prices. By the key rule below, set 3, grade 2 and level 5 give 325. The factory holds the
 * cartridges as a table.
 */
namespace Game;

// A cartridge; its key is its set times 100, its grade times 10 and its level.
[Stored]
public sealed class ovCartridgeTableInfo : ovFactoryItemBase
{
    public string Itemcode = "";
    public string CartridgeName = "";
    [Refer(typeof(SpriteArt))] public string ImageName = "";
    public Color FontColor = Color.White;
    /// <summary>
    /// The colour as hexadecimal text, held apart from FontColor; both start as white.
    /// </summary>
    public string StrFontColor = "ffffff";
    public int SetNo, Grade, Level;
    public int UpgradeExp, RawExp;
    public int ReSalePrice, UpgradePrice;

    protected override void Created()
    {
        base.Created();
        // Only an empty name is filled from the record's general one; a name that is set stays.
        if (CartridgeName == "") CartridgeName = strRepresentName;
    }
}

[FactoryMenu("Cartridge Table", 5000)]
public sealed class ovCartridgeTableInfoFactory() : ovFactory<ovCartridgeTableInfo>("CartridgeTableInfoFactory");
