/*
 * Builds the in-game display for tests and moves its time on by hand. The constructor keeps an
 * order: the `PopUpStage` first, then device, web and mode, then ten soldiers entered in the
 * shared `GameRegistry`, and after them the `GameUI`, which finds them already seated. Tests
 * change `Hud`, `Markers` or `Soldiers`, call `Frames` or `Play` to let this take effect, and
 * dispose of the stage at the end.
 */
using System.Linq;

namespace Game.Tests;

/// The match display in any mode and language, over ten soldiers who do nothing by themselves. Their net ids are 1 to 10; I am the first.
public sealed class HudStage : IDisposable
{
    static readonly string[] names =
        ["Falcon_07", "João_M", "별빛저격수", "Копьё", "Marta.K", "IronMoth", "Tundra", "바람개비", "Nine Lives", "WWWWWWWWWWWW"];

    readonly PopUpStage stage;

    public readonly GameUI Hud;
    public readonly ScriptedWeb Web;
    public readonly CharacterHuman[] Soldiers = new CharacterHuman[names.Length];

    public List<string> Problems => stage.Problems;
    public DynamicUI Markers => DynamicUI.instance!;

    public HudStage(string content, eGameMode mode, DeviceLanguage language = DeviceLanguage.English, bool touch = false, int myTeam = 0)
    {
        stage = new(content, language);
        Device.Current = new PlainDevice { Language = language, Handheld = touch };
        Web = new();
        GameRegistry.Current!.ModeInfo = GameFactory.Find<ovModeInfo>((int)mode);
        // Seats 0 to 4 join my side, 5 to 9 the other. `1 - myTeam` only swaps 0 and 1, so
        // `myTeam` must be one of these.
        for (int i = 0; i < names.Length; i++) Soldiers[i] = Enlist(i, i < 5 ? myTeam : 1 - myTeam);
        Hud = Scene.Create(stage.Load("UI", "InGame").Get<SceneObject>("GameUI")!).Get<GameUI>()!;
        Hud.Initialize(221);
        Hud.SetWeaponSlot((EWeaponSlot)0, "Kestrel", 0, Util.GetFactoryIndexFromItemCode("AR00501"));
        Hud.SetWeaponSlot((EWeaponSlot)1, "Osprey", 1, Util.GetFactoryIndexFromItemCode("AS01101"));
        Hud.SkillSlotInit();
        Frames(2);
    }

    static CharacterHuman Enlist(int seat, int team)
    {
        var registry = GameRegistry.Current!;
        var soldier = new SceneObject(names[seat]) { Active = false }.Add<CharacterHuman>();
        soldier.iFactoryIndex = Util.GetFactoryIndexFromItemCode("CZ00001");
        soldier.fHealth_s = 1000;
        var player = new Player(new())
        {
            NetID = (uint)seat + 1, NickName = names[seat], TeamID = team, Level = 4 + seat * 5, GameCharacter = soldier,
        };
        if (seat % 4 == 1) player.clanName = "Night Watch";
        registry.BattleRoom.Players.Add(player);
        if (seat == 0) (registry.MyPlayer, registry.MyCharacter) = (player, soldier);
        return soldier;
    }

    /// <summary>
    /// Compares the exact type, because `UIWnd_DemModeCountdown` is a `UIWnd_Timer` too and a
    /// search by base type could return the wrong clock. If none matches, the result is null
    /// despite the `!`.
    /// </summary>
    public T Window<T>() where T : UIWndBase => Hud.Object.AllInChildren<T>().Find(window => window.GetType() == typeof(T))!;

    /// The number that a row of digit sprites shows.
    public static string Read(Sprite[] digits) =>
        string.Concat(Array.ConvertAll(digits, digit => digit.SpriteName == "" ? "" : digit.SpriteName[^1..]).AsEnumerable().Reverse());

    public void Frames(int count = 1, float seconds = .02f) => stage.Frames(count, seconds);
    /// <summary>
    /// Frames last .02 s here, so 1.5 s makes 75 of them; rounding keeps float error from dropping
    /// one.
    /// </summary>
    public void Play(float seconds) => Frames((int)MathF.Round(seconds / .02f));
    public void Press(string path) => stage.Press(Hud.Object.Find(path)!);

    public void Tap(Key key)
    {
        Input.FeedKey(key, true);
        Frames();
        Input.FeedKey(key, false);
        Frames();
    }

    public void Dispose() => stage.Dispose();
}
