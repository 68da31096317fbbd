namespace Game;

// What a level sounds like when nobody fights: a loop, and sounds that come now and then.
// The same class describes it in a template.
public sealed partial class AmbienceSound : SoundPresenter
{
    const eSoundCategory Category = eSoundCategory.SND_Ambience;

    [Stored] SceneObject? _main;      // the template of the loop
    [Stored] List<Intermittent> _intermittents = [];
    Sound? loop;
    float _authored;        // the loop's own volume

    // The loop's share of its volume, and the way to another one: within buildings less is heard of the world outside.
    float fStartPer, fTargetPer = 1, fFadePer = 1;
    float fTagetTime, fProgressTime;

    protected override void Created()
    {
        base.Created();
        Fetch(Category);
    }

    public override void Generate()
    {
        var template = Choose();
        var level = template == null ? null : template.Get<AmbienceSound>();
        if (level == null) return;
        loop = Make(Category, level._main);
        if (loop != null) StartLoop();
        _intermittents = [.. level._intermittents.ConvertAll(Copy)];
        foreach (var sounds in _intermittents) Run(_StartIntermittent(sounds));
    }

    // Silent until the next frame gives it its volume.
    void StartLoop()
    {
        _authored = loop!.Volume;
        (loop.Loop, loop.RollOff, loop.Volume) = (true, RollOff.Linear, 0);
        loop.Play();
    }

    // A level has its own, or that of its kind, its map or its time of day.
    SceneObject? Choose()
    {
        var words = LevelInfo.CurrentActWords();
        string first = words.Length > 0 ? words[0] : "", second = words.Length > 1 ? words[1] : "";
        var own = Template(Category, "SND_AMB_" + first);
        if (own != null) return own;
        if (first == "Chapter5" && second != "")
            return Template(Category, second is "Act6" or "Act7" ? "SND_AMB_Chapter5_Night" : "SND_AMB_Chapter5_Day");
        var found = KindOf(first, second, words.Length) is { } name ? Template(Category, name) : null;
        return found != null ? found : Template(Category, "SND_AMB_Default");
    }

    static string? KindOf(string first, string second, int words)
    {
        if (second == "Tutorial") return "SND_AMB_Chapter2";
        if (words == 1 && first == "SpecialMode_Air_Strike") return "SND_AMB_Chapter3";
        if (first != "PvP" || second != "3v3") return null;
        var map = Core.Singleton.Get<GameRegistry>()?.BattleRoom.OVBattleInfo;
        string scene = map == null ? "" : map.strSceneName;
        if (scene == "3vs3_freighter") return "SND_AMB_PVP_Freighter";
        if (scene == "3vs3_whitenight") return "SND_AMB_PVP_Whitenight";
        if (!Util.IsIndividualPlay()) return scene == "3vs3_warehouse" ? "SND_AMB_PVP_Warehouse" : null;
        return scene switch
        {
            "ffa_Foundry" => "SND_AMB_PVP_Foundry",
            "ffa_RepairYard" => "SND_AMB_PVP_RepairYard",
            "ffa_shanghai" => "SND_AMB_PVP_Shanghai",
            "ffa_Desert" => "SND_AMB_PVP_Desertcamp",
            _ => null,
        };
    }

    public void SetFadeInAmbienceVolume(float time, float TargetPer) =>
        (fStartPer, fTargetPer, fTagetTime, fProgressTime) = (fFadePer, TargetPer, time, 0);

    // One step of a fade: by the whole way a second, whatever time it was given.
    public float FadeInAmbience() => Fade();
    public float FadeOutAmbience() => Fade();

    float Fade()
    {
        if (fProgressTime < fTagetTime)
        {
            fProgressTime += Clock.Delta;
            return fStartPer + fProgressTime * (fTargetPer - fStartPer);
        }
        fTagetTime = fProgressTime = 0;
        return fTargetPer;
    }

    protected override void Tick()
    {
        if (loop == null) return;
        var manager = mSoundManager!;
        if (manager._EnableVolumeSetting && fTagetTime > 0) fFadePer = Fade();
        float faded = manager._EnableVolumeSetting ? fFadePer : 1;
        loop.Volume = manager._EffectMute ? 0 : manager.Scaled(_authored, manager._AmbienceSoundVolume) * faded;
    }
}
