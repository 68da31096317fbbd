/*
 * Carries out what a cut scene orders for single objects: finding, showing, animating, attaching,
 * placing and walking them. Apart from the lookup, the methods take an object and search it for
 * the component they need; where that is missing they do nothing. Two jobs outlast their call, the
 * reset of an animator flag and the wait for a monster's arrival. Both run as Steps from frame to
 * frame and look again whether their target is still there before they touch it.
 */
namespace Game;

/// <summary>
/// The order counts: the lookup by name takes every value up to FixedObject, so a kind that needs
/// no name belongs after it.
/// </summary>
public enum CutSceneGetObjectType
{
    FindCloneObject, FindObject, FixedObject, Player, Lobby_Player, Lobby_Mercenary, FromSpawner, Mercernary,
}

public enum CutSceneMoveType { PathMove, NaviMove }

// What a cut scene does to the things and the monsters in it.
public sealed partial class CutSceneControl
{
    /// <summary>
    /// FindObject with the name "Door" searches the scene; with an empty name it falls through to
    /// the last arm and gives back `targetObj`. The kinds from Player on ignore the name, and give
    /// null, not `targetObj`, when nobody fits.
    /// </summary>
    public SceneObject? FindGameCharacterObject(string objName, SceneObject? targetObj, ActorSpawner? spawner,
        CutSceneGetObjectType type) => type switch
        {
            <= CutSceneGetObjectType.FixedObject when objName != "" => Scene.Find(objName),
            CutSceneGetObjectType.Player => HomeOf(GetMyPlayer()),
            CutSceneGetObjectType.Lobby_Player => LobbyFigure(false),
            CutSceneGetObjectType.Lobby_Mercenary => LobbyFigure(true),
            CutSceneGetObjectType.FromSpawner => spawner != null && spawner.spawnedList is [var first, ..] ? HomeOf(first) : null,
            CutSceneGetObjectType.Mercernary => HomeOf(GetMercenary(UserSlotType.Mercenary1, true)),
            _ => targetObj,
        };

    private static partial SceneObject? LobbyFigure(bool mercenary);       // none outside the lobby

    static SceneObject? HomeOf(Component? part) => part == null ? null : part.Object;

    public void ActiveObject(SceneObject obj, bool bActive) => obj.Active = bActive;

    public void RenderEnable(SceneObject obj, bool bRender)
    {
        if (obj.InChildren<Puppet>() is Puppet body) body.Visible = bRender;
    }

    public void PlayParticel(SceneObject obj)
    {
        foreach (var effect in obj.AllInChildren<Particles>()) effect.Play(below: false);
    }

    public void AttachObject(SceneObject obj, string boneName, SceneObject? attachObject)
    {
        // An empty name means the object itself. A bone that isn't found leaves the attachment
        // where it was.
        var holder = boneName == "" ? obj : obj.Descendant(boneName);
        if (holder != null && attachObject != null) attachObject.SetParent(holder, Keep.Nothing);
    }

    // With a name it is that part of `obj` which comes loose.
    public void DettachObject(SceneObject obj, string boneName, SceneObject? dettachObject)
    {
        // When a name is given, `dettachObject` is ignored, even if no such part is found.
        var loose = boneName == "" ? dettachObject : obj.Descendant(boneName);
        if (loose != null) loose.SetParent(null);
    }

    // `fadeTime` is a share of the state's length.
    public void SetObjectAnimation(SceneObject obj, string animState, int layer, float fadeTime)
    {
        if (animState != "" && obj.Get<Animator>() is Animator animator) animator.GoByPart(animState, layer, fadeTime);
    }

    // With `reverse` the flag holds for one frame.
    public void SetObjectAnimatorTransition(SceneObject obj, string animFlag, bool value, bool reverse)
    {
        if (obj.Get<Animator>() is not Animator animator) return;
        animator.SetBool(animFlag, value);
        // The opposite of `value` is set, not what the flag was before: true goes back to false
        // one frame later.
        if (reverse) Run(SetFlagNextFrame(animator, animFlag, !value));
    }

    static Steps SetFlagNextFrame(Animator animator, string flag, bool value)
    {
        yield return Wait.Frame;
        if (animator != null) animator.SetBool(flag, value);
    }

    public void TransformObject(SceneObject obj, SceneObject? targetPoint)
    {
        if (targetPoint == null) return;
        // The old move has to end before the object is placed, or its path would still lead it
        // away from the new spot.
        if (obj.Get<GameCharacter>() is GameCharacter character) EndMove(character);
        obj.Place(targetPoint.Position, targetPoint.Rotation);
        if (obj.Get<CharacterHuman>() is CharacterHuman man) man.LookAhead();
    }

    // A monster that was under way counts as arrived, or its move would never end.
    static void EndMove(GameCharacter character)
    {
        if (character.naviAgent != null) character.naviAgent.DropPath();
        if (character is CharacterHuman { bEnd: true } frozen) frozen.EndRun();         // else he would arrive, and duck for the cover that he ran to
        // Soldiers need no more than the dropped path; the rest is for monsters with an
        // AIController that are walking by navigation or along a path.
        if (character is CharacterHuman || character.Controller is not AIController brain) return;
        if (!brain.MoveStartByNavi && !brain.StartMoveByPath) return;
        if (brain.MoveStartByNavi) character.StopMove();
        if (brain.moveByMakePath != null) brain.moveByMakePath.Halt();
        // Both flags are down before OnArrive is called, so whatever it sets off finds no move
        // under way.
        brain.MoveStartByNavi = brain.StartMoveByPath = false;
        character.OnArrive();
    }

    /// <summary>
    /// Works only on characters led by an AIController. A missing target or an empty path returns
    /// before any animation starts, so nobody walks on the spot. The end animation waits for
    /// `bArrived`, with no limit of time.
    /// </summary>
    public void SetMoveObject(SceneObject obj, CutSceneMoveType moveType, NodePath? path, SceneObject? targetPoint,
        string animstateStart, string animstateEnd, int layerindex, float fadeTime)
    {
        if (obj.Get<GameCharacter>() is not GameCharacter { Controller: AIController brain }) return;
        if (moveType == CutSceneMoveType.NaviMove && targetPoint != null) brain.MoveTo(targetPoint.Position);
        else if (moveType == CutSceneMoveType.PathMove && path != null && path.Nodes.Count > 0) brain.MoveViaPath([.. path.Nodes]);
        else return;
        SetObjectAnimation(obj, animstateStart, layerindex, fadeTime);
        brain.bCutsceneMoveOccured = true;
        Run(CheckArriveByNaviMoving());

        Steps CheckArriveByNaviMoving()
        {
            while (brain != null && !brain.bArrived) yield return Wait.Frame;
            if (obj != null) SetObjectAnimation(obj, animstateEnd, layerindex, fadeTime);
        }
    }

    /// <summary>
    /// The flag lies on the weapon held now, not on the character; another weapon taken up later
    /// doesn't have it from here.
    /// </summary>
    public void WeaponDamageDisable(SceneObject obj, bool bWeaponDiableDamage)
    {
        if (obj.InChildren<GameCharacter>() is GameCharacter armed && armed.currentWeapon != null)
            armed.currentWeapon.bNoDamage = bWeaponDiableDamage;
    }
}
