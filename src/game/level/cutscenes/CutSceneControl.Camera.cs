using System.Numerics;

namespace Game;

// What is seen and heard while a cut scene has taken over from the fight.
public sealed partial class CutSceneControl
{
    readonly List<CutSceneSound> _sndObjlist = [];      // one for each template that has been played
    bool isOffAir, bBackUpLensFxEnable, bBackUpCameraEnable;

    static GameCamera? MainCamera => GameInfo.Current != null ? GameInfo.Current.currentGameCamera : null;

    // Off the air the fight's sounds are silent too. The camera returns as it was before it first went off.
    public Steps SetMainCameraOnAir(bool flag)
    {
        while (MainCamera == null) yield return Wait.Frame;
        MuteTheFight(!flag);
        if (flag != isOffAir) yield break;
        var camera = MainCamera;
        isOffAir = !flag;
        if (isOffAir)
            (bBackUpLensFxEnable, bBackUpCameraEnable) = (camera.lensFxComp != null && camera.lensFxComp.Enabled, camera.Object.Active);
        camera.Object.Active = flag && bBackUpCameraEnable;
        camera.SetPostEffect(flag && bBackUpLensFxEnable);
    }

    static void MuteTheFight(bool muted)
    {
        if (Core.IsAwake && Core.Presenter.Get<SoundManager>() is SoundManager sounds) sounds._CutSceneMute = muted;
    }

    public void MainCameraShake(float force, float duration)
    {
        if (MainCamera != null) MainCamera.StartShakeCamera(force, duration);
    }

    public void PlayBGM_Cutscene(SoundInfo? sndInfo, bool bStopCurrentBGM, bool bChangeBGM, SceneObject? attachTr, Vector3 pos)
    {
        if (InGameScene.Current == null) return;
        if (bStopCurrentBGM && Core.Presenter.Get<SoundManager>() is SoundManager sounds) sounds.StopBGMSound();
        if (sndInfo == null || sndInfo.Prefabs == null)
        {
            Log.Warn("CutsceneSound Info not Load");
            return;
        }
        var sound = GetCutSceneSound(sndInfo);
        if (sound == null)
        {
            _sndObjlist.Add(sound = new SceneObject(nameof(CutSceneSound), attachTr).Add<CutSceneSound>());
            if (attachTr == null) sound.Object.Position = pos;
            sound.sndInfo = sndInfo;
        }
        sound.PlaySound(bChangeBGM);
    }

    public CutSceneSound? GetCutSceneSound(SoundInfo sndInfo) =>
        _sndObjlist.Find(sound => sound != null && sound.sndInfo.Prefabs == sndInfo.Prefabs);

    // Without `sndInfo` all of them. The search ends at a sound whose object has gone.
    public void StopCutSceneSound(SoundInfo? sndInfo)
    {
        foreach (var sound in _sndObjlist)
        {
            if (sound == null) return;
            if (sndInfo == null || sound.sndInfo.Prefabs == sndInfo.Prefabs) sound.StopCutsceneSound();
        }
    }
}
