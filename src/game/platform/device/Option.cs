/*
 * Holds the player's settings and carries them to the parts that obey them: Quality for graphics
 * and effects, SoundManager for sound, QZ_Vibration for shaking. Initialize takes the device's
 * defaults, lets Load put the file over them, then applies the result. After that a setter changes
 * its field and usually calls Save, while the Apply and Reset methods pass the fields on. Setting
 * and applying are often separate steps, so look at each setter for what it does at once. The
 * effects have a lock, under which the player's wish waits in tempPostEffect.
 */
namespace Game;

// The settings of this device. Others read the fields; every change that goes through here is written at once.
public sealed partial class Option() : BaseApp("uqz.opt")
{
    public enum eLanguage
    {
        KO = 0,
        EN = 1,
        CH = 2,
        TH = 3,
    }

    /// <summary>
    /// Load reads files with versions 0 to LatestVersion and rewrites those that differ from it, so
    /// raising it renews older files. DefaultAim is half of the usual maximum of 30, which makes a
    /// factor of 1.
    /// </summary>
    const int LatestVersion = 2, DefaultAim = 15;

    /// <summary>
    /// The version found in the file by Load, not the one Save writes; it stays 0 when there was no
    /// file.
    /// </summary>
    int mVersion;

    public eLanguage Language = eLanguage.KO;
    public eGraphicQuality GraphicQuality = eGraphicQuality.Low;
    public int GraphicLevel;                    // the step in the settings, 1 to 3
    /// <summary>
    /// ApplyGraphic derives this and ShaderDetail from GraphicQuality; a new quality shows here
    /// only after that.
    /// </summary>
    public int QualityLevel { get; private set; }
    public int ShaderDetail { get; private set; } = 200;
    public bool PostEffect = true;
    public bool lock_post;                      // effects stay off, whatever the player wants
    public bool tempPostEffect = true;          // what he wants, while they are locked
    public int FrameLevel = 3;
    public int FrameRate = 60;

    public bool Sound = true, Bgm = true;
    public int EnableSoundVolume = 1;
    public int BGMSoundVolume = 100, AmbienceSoundVolume = 100, SkillSoundVolume = 100;
    public int EffectSoundVolume = 100, ObjectSoundVolume = 100, EventSoundVolume = 100;

    /// <summary>
    /// The top of the scale for both aims. SetAimFactors divides by half of it, so it must not be
    /// zero, and the factors must be worked out again when it changes.
    /// </summary>
    public int MaxAimSensitivity = 30;
    public int AimSensitivity = DefaultAim, zoomInAimSensitivity = DefaultAim;
    public float AimSensitivity_f = 1, zoomInAimSensitivity_f = 1;
    public bool autoZoom = true, autoFire;
    public bool ControlType_Normal, ControlType_Drag = true;
    public bool Vibration = true;
    public bool Chatting = true;

    public bool PushAlarm, AtNightAlarm;        // set: the player wants none
    public bool KakaoMessage, KakaoProfile;

    public bool _bSceneFog;

    public GraphicDeviceInfoManager _graphicInfoManager { get; } = new();

    /// <summary>
    /// Looked up at each use and null while there is no manager, so callers test it first.
    /// </summary>
    static SoundManager? Sounds => Core.Presenter.Get<SoundManager>();

    public override void Initialize()
    {
        _graphicInfoManager.Initialize();
        // Must follow the manager's Initialize, and come before Load, which writes these values
        // when there is no file.
        TakeDeviceGraphics();
        Load();
        Apply();
        if (_graphicInfoManager._CurrentGraphicDeviceInfo.graphicsPostEffect) return;
        // The device has the last word. This has to come after Load, which sets the flag from the
        // file.
        PostEffect = false;
        ApplyPostEffect();
    }

    void TakeDeviceGraphics()
    {
        GraphicLevel = _graphicInfoManager.GetDefaultGraphicLevel();
        GraphicQuality = _graphicInfoManager.eCurrentGraphicDefaultQuality;
    }

    /// <summary>
    /// Hands over everything, sound included, without writing the file.
    /// </summary>
    public void Apply()
    {
        ApplyGraphic();
        ApplySound();
        ApplyAimSensitivity();
        QZ_Vibration.Renew();
    }

    /// <summary>
    /// For changes made straight in the fields: writes them first, then applies all but the sound.
    /// </summary>
    public void ApplyOption()
    {
        Save();
        ApplyGraphic();
        ApplyAimSensitivity();
        QZ_Vibration.Renew();
    }

    public void ApplyAimSensitivity()
    {
        SetAimFactors();
        ShowAim();
    }

    partial void ShowAim();

    /// <summary>
    /// Useful when a SoundManager has come since the last Apply: the fields still hold what it
    /// should play with.
    /// </summary>
    public void ResetSound() => ApplySound();
    public void ResetGraphic() => ApplyGraphic();

    public void ResetOption()
    {
        // Graphics return to what suits this device, not to fixed values. The control types,
        // autoFire and Language are left alone.
        TakeDeviceGraphics();
        SetVolumes(100);
        EnableSoundVolume = 1;
        // The maximum goes back first, because SetAimFactors divides by it: 15 / (30 / 2f) = 1.
        MaxAimSensitivity = 30;
        AimSensitivity = zoomInAimSensitivity = DefaultAim;
        SetAimFactors();
        Chatting = Vibration = autoZoom = Sound = Bgm = true;
        PostEffect = _graphicInfoManager._CurrentGraphicDeviceInfo.graphicsPostEffect;
        AtNightAlarm = PushAlarm = KakaoMessage = KakaoProfile = false;
        FrameLevel = 3;
        SetFrameRate();
        // SetFrameRate only fills the field; the clock has to be told apart from it.
        Clock.FrameRate = FrameRate;
        Save();
        Apply();
    }

    public void SaveAimSensitivity(int value)
    {
        AimSensitivity = value;
        SetAimFactors();
        Save();
    }

    public void SaveZoomInAimSensitivity(int value)
    {
        zoomInAimSensitivity = value;
        SetAimFactors();
        Save();
    }

    void SetAimFactors()
    {
        // Half the maximum is the neutral point: with a maximum of 30, 15 gives 1, 30 gives 2 and
        // 6 gives 0.4. The 2f keeps the division from dropping fractions.
        AimSensitivity_f = AimSensitivity / (MaxAimSensitivity / 2f);
        zoomInAimSensitivity_f = zoomInAimSensitivity / (MaxAimSensitivity / 2f);
    }

    // Takes effect with ApplyOption or ResetGraphic.
    public void SaveGraphicQuality(int level)
    {
        GraphicLevel = level;
        var most = _graphicInfoManager.eCurrentGraphicMaxQuality;
        // The device's best quality is the ceiling. If it is High, level 3 gives High and level 2
        // gives Nomal; if it is NormalLow, both give NormalLow. Any other level keeps the quality,
        // though GraphicLevel has already taken the number.
        GraphicQuality = level switch
        {
            3 => most,
            2 => most <= eGraphicQuality.NormalLow ? most : eGraphicQuality.Nomal,
            1 => _graphicInfoManager.eCurrentGraphicLowLevelQuality,
            _ => GraphicQuality,
        };
        Save();
    }

    public void SaveFrameLevel(int level)
    {
        FrameLevel = level;
        SetFrameRate();
        Clock.FrameRate = FrameRate;
        Save();
    }

    /// <summary>
    /// A level outside 1 to 3 leaves the rate as it was. Clock does not hear of it here, so a
    /// caller who wants the new rate to work must pass FrameRate on.
    /// </summary>
    public void SetFrameRate() => FrameRate = FrameLevel switch { 3 => 60, 2 => 40, 1 => 20, _ => FrameRate };

    public void SavePostEffect(bool flag)
    {
        // Needs the wish, no lock and a device that can do it. Under a lock this stays false, and
        // Save writes tempPostEffect, so the flag given here is not kept.
        PostEffect = flag && !lock_post && _graphicInfoManager._CurrentGraphicDeviceInfo.graphicsPostEffect;
        ApplyPostEffect();
        Save();
    }

    // What the player has chosen comes back when the lock goes.
    public void LockSetting_PostEffect(bool locked)
    {
        lock_post = locked;
        // The tuple reads both values before it assigns, so the wish is saved before PostEffect is
        // cleared. Nothing is written to the file here.
        if (locked) (tempPostEffect, PostEffect) = (PostEffect, false);
        else PostEffect = tempPostEffect;
        ApplyPostEffect();
    }

    public void SaveSoundeffect(bool flag)
    {
        var sounds = Sounds;
        // Without a manager the choice is dropped, not only left unplayed: the field keeps its
        // value.
        if (flag == Sound || sounds == null) return;
        Sound = flag;
        sounds.OnEffectSound(flag);
        Save();
    }

    public void SaveBGM(bool flag)
    {
        var sounds = Sounds;
        if (flag == Bgm || sounds == null) return;
        // The music comes back at full volume, and the field and the manager must be given the
        // same number.
        BGMSoundVolume = sounds._BGMSoundVolume = 100;
        Bgm = flag;
        sounds.OnBGMSound(flag);
        Save();
    }

    public void SaveSoundVolume()
    {
        var sounds = Sounds;
        // The manager holds the live volumes, so they are copied back from it before the write.
        // Without one, the fields are written as they stand.
        if (sounds != null)
        {
            EnableSoundVolume = 1;
            (BGMSoundVolume, AmbienceSoundVolume, SkillSoundVolume) =
                (sounds._BGMSoundVolume, sounds._AmbienceSoundVolume, sounds._SkillSoundVolume);
            (EffectSoundVolume, ObjectSoundVolume, EventSoundVolume) =
                (sounds._EffectSoundVolume, sounds._ObjectSoundVolume, sounds._EventSoundVolume);
        }
        Save();
    }

    // Chat and camera read these options whenever they need them.
    public void ApplyChatting() { }
    public void ApplyZoomInAimSensitivity() { }

    // The lobby alone has a chat.
    public void SaveChatting(bool flag)
    {
        if (Core.ScenePresenter is not BaseScene { IsLobby: true }) return;
        Chatting = flag;
        Save();
    }

    public void SavePushAlarm(bool flag) => Change(ref PushAlarm, flag);
    public void SaveNightPushAlarm(bool flag) => Change(ref AtNightAlarm, flag);
    /// <summary>
    /// Only the field and the file change at once; Apply and ApplyOption carry it to QZ_Vibration
    /// through Renew.
    /// </summary>
    public void SaveVibration(bool flag) => Change(ref Vibration, flag);
    public void SaveAutoZoom(bool flag) => Change(ref autoZoom, flag);
    public void SaveAutoFire(bool flag) => Change(ref autoFire, flag);
    /// <summary>
    /// This and SaveKakaoProfile change the field alone; the value reaches the file with the next
    /// Save.
    /// </summary>
    public void SaveKakaoMessage(bool flag) => KakaoMessage = flag;
    public void SaveKakaoProfile(bool flag) => KakaoProfile = flag;
    /// <summary>
    /// Writes the ControlType fields as they stand, so set them before the call.
    /// </summary>
    public void SaveControlType() => Save();
    public void SetSceneFog(bool enable) => _bSceneFog = enable;

    /// <summary>
    /// Takes the field by reference so that one method serves all these flags. An unchanged flag
    /// costs no write.
    /// </summary>
    void Change(ref bool field, bool flag)
    {
        if (field == flag) return;
        field = flag;
        Save();
    }

    void SetVolumes(int volume) =>
        BGMSoundVolume = AmbienceSoundVolume = SkillSoundVolume = EffectSoundVolume = ObjectSoundVolume = EventSoundVolume = volume;

    // The lowest quality draws finer shaders than the next: it has nothing else left to be handsome with.
    void ApplyGraphic()
    {
        // A number from the file may be no quality at all; then the level, the detail and the
        // effects stay as they are.
        if (GraphicQuality is < eGraphicQuality.Low or > eGraphicQuality.High) return;
        QualityLevel = (int)GraphicQuality;
        ShaderDetail = GraphicQuality switch
        {
            eGraphicQuality.NormalLow => 100,
            eGraphicQuality.NormalHigh => 300,
            eGraphicQuality.High => 500,
            _ => 200,
        };
        (Quality.Level, Quality.ShaderDetail) = (QualityLevel, ShaderDetail);
        ApplyPostEffect();
    }

    void ApplySound()
    {
        var sounds = Sounds;
        // Nothing is lost without a manager: the fields keep the values for a later ApplySound.
        if (sounds == null) return;
        sounds._EnableVolumeSetting = true;
        (sounds._BGMSoundVolume, sounds._AmbienceSoundVolume, sounds._SkillSoundVolume) =
            (BGMSoundVolume, AmbienceSoundVolume, SkillSoundVolume);
        (sounds._EffectSoundVolume, sounds._ObjectSoundVolume, sounds._EventSoundVolume) =
            (EffectSoundVolume, ObjectSoundVolume, EventSoundVolume);
        sounds.OnEffectSound(Sound);
        sounds.OnBGMSound(Bgm);
    }

    // The window scales the picture, so a camera always fills it whole.
    public Viewport GetCameraRect(Viewport rect) => rect with { Width = 1, Height = 1 };

    void ApplyPostEffect()
    {
        // The lock is tested here as well, so whoever sets PostEffect directly cannot get round
        // it.
        Quality.Effects = PostEffect && !lock_post;
        ShowEffects();
    }

    partial void ShowEffects();
}
