using System.Numerics;

namespace Game;

// Makes a guard wall of nine pieces, three in each line, that break away one by one. The wall loses what its pieces lose.
public sealed class SplitGuard : Component
{
    const int PiecesInALine = 3;

    public enum SplitGuardPos { upper = 0, middle = 1, under = 2 }

    [Stored]
    public sealed class s_SplitObjectInfo
    {
        public SceneObject splitObj;
        public SplitGuardPos pos;
        public int[] connectSplit = [];         // the pieces that fall with it
        [RunTime] public HitBox? hitbox;
        [RunTime] public float hp;
        [RunTime] public Vector3 effectPosition;
    }

    [Stored] public s_SplitObjectInfo[] splitObjectInfo = [];
    [Stored] public float middleLineRatio = 1.5f, underLineRatio = 2.5f;
    [Stored] public SceneObject? splashPrefab;
    public float upperLineHP, middleLineHP, underLineHP;

    // Answers the health of the whole wall.
    public float InitialSplitGuard(float baseHP)
    {
        (upperLineHP, middleLineHP, underLineHP) = (baseHP, middleLineRatio * baseHP, underLineRatio * baseHP);
        foreach (var piece in splitObjectInfo)
        {
            piece.hitbox = piece.splitObj.Get<HitBox>();
            piece.hp = piece.pos switch { SplitGuardPos.upper => upperLineHP, SplitGuardPos.middle => middleLineHP, _ => underLineHP };
            if (piece.splitObj.Get<BoxCollider>() is var box && box != null) piece.effectPosition = box.Centre;
        }
        return PiecesInALine * (upperLineHP + middleLineHP + underLineHP);
    }

    public int GetSplitGuardInfo(HitBox? hBox) => hBox == null ? -1 : Array.FindIndex(splitObjectInfo, piece => piece.hitbox == hBox);

    // Answers what the hit costs the wall.
    public float OnAttack(HitBox? hBox, float damage)
    {
        int index = GetSplitGuardInfo(hBox);
        if (index == -1) return 0;
        var piece = splitObjectInfo[index];
        if (damage < piece.hp)
        {
            piece.hp -= damage;
            return damage;
        }
        float lost = Break(piece);
        foreach (int other in piece.connectSplit)
            if (splitObjectInfo[other].splitObj.ActiveInTree) lost += Break(splitObjectInfo[other]);
        SplashEffect(piece.splitObj.Position + new Vector3(piece.effectPosition.X, piece.effectPosition.Z, 0), piece.splitObj.Rotation);
        return lost;
    }

    static float Break(s_SplitObjectInfo piece)
    {
        float left = piece.hp;
        (piece.hp, piece.splitObj.Active) = (0, false);
        return left;
    }

    public void SplashEffect(Vector3 position, Quaternion rotation)
    {
        if (splashPrefab != null) Scene.Create(splashPrefab, position, rotation);
    }
}
