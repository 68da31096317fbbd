namespace Game;

// A boss machine with weak points.
public sealed partial class MechCharacter : GameCharacter
{
    WeakLevelInfo[] weakLevelInfo = [];

    public void SetWeakGroupInfo(WeakLevelInfo[] wInfos) => weakLevelInfo = wInfos;
    public WeakLevelInfo? GetWeakGroupByGroupType(EWeakGroup weakGroup) => Array.Find(weakLevelInfo, info => info.IsGroupByGroupType(weakGroup));
}
