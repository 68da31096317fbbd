/*
 * Lets the player choose the kind of match against bots, its difficulty and its map. The choice
 * lies in one static tuple behind three properties, so it outlives the tab and is shared by all
 * its instances. Each button changes the choice and then redraws its own part, while a change of
 * the kind also sets the game mode and resets the map, since the two kinds have different maps.
 * Init has to run before a redraw, because it finds the controls.
 */
namespace Game;

// The choices for a match against bots.
public sealed partial class PVPBotDeathMatchTab : Component
{
    public enum eMatchType { Individual, Team }

    // Keys of the table of maps.
    public enum eMapName
    {
        /// <summary>
        /// Individual matches use 3002 to 3005, team matches 3011 to 3013. The arrows move by one,
        /// so neither run may have a gap, and a new map at an end also needs a change in Maps.
        /// </summary>
        Sanghai = 3002,
        Desertcamp = 3003,
        RussianFactory = 3004,
        RepairCenter = 3005,
        Cargoship = 3011,
        Warehouse = 3012,
        Whitenight = 3013,
    }

    [Stored]
    public sealed class UI_BotDeathMatch : ControlHelper
    {
        [RunTime] public SceneObject mode, difficulty, map;
        [RunTime] public Label modeTitle, modeTitle_sub, modecontent, difficultycontent, mapcontent, mapDescription;
        [RunTime] public Sprite mapBG, modeIcon, strength;

        public override void Init()
        {
            (modeTitle, modeTitle_sub) = (Part<Label>("GameMode/Title_Txt"), Part<Label>("GameMode/Title_Sub_Txt"));
            (mode, difficulty, map) = (Part("Main/Mode"), Part("Main/Difficulty"), Part("Main/Map"));
            (modecontent, modeIcon) = (Part<Label>("Main/Mode/content/_Txt"), Part<Sprite>("Main/Mode/content/Icon"));
            (difficultycontent, strength) = (Part<Label>("Main/Difficulty/content/_Txt"), Part<Sprite>("Main/Difficulty/content/Strength"));
            (mapcontent, mapDescription) = (Part<Label>("Main/Map/content/_Txt"), Part<Label>("Main/Map/content/Description"));
            mapBG = Part<Sprite>("Main/Map/Map_Bg");
        }
    }

    const int IndividualSubtitle = 5093, TeamSubtitle = 5094, IndividualText = 25526, TeamText = 25527, DifficultyTexts = 25510;

    [Stored] public UI_BotDeathMatch uiBotDeathMatch = new();

    /// <summary>
    /// Has to stand above chosen, because static fields are initialised in the order of the text,
    /// and chosen would otherwise start from an empty tuple.
    /// </summary>
    static readonly (eMatchType, eMapName, eDifficulty) usual = (eMatchType.Individual, eMapName.Sanghai, eDifficulty.Normal);

    // A match brings a new lobby, but the player finds his choice as he left it.
    static (eMatchType Type, eMapName Map, eDifficulty Difficulty) chosen = usual;
    /// <summary>
    /// The initialiser registers an action that puts the choice back to the usual one when Statics
    /// resets.
    /// </summary>
    static readonly bool reset = Statics.OnReset(() => chosen = usual);

    public eDifficulty diffycult { get => chosen.Difficulty; set => chosen.Difficulty = value; }
    public eMatchType matchtype { get => chosen.Type; set => chosen.Type = value; }
    public eMapName mapIndex { get => chosen.Map; set => chosen.Map = value; }

    public bool IsTeam => matchtype == eMatchType.Team;

    int ModeKey => (int)(IsTeam ? eGameMode.AI_Team_DeathMatch_Mode : eGameMode.AI_Individual_DeathMatch_Mode);
    (eMapName First, eMapName Last) Maps => IsTeam ? (eMapName.Cargoship, eMapName.Whitenight) : (eMapName.Sanghai, eMapName.RepairCenter);

    /// <summary>
    /// The texts lie in a row in the order of the enum, so a difficulty with the number 2 reads
    /// text 25512. A new difficulty needs its text at the matching place.
    /// </summary>
    public static string NameOf(eDifficulty difficulty) => Text(DifficultyTexts + (int)difficulty);

    public void Init()
    {
        uiBotDeathMatch.Init();
        RefreshUI();
    }

    public void RefreshUI()
    {
        RefreshUI_Mode();
        RefreshUI_Difficulty();
        RefreshUI_Map();
    }

    // The chosen map, or the first one of the other kind.
    public int MapFor(bool teams) => (int)(teams == IsTeam ? mapIndex : teams ? eMapName.Cargoship : eMapName.Sanghai);

    // Makes the current mode the one that the tab shows.
    public void ChooseMode() => Registry.SetGameMode(ModeKey);

    [Handler]
    public void OnClick_BotDeathMatchMode()
    {
        SetMode();
        RefreshUI_Mode();
    }

    public void SetMode()
    {
        // The kind has to change first, because IsTeam, ModeKey and Maps are worked out from it.
        // From an individual match at RepairCenter one press leads to a team match at Cargoship,
        // with the party button shown if the page exists.
        matchtype = IsTeam ? eMatchType.Individual : eMatchType.Team;
        if (MultiPvP.instance != null) MultiPvP.instance.objPartyBtn.Active = IsTeam;
        ChooseMode();
        ResetMap();
    }

    public void RefreshUI_Mode()
    {
        // An unknown mode keeps the title as it was, while the subtitle, the text and the icon
        // still follow the choice.
        if (GameFactory.Find<ovModeInfo>(ModeKey) is var mode && mode != null)
            uiBotDeathMatch.modeTitle.Text = Text(mode.strRepresentNameLanguageTable);
        uiBotDeathMatch.modeTitle_sub.Text = Text(IsTeam ? TeamSubtitle : IndividualSubtitle);
        uiBotDeathMatch.modecontent.Text = Text(IsTeam ? TeamText : IndividualText);
        uiBotDeathMatch.modeIcon.SpriteName = IsTeam ? "Sign/Friends" : "Sign/Soldier";
    }

    [Handler] public void OnClick_BotDeathMatchDiffcultyRight() => StepDifficulty(true);
    [Handler] public void OnClick_BotDeathMatchDiffcultyLeft() => StepDifficulty(false);

    void StepDifficulty(bool bRight)
    {
        SetDiffculty(bRight);
        RefreshUI_Difficulty();
    }

    /// <summary>
    /// Goes round at the ends: one step right of VeryHard is VeryEasy, and one step left of
    /// VeryEasy is VeryHard.
    /// </summary>
    public void SetDiffculty(bool bRight) =>
        diffycult = (eDifficulty)Step((int)diffycult, (int)eDifficulty.VeryEasy, (int)eDifficulty.VeryHard, bRight);

    public void RefreshUI_Difficulty()
    {
        uiBotDeathMatch.difficultycontent.Text = NameOf(diffycult);
        // Without the casts the division would be one of whole numbers, and the gauge would be
        // empty below VeryHard. With them it is full at VeryHard and shows a share of it
        // otherwise.
        uiBotDeathMatch.strength.FillAmount = (float)diffycult / (float)eDifficulty.VeryHard;
    }

    [Handler] public void OnClick_BotDeathMatchMapRight() => StepMap(true);
    [Handler] public void OnClick_BotDeathMatchMapLeft() => StepMap(false);

    void StepMap(bool bRight)
    {
        SetMapIndex(bRight);
        RefreshUI_Map();
    }

    /// <summary>
    /// The run depends on the kind of match. In a team match a step left from 3011 gives 3013, and
    /// in an individual one a step right from 3005 gives 3002.
    /// </summary>
    public void SetMapIndex(bool bRight) => mapIndex = (eMapName)Step((int)mapIndex, (int)Maps.First, (int)Maps.Last, bRight);

    public void ResetMap()
    {
        // The old map belongs to the other kind and lies outside the new run, so the first map of
        // the new one takes its place.
        mapIndex = Maps.First;
        RefreshUI_Map();
    }

    public void RefreshUI_Map()
    {
        var map = GameFactory.Find<ovBattleInfo>((int)mapIndex);
        // A map that is not in the table leaves the name, description and picture of the last one
        // on show.
        if (map == null) return;
        uiBotDeathMatch.mapcontent.Text = Text(map.strRepresentNameLanguageTable);
        uiBotDeathMatch.mapDescription.Text = Text(map.strDescriptionLanguageTable);
        // Takes the first of the map's loading pictures. A list that is null or empty does not
        // match the pattern and gives an empty name.
        uiBotDeathMatch.mapBG.SpriteName = map.loadingImageName is [var picture, ..] ? picture : "";
    }

    // One on or back, and round at the ends.
    static int Step(int value, int first, int last, bool on) => on ? value >= last ? first : value + 1 : value <= first ? last : value - 1;
}
