namespace Game;

// Somebody who takes part in a match. His loadout is the lobby player's own: changes there reach the match.
public sealed partial class Player(EquipData equipData)
{
    public uint NetID { get; set; }
    public string NickName { get; set; } = "";
    public bool IsAI { get; set; }
    public int TeamID { get; set; }
    public int Level { get; set; }
    public int Experience { get; set; }         // of his account, in a match on the game server
    public int EloPoint { get; set; }
    public int EloRanking { get; set; }
    public int SeatIndex { get; set; }
    public bool IsHost { get; set; }
    public EquipData EquipData { get; set; } = equipData;
    public CharacterInven? CharInven { get; set; }
    public WeaponInven[] EquippedWeapon { get; set; } = [];
    public ActorArmor[] EquippedArmor { get; set; } = [];
    public CartridgeInven[] EquippedCartridge { get; set; } = [new(), new()];
    public UserSlotType SlotType { get; set; }
    public GameReport? Report { get; set; }
    public int GameResultRanking { get; set; }
    public string clanName { get; set; } = "";
    public string clanMark { get; set; } = "";

    public bool IsMercenary => EquipData.helper_f == 'Y';

    // A bot's, in a match without the game server: there its nickname is a number, and all have the same soldier.
    public string? CallSign { get; set; }
    public string? Skin { get; set; }

    public void Init() => InitReport();

    public void InitReport()
    {
        Report ??= new();
        Report.Init();
    }
}
