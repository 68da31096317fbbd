using System.Numerics;

namespace Game;

// A barrel, a barricade, a crate: one or two pieces that shots wear down. The colliders of the pieces carry the tag GameTags.Guard.
// Among several players the shooter's client says when a piece breaks, and the game server tells everybody.
public sealed partial class InteractiveObject : Presenter
{
    [Flags] public enum ePiecePosition { none = 0, left = 1, right = 2, all = 3 }

    [Stored]
    public sealed class sPieceObject
    {
        public ePiecePosition position;
        public SceneObject colliderObject;
        public int health;                          // below 1: the record's
    }

    // How it looks while these pieces are broken.
    [Stored]
    public sealed class sDestroyCondition
    {
        public ePiecePosition position;
        public SceneObject renderObject;
    }

    const int curLevel = 1;
    const float HalvingDefence = 2000;
    const float NextBlast = .2f, BesideIt = 1.5f;       // seconds until it sets off what stands so many metres away

    [Stored] public int uniqueID;                   // 0: the loader gives it one
    [Stored] public int factoryIndex;
    [Stored] public int defensivePower;             // 0: the record's
    [Stored] public sPieceObject[] pieces = [];
    [Stored] public sDestroyCondition[] destroyConditions = [];
    [Stored] public WayPoint? deActivateCoverNode;  // stays unusable, also when the prop returns
    [Stored] public float firstSpwanTime;           // seconds; 0: it is there from the start
    [Stored] public float respawnTime;              // 0: it never returns

    ePiecePosition _currentRenderMesh;
    int[] _pieceHealths = [];

    public ovInteractiveInfo? Info { get; private set; }
    public bool IsAlive { get; private set; }

    public bool IsGuard() => Object.Name.Contains("guard", StringComparison.OrdinalIgnoreCase);
    public bool IsDrum() => Object.Name.Contains("drum", StringComparison.OrdinalIgnoreCase);

    static bool BreaksAtOnce => Util.IsSinglePlay() || Util.IsNotConnectPlay() || Util.IsGameEngineDev();

    public void SetInfo()
    {
        if (Info != null) return;
        Info = GameFactory.Find<ovInteractiveInfo>(factoryIndex);
        IsAlive = Info != null;
    }

    // Props do not grow with the players' level.
    public void Setup(int level)
    {
        SetInfo();
        if (Info == null) return;
        uniqueID += Info.netPackageID.factoryID;
        Info.OnLoad();
        PrepareExplosion(Info);
        foreach (var piece in pieces)
            if (piece.health < 1) piece.health = Info.health + curLevel * Info.healthPerLevel;
        _pieceHealths = Array.ConvertAll(pieces, piece => piece.health);
        if (defensivePower == 0) defensivePower = Info.defensivePower + curLevel * Info.defensivePowerPerLevel;
        ShowState(ePiecePosition.none);
        if (firstSpwanTime > 0) Run(Setup_FirstSpawn());
        Run(PrepareFlash());
    }

    // What is not seen yet stops no shot either.
    Steps Setup_FirstSpawn()
    {
        SetPresent(false);
        yield return Wait.Seconds(firstSpwanTime);
        if (!Util.IsHost() && !BreaksAtOnce) yield break;
        ActorMessages.SendFirstSpawn(uniqueID);
        SetPresent(true);
    }

    public void SetPresent(bool present)
    {
        if (Object.InChildren<Model>() is Model model) model.Visible = present;
        foreach (var piece in pieces) piece.colliderObject.Active = present && piece.health >= 1;
    }

    // The caller restores `damageInfo`, which may come back raised to what the attacker's weapon does.
    public void ExecuteAttack(GameActor attacker, SceneObject attacked, Vector3 attackpoint, DamageInfoStruct damageInfo)
    {
        if (!IsAlive) return;
        RaiseToWeaponDamage(attacker, damageInfo);
        int index = 0;
        while (index < pieces.Length && pieces[index].colliderObject != attacked) index++;
        if (index < pieces.Length) Wear(index, attacker, damageInfo.fAbsoluteDamage * (IsAtAPerson(attacker) ? StrayShare : 1));
        UpdateObjectByPieceStatus(attacker);
        Flash();
    }

    // Another client's shot, as it is seen here, never breaks a piece: there it may have missed.
    void Wear(int index, GameActor attacker, float damage)
    {
        var piece = pieces[index];
        if (piece.health < 1) return;
        piece.health -= (int)(defensivePower >= 1 ? damage * HalvingDefence / (defensivePower + HalvingDefence) : damage);
        if (piece.health >= 1) return;
        if (BreaksAtOnce) Break(piece);
        else if (attacker is GameCharacter { IsDecidedHere: true } && Util.GetPlayer(attacker.uNetId) != null)
            NetUtil.OnSendPacket((ushort)WYUSER_GAMESERVER_PROTOCOL.WY_PLAY_DESTROY_OBJECT_REQ, uniqueID, index, attacker.uNetId);
        else piece.health = 1;
    }

    // Two who break a piece together make two notices; the first counts.
    public void Explosion(int piecesIndex, uint attackID)
    {
        if ((uint)piecesIndex >= pieces.Length || !pieces[piecesIndex].colliderObject.Active) return;
        Break(pieces[piecesIndex]);
        UpdateObjectByPieceStatus(Util.GetPlayer(attackID)?.GameCharacter);
    }

    void Break(sPieceObject piece)
    {
        piece.health = 0;
        ShowExplosion(piece.colliderObject.Position);
        piece.colliderObject.Active = false;
    }

    void UpdateObjectByPieceStatus(GameActor? attacker)
    {
        var pieceStatus = ePiecePosition.none;
        foreach (var piece in pieces)
            if (piece.health < 1) pieceStatus |= piece.position;
        if (pieceStatus != _currentRenderMesh) ShowState(pieceStatus);
        if (pieceStatus != ePiecePosition.all || !IsAlive) return;
        IsAlive = false;
        if (attacker != null && radius > 0 && (Util.IsPVPModePlay() || absoluteDamage >= 1))
        {
            _ProcessAttack(attacker);
            After(NextBlast, () => BurstsInBlast.Strike(attacker, Object.Position, BesideIt, absoluteDamage));
        }
        if (respawnTime > 0) After(respawnTime, _Spawn);
        if (deActivateCoverNode != null) deActivateCoverNode.Usable = false;
    }

    void ShowState(ePiecePosition broken)
    {
        _currentRenderMesh = broken;
        foreach (var state in destroyConditions) state.renderObject.Active = state.position == broken;
    }

    // Not beside somebody who has taken cover there meanwhile, nor where he would see it come out of nothing.
    void _Spawn()
    {
        const float LooksAgain = 1, Room = 4;     // seconds; metres beyond its blast
        if (radius > 0 && ActorsWithinReach(Room).Count > 0)
        {
            After(LooksAgain, _Spawn);
            return;
        }
        ShowState(ePiecePosition.none);
        for (int i = 0; i < pieces.Length; i++) (pieces[i].health, pieces[i].colliderObject.Active) = (_pieceHealths[i], true);
        if (_explosionPrefab != null) _explosionPrefab.Active = false;
        IsAlive = true;
    }
}
