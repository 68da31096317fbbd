namespace Game;

// The choices for a match against bots.
public sealed partial class PVPBotDeathMatchTab : Component
{
    public enum eDifficulty { VeryEasy = 1, Easy, Normal, Hard, VeryHard }
    public enum eMatchType { Individual, Team }

    // Keys of the table of maps.
    public enum eMapName
    {
        Sanghai = 3002,
        Desertcamp = 3003,
        RussianFactory = 3004,
        RepairCenter = 3005,
        Cargoship = 3011,
        Warehouse = 3012,
        Whitenight = 3013,
    }

    public eDifficulty diffycult = eDifficulty.Normal;
    public eMatchType matchtype = eMatchType.Individual;
    public eMapName mapIndex = eMapName.Sanghai;
}
