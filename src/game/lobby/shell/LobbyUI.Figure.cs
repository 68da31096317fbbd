using System.Numerics;

namespace Game;

// The player's soldier behind the pages, with his first weapon in his hands.
public sealed partial class LobbyUI
{
    public SceneObject? objCharacter, objMercenary;
    LobbyCharacter? _lobbyCharacter, _lobbyMercenary;
    int figures;        // counts the requests: only the last one makes a figure
    bool isGuestOnStage;        // for the visit that is about to begin

    public SceneObject? GetLobbyPlayerObject => objCharacter == null ? null : objCharacter;
    public SceneObject? GetLobbyMercenaryObject => objMercenary == null ? null : objMercenary;
    public LobbyCharacter? GetLobbyCharacter => Find(objCharacter, ref _lobbyCharacter);
    public LobbyCharacter? GetLobbyMercenary => Find(objMercenary, ref _lobbyMercenary);

    static LobbyCharacter? Find(SceneObject? figure, ref LobbyCharacter? known)
    {
        if (figure == null) return null;
        if (known == null || known.Object != figure) known = figure.Get<LobbyCharacter>();
        return known == null ? null : known;
    }

    // Makes the figure anew, after the player has changed who he is.
    public void UpdateLobbyCharacter() => PutOnStage(
        isFriendPage ? Registry.GetFriendLobbyPlayer(Registry.FriendUser.UserSkin) : Registry.GetLobbyPlayer(Me.lSelectedCharacterISN));

    // Reads another player for a visit, and puts his soldier on the stage: he takes a moment to make, and is to be there when the page comes.
    public Steps Meet(long usn, QZManager.OnWebNetworkComplete onComplete)
    {
        const float Patience = 3;
        bool ok = false;
        var page = GetCurrentPage();
        yield return Wait.For(Data.Get_FriendInfo(usn, done => ok = done));
        if (ok)
        {
            isFriendPage = isGuestOnStage = true;
            UpdateLobbyCharacter();
            for (float waited = 0; waited < Patience && GetCurrentPage() == page && !IsReady(GetLobbyCharacter); waited += Clock.RealDelta)
                yield return Wait.Frame;
        }
        onComplete(ok);

        static bool IsReady(LobbyCharacter? figure) => figure != null && figure.IsReady;
    }

    public void ShowGuest()
    {
        if (!isGuestOnStage) UpdateLobbyCharacter();
        isGuestOnStage = false;
    }

    public void EndVisit()
    {
        isFriendPage = isGuestOnStage = false;
        UpdateLobbyCharacter();
    }

    // Also one whom the player is only looking at.
    public void PutOnStage(LobbyPlayer? player)
    {
        objCharacter.Destroy();
        objMercenary.Destroy();
        objCharacter = objMercenary = null;
        if (!Object.ActiveInTree) return;
        if (player == null) Log.Error("The lobby has no character to show.");
        Run(CreateLobbyCharacter(player == null ? 1 : QZManager.GetFactoryIndexFromItemCode(player.GetCharacterItemCode())));
    }

    public Steps CreateLobbyCharacter(int characterIndex) => Make(characterIndex, UserSlotType.Master, "P_node", ++figures);
    public Steps CreateMercenaryCharacter(int characterIndex, UserSlotType slotType) => Make(characterIndex, slotType, "M1_node", figures);

    Steps Make(int characterIndex, UserSlotType slotType, string node, int number)
    {
        var info = GameFactory.Find<ovCharacterInfo>(characterIndex);
        if (info != null)
        {
            var resources = Resources;
            if (resources.UseAssetBundle) yield return Wait.For(resources.LoadAssetBundle(info.objDirName));
            if (number != figures) yield break;
            info.OnLoad();
            var place = Scene.FindAny(node);
            if (place != null)
            {
                info.CreateLobbyCharacter(place.Position, place.Rotation, out var figure, slotType);
                if (slotType == UserSlotType.Master) objCharacter = figure;
                else objMercenary = figure;
            }
        }
        Show(objLoad, false);
        yield return Wait.Frame;
    }

    public void InitRotateLobbyCharacter()
    {
        if (GetLobbyCharacter is var figure && figure != null) figure.Init_Rotation_LobbyCharacter(true);
    }

    public void RotateLobbyCharacter(Vector2 delta)
    {
        if (objCharacter != null) objCharacter.Turn(Vector3.UnitY, -delta.X, false);
    }

    // He glides there sideways.
    public void MoveLobbyCharacter(Vector3 pos)
    {
        if (GetLobbyCharacter is var figure && figure != null) figure.ChangeGoalXpos(pos.X);
    }

    public void SetVisibleLobbyCharacter(bool set)
    {
        if (objCharacter == null) return;
        objCharacter.LocalScale = set ? Vector3.One : Vector3.UnitY;
        InitRotateLobbyCharacter();
    }

    // Where the player can turn him.
    public void UpdateRotationLobbyCharacter()
    {
        if (GetCurrentPage() is not (ELobbyPage.MainLobby or ELobbyPage.Inventory or ELobbyPage.MainCharacterInven)) return;
        if (GetLobbyCharacter is var figure && figure != null) figure.Update_Rotation_LobbyCharacter();
    }
}
