/*
 * Keeps the options in one JSON file at mFilePath, as a flat object of whole numbers.
 * Option.Initialize calls Load after the device's own graphics are in the fields, so a first start
 * already has values to write. Load hands the tree to Read, and turns to SetDamagedDefaults when
 * the text or a member cannot be used. Save writes the fields as they stand after a change, so it
 * and Read must agree on the names.
 */
namespace Game;

public sealed partial class Option
{
    // One object of numbers; yes is 1.
    void Save()
    {
        // While the effects are locked, PostEffect is false only for the time being, so the
        // player's wish in tempPostEffect is written instead. Language and MaxAimSensitivity are
        // not stored.
        var members = new Dictionary<string, int>
        {
            ["version"] = LatestVersion,
            ["GraphicQuality"] = (int)GraphicQuality,
            ["GraphicLevel"] = GraphicLevel,
            ["EnableSoundVolume"] = EnableSoundVolume,
            ["BGMSoundVolume"] = BGMSoundVolume,
            ["AmbienceSoundVolume"] = AmbienceSoundVolume,
            ["SkillSoundVolume"] = SkillSoundVolume,
            ["EffectSoundVolume"] = EffectSoundVolume,
            ["ObjectSoundVolume"] = ObjectSoundVolume,
            ["EventSoundVolume"] = EventSoundVolume,
            ["Chatting"] = Bit(Chatting),
            ["Vibration"] = Bit(Vibration),
            ["AimSensitivity"] = AimSensitivity,
            ["zoomInAimSensitivity"] = zoomInAimSensitivity,
            ["PushAlarm"] = Bit(PushAlarm),
            ["Sound"] = Bit(Sound),
            ["Bgm"] = Bit(Bgm),
            ["autoZoom"] = Bit(autoZoom),
            ["PostEffect"] = Bit(lock_post ? tempPostEffect : PostEffect),
            ["AtNightAlarm"] = Bit(AtNightAlarm),
            ["KakaoMessage"] = Bit(KakaoMessage),
            ["KakaoProfile"] = Bit(KakaoProfile),
            ["FrameLevel"] = FrameLevel,
            ["ControlType_Normal"] = Bit(ControlType_Normal),
            ["ControlType_Drag"] = Bit(ControlType_Drag),
            ["autoFire"] = Bit(autoFire),
        };
        Files.Write(mFilePath, JsonRecord.Write(members));

        static int Bit(bool flag) => flag ? 1 : 0;
    }

    void Load()
    {
        if (!Files.Exists(mFilePath))
        {
            // Without a file, what the fields hold now becomes the file, the device's graphics
            // included.
            Save();
            return;
        }
        bool whole = JsonTree.Read(Files.ReadText(mFilePath), out var file) && file.IsObject;
        mVersion = (int)file["version"].Number();
        // && binds closer than ||: an unreadable file is never given to Read, and a whole one only
        // with a version from 0 to 2. With version 3, say, nothing is read, the fields stay as
        // they were, and they are then written as version 2.
        if (!whole || mVersion is >= 0 and <= LatestVersion && !Read(file)) SetDamagedDefaults();
        if (mVersion != LatestVersion) Save();
    }

    // False at the first member that is missing: the file then counts as damaged. Players' files have none that you add now, so read a new one
    // apart from these, or everybody loses his settings. The volumes are always full: sounds go on and off as a whole.
    bool Read(JsonTree file)
    {
        bool all = true;
        // A number that is no quality gets through here; ApplyGraphic passes over it.
        GraphicQuality = (eGraphicQuality)Number("GraphicQuality", (int)GraphicQuality);
        GraphicLevel = Number("GraphicLevel", GraphicLevel);
        AimSensitivity = Number("AimSensitivity", AimSensitivity);
        zoomInAimSensitivity = Number("zoomInAimSensitivity", zoomInAimSensitivity);
        Flag("Chatting", ref Chatting);
        Flag("PushAlarm", ref PushAlarm);
        Flag("Sound", ref Sound);
        Flag("Bgm", ref Bgm);
        Flag("PostEffect", ref PostEffect);
        Flag("AtNightAlarm", ref AtNightAlarm);
        Flag("Vibration", ref Vibration);
        Flag("autoZoom", ref autoZoom);
        Flag("KakaoMessage", ref KakaoMessage);
        Flag("KakaoProfile", ref KakaoProfile);
        FrameLevel = Number("FrameLevel", FrameLevel);
        Flag("ControlType_Normal", ref ControlType_Normal);
        Flag("ControlType_Drag", ref ControlType_Drag);
        Flag("autoFire", ref autoFire);
        SetVolumes(100);
        EnableSoundVolume = 100;
        SetAimFactors();
        // Both start alike, so that lifting a lock gives back what was read.
        tempPostEffect = PostEffect;
        SetFrameRate();
        return all;

        int Number(string name, int otherwise)
        {
            // Once a member is missing, all stays false and the later ones keep the values they
            // had. Without FrameLevel, for example, the control types and autoFire are not taken
            // either, even if the file has them.
            all &= file[name].Exists;
            return all ? (int)file[name].Number(otherwise) : otherwise;
        }

        // The present value goes in as 1 or 0, so a missing member leaves the flag as it is.
        void Flag(string name, ref bool field) => field = Number(name, field ? 1 : 0) > 0;
    }

    // The controls stay as far as they were read.
    void SetDamagedDefaults()
    {
        TakeDeviceGraphics();
        SetVolumes(100);
        EnableSoundVolume = 100;
        PushAlarm = AtNightAlarm = KakaoMessage = KakaoProfile = false;
        // Both aims go to the top: 30 / (30 / 2f) makes a factor of 2.
        AimSensitivity = zoomInAimSensitivity = MaxAimSensitivity;
        SetAimFactors();
        Chatting = Sound = Bgm = PostEffect = Vibration = autoZoom = tempPostEffect = true;
        FrameLevel = 3;
        SetFrameRate();
    }
}
