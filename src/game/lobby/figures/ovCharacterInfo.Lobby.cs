using System.Numerics;

namespace Game;

public sealed partial class ovCharacterInfo
{
    // The figure behind the lobby's pages: it only stands and moves.
    public void CreateLobbyCharacter(Vector3 position, Quaternion rotation, out SceneObject? figure, UserSlotType slotType)
    {
        figure = null;
        if (objPrefab == null) return;
        figure = Scene.Create(objPrefab, position, rotation);
        var soldier = figure.Get<CharacterHuman>();
        bool female = soldier != null && soldier.eSex == eSexKind.Female;
        soldier.DestroyNow();
        figure.Get<InventoryManager>().DestroyNow();
        figure.Get<PlayerRagdoll>().DestroyNow();
        figure.Get<EventSound>().DestroyNow();
        figure.Get<Agent>().DestroyNow();
        figure.Get<CharacterCollider>().DestroyNow();
        figure.Add<LobbyCharacter>().userSlotType = slotType;
        var body = figure.Get<Soldier>();
        if (body != null)
        {
            body.StepOnStage();
            // The figure's own scale shows and hides it.
            if (figure.Descendant("Root") is var bones && bones != null) bones.LocalScale = new(body.Outfit.Height);
        }
        var animator = figure.Get<Animator>();
        if (animator == null) return;
        animator.Graph = Assets.Get<AnimatorGraph>(slotType != UserSlotType.Master
            ? "Animator/Lobby_support_f" : female ? "Animator/Lobby_pc_f" : "Animator/Lobby_pc");
        animator.RootMotion = true;
        if (body != null) body.TakeStance();        // from the first moment: his clip tells whether both hands hold the weapon
    }
}
