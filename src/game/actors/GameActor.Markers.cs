/*
 * Puts health bars and warnings over an actor and keeps the bars up to date. InitHpUI asks the HUD
 * for an instance per marker, UpdateHpUI then feeds each bar the health and the aim flag, and
 * DestroyMarkers clears up when the actor goes. Until InitHpUI has found a HUD, the updates pass
 * over the markers.
 */
using System.Numerics;

namespace Game;

public enum ETraceUIType { HP = 0, Warning = 1, WeakPoint = 2, Identifer = 3, Count = 4 }

// The marks of the HUD that float above the actor.
public partial class GameActor
{
    public const float HPBAR_UPDATE_TIME = .2f;

    [Stored]
    public sealed class TraceUI
    {
        public ETraceUIType uiType;
        public Vector3 vOffset;                 // from the head
        [RunTime] public SceneObject? uiInstanced;
        DynamicHelper? _dynamicHelper;

        /// <summary>
        /// Looked up on first use and then kept; while there is no instance it yields null and
        /// tries again next time.
        /// </summary>
        public DynamicHelper? dynamicHelper =>
            _dynamicHelper != null || uiInstanced == null ? _dynamicHelper : _dynamicHelper = uiInstanced.Get<DynamicHelper>();
    }

    [Stored] public TraceUI[] myTraceUI = [];
    public bool bTarget;                        // the player aims at it; lapses unless set again
    public float fHpBarRemainAddTime;

    // What is a task has its name in that.
    public void InitHpUI(string nickName, bool bMyTeam)
    {
        var hud = DynamicUI.instance;
        if (hud == null) return;
        foreach (var marker in myTraceUI)
        {
            // A marker that has its instance is skipped, so a second call neither doubles it nor
            // changes its name.
            if (marker.uiInstanced != null || marker.uiType is not (ETraceUIType.HP or ETraceUIType.Warning)) continue;
            marker.uiInstanced = hud.CreateDynamicUI(marker.uiType);
            if (marker.uiType != ETraceUIType.HP || marker.dynamicHelper == null) continue;
            marker.dynamicHelper.InitUI(Object.Get<TaskMark>() == null ? nickName : "", bMyTeam, HeadTip, marker.vOffset);
        }
    }

    public void UpdateHpUI()
    {
        foreach (var marker in myTraceUI)
        {
            if (marker.uiType != ETraceUIType.HP || marker.dynamicHelper == null) continue;
            marker.dynamicHelper.UpdateUI(bTarget, fHealth_s, CurrentStatus?.MaxHealth ?? 0);
            fHpBarRemainAddTime += Clock.Delta;
            // Runs after UpdateUI, so the bar still sees the flag in this frame. With frames of
            // .06 s the sum reaches .24 in the fourth, and the flag drops. HitEffect sets the sum
            // to 0, which lets the flag last longer.
            if (fHpBarRemainAddTime > HPBAR_UPDATE_TIME) (bTarget, fHpBarRemainAddTime) = (false, 0);
        }
    }

    // Where his name and the sign of a task hang.
    public SceneObject HeadTip => GetBoneTransform(Rig.HeadTip) is var tip && tip != null ? tip : Object;

    public bool IsNamed
    {
        get
        {
            foreach (var marker in myTraceUI)
                if (marker.uiType == ETraceUIType.HP && marker.dynamicHelper is var plate && plate != null && plate.IsShown) return true;
            return false;
        }
    }

    void DestroyMarkers()
    {
        foreach (var marker in myTraceUI) marker.uiInstanced.Destroy();
    }
}
