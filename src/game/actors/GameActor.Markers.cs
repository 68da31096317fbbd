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

        public DynamicHelper? dynamicHelper =>
            _dynamicHelper != null || uiInstanced == null ? _dynamicHelper : _dynamicHelper = uiInstanced.Get<DynamicHelper>();
    }

    [Stored] public TraceUI[] myTraceUI = [];
    public bool bTarget;                        // the player aims at it; lapses unless set again
    public float fHpBarRemainAddTime;

    public void InitHpUI(string nickName, bool bMyTeam) { }

    public void UpdateHpUI() { }

    void DestroyMarkers()
    {
        foreach (var marker in myTraceUI) marker.uiInstanced.Destroy();
    }
}
