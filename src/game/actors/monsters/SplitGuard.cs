using System.Numerics;

namespace Game;

// Makes a guard wall of nine pieces, three in each line, that break away one by one. The wall loses what its pieces lose.
public sealed class SplitGuard : Component
{
    const int PiecesInALine = 3, WornLooks = 2;

    public enum SplitGuardPos { upper = 0, middle = 1, under = 2 }

    [Stored]
    public sealed class s_SplitObjectInfo
    {
        public SceneObject splitObj;
        public SplitGuardPos pos;
        public int[] connectSplit = [];         // the pieces that fall with it
        [RunTime] public HitBox? hitbox;
        [RunTime] public Model? model;
        [RunTime] public float hp, wholeHP;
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
            (piece.wholeHP, piece.model) = (piece.hp, piece.splitObj.Get<Model>());
            for (int worn = 1; worn <= WornLooks && piece.model != null; worn++) piece.model.Expect(piece.model.Options with { Seed = worn });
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
            Wear(piece, (int)((1 - piece.hp / piece.wholeHP) * (WornLooks + 1)));
            return damage;
        }
        float lost = Break(piece);
        foreach (int other in piece.connectSplit)
            if (splitObjectInfo[other].splitObj.ActiveInTree) lost += Break(splitObjectInfo[other]);
        Splash(piece);
        return lost;
    }

    // It looks worse with each third that is gone, and those that would fall with it begin to give way, too.
    void Wear(s_SplitObjectInfo piece, int worn)
    {
        if (piece.model == null || piece.model.Options.Seed >= worn) return;
        piece.model.Options = piece.model.Options with { Seed = worn };
        Splash(piece);
        foreach (int other in piece.connectSplit) Wear(splitObjectInfo[other], worn - 1);
    }

    static float Break(s_SplitObjectInfo piece)
    {
        float left = piece.hp;
        (piece.hp, piece.splitObj.Active) = (0, false);
        return left;
    }

    void Splash(s_SplitObjectInfo piece) =>
        SplashEffect(piece.splitObj.Position + new Vector3(piece.effectPosition.X, piece.effectPosition.Z, 0), piece.splitObj.Rotation);

    public void SplashEffect(Vector3 position, Quaternion rotation)
    {
        if (splashPrefab != null) Scene.Create(splashPrefab, position, rotation);
    }
}
