/*
 * Turns each room player into a character in the level. _LoadCharacter spawns, teaches and arms
 * him, sets up what is particular to the local player or to the others, puts soldiers on the small
 * map and finally attaches a controller. The result travels through player.GameCharacter, which
 * stays unset when spawning fails, so later steps test it. The local player goes first because his
 * camera and team are used by what follows. Records, bundles and the HUD must already be loaded.
 */
using System.Numerics;
using static Game.InGameScene;

namespace Game;

// Every participant becomes a character at his start, with all that steers him, shows him and follows him.
public sealed partial class LoadingInGame
{
    const string UnknownCharacter = "Invalid charater item code [can't find factory] ";

    // The player first: the others are friend or foe to him.
    void _LoadCharacters()
    {
        var me = Registry.MyPlayer!;
        MapPiece(nameof(FloorPlan));        // before the signs, which are drawn over it
        _LoadCharacter(me);
        foreach (var player in Room.Players)
            if (player != me) _LoadCharacter(player);
    }

    /// <summary>
    /// A failure here costs only this participant his place, except for the local player:
    /// LoadResources throws when he has no character.
    /// </summary>
    void _LoadCharacter(Player player)
    {
        _CreateGameCharacter(player);
        var character = player.GameCharacter;
        if (character == null) return;      // he stays in the room, and takes no part
        if (character is CharacterHuman soldier)
        {
            (soldier.userSlotType, soldier.playerSeatIndex) = (player.SlotType, player.SeatIndex);
            PutOnMap(player, soldier);
        }
        var type = ControllerOf(player);
        if (type == ControllerType.MercenaryInput) character.bMercenaryAIControlled = true;
        _SetController(player, type);
    }

    /// <summary>
    /// In single play nobody gets NetInput: an AI is a mercenary and everyone else is PlayerInput.
    /// Otherwise an AI gets AIInput, the local player PlayerInput and the rest NetInput.
    /// </summary>
    static ControllerType ControllerOf(Player player) =>
        player.IsAI ? Util.IsSinglePlay() ? ControllerType.MercenaryInput : ControllerType.AIInput
        : Util.IsSinglePlay() || player == Registry.MyPlayer ? ControllerType.PlayerInput
        : ControllerType.NetInput;

    void _CreateGameCharacter(Player player)
    {
        bool mine = player == Registry.MyPlayer;
        var spawned = _SpawnPlayerActor(player, mine);
        if (spawned == null)
        {
            Log.Error("Failed Spawn player character actor ");
            return;
        }
        // The character is taken from the battle's own register by actor ID, so a spawned actor
        // that isn't registered there as a character is refused.
        if (battle.GetActor(spawned.iActorID) is not GameCharacter character)
        {
            Log.Warn("invalid actor [PlayerPossessActor]" + spawned.iActorID);
            return;
        }
        player.GameCharacter = character;
        if (mine) MakeMine(character);
        else MakeAnothers(player, character);
    }

    /// <summary>
    /// Camera and vibration are each optional and depend on a template. The camera is stored in
    /// battle because PutOnMap hands it to the soldier afterwards.
    /// </summary>
    void MakeMine(GameCharacter character)
    {
        character.GamePlayerStatus = ePlayerStatus.Mine;
        Registry.MyCharacter = character;
        if (battle.gameCameraPrefab != null)
        {
            var camera = Scene.Create(battle.gameCameraPrefab, character.Object.Position, character.Object.Rotation).Get<GameCamera>()!;
            battle.currentGameCamera = camera;
            camera.SetViewTarget(character.Object);
        }
        if (battle.vibrationPrefab == null) return;
        battle.vibrationComp = Scene.Create(battle.vibrationPrefab).Get<QZ_Vibration>()!;
        battle.vibrationComp.InitialVibration();
    }

    static void MakeAnothers(Player player, GameCharacter character)
    {
        if (player.Skin is { } skin && character.BodyRenderer is Art.Soldier body) body.Skin = skin;
        character.InitHpUI(player.ShownName, character.IsMyPlayerTeam());
        character.ShowSide();
        character.GamePlayerStatus = player.IsAI ? ePlayerStatus.AI : ePlayerStatus.Opponent;
        // Overrides the health that _SpawnPlayerActor has just set. A stated hp of 350 is used as
        // it is; 0 or less leaves the earlier value.
        if (Util.IsPVPModePlay() && player.CharInven is { hp: > 0 } stated) character.InitHealth(stated.hp);
    }

    GameCharacter? _SpawnPlayerActor(Player player, bool bOwnerIsMyPlayer)
    {
        var record = CharacterOf(player);
        if (record == null || player.CharInven is not { } inven || player.SeatInfo is not { } seat)
        {
            // Without an inventory there is no record either, so that case gets the first message;
            // the second is left for a missing seat.
            Log.Error(record == null ? UnknownCharacter + player.CharInven?.itemcode : $"{player.NickName} has no seat.");
            return null;
        }
        var (position, rotation) = StartOf(player);
        // The body gets -1 where Arm passes the bearer's actor ID for a weapon.
        var actor =
            scene._SpawnActor(seat.PlayerActorID, -1, player.NetID, player.TeamID, inven.level, player.Level, record, position, rotation);
        if (actor is not GameCharacter character)
        {
            Log.Error("Can't Instatiate player controlled actor " + inven.itemcode);
            return null;
        }
        // Must come before Arm: TeachPlayer sets the weapon levels that Arm passes on when
        // spawning.
        if (player.IsMercenary) TeachMercenary(character, record, inven.level);
        else TeachPlayer(player, character, record, inven.level);
        Arm(player, seat, character, bOwnerIsMyPlayer);
        character.InitHealth();
        return character;
    }

    (Vector3, Quaternion) StartOf(Player player)
    {
        // In individual play the multiplayer search looks among the red starts for everyone. If it
        // finds none, or in other play, team and slot decide; with no start at all he stands at
        // the origin.
        int team = Util.IsIndividualPlay() ? TeamInfo.TeamPlayerRed : player.TeamID;
        var start = Util.IsMultiPlay() ? battle.FindPlayerStart_MultiPlayGameStart(team, player.SeatIndex) : null;
        if (start == null) start = battle.FindPlayerStart(player.TeamID, player.SlotType);
        return start != null ? (start.Object.Position, start.Object.Rotation) : (Vector3.Zero, Quaternion.Identity);
    }

    // The player is green, his mates are blue; an enemy is red, and shows only when he has given himself away.
    void PutOnMap(Player player, CharacterHuman soldier)
    {
        // Team -1 is hostile to all but himself. If the player is on team 0, another on team 0 is
        // a mate, while teams 1 and -1 are enemies, even if the player's own team were -1.
        bool mine = player == Registry.MyPlayer, enemy = !mine && (player.TeamID == -1 || player.TeamID != Registry.MyPlayer!.TeamID);
        soldier.Marker = MapPiece(mine ? "mark" : enemy ? "mark_Enemy" : "mark_Team");
        soldier.Marker.Active = !enemy;
        soldier.DeadMark = MapPiece("DeadMark");
        soldier.DeadMark.Active = false;
        // The dead mark takes the colour of the marker, so friend and foe stay distinguishable
        // after death; the marker has to be made first.
        soldier.DeadMark.InChildren<Model>(true)!.Material!.Color = soldier.Marker.InChildren<Model>(true)!.SharedMaterial!.Color;
        if (!mine) return;
        // Relies on MakeMine having run; without a camera template there may be none to hand over.
        soldier.MainCamera = battle.currentGameCamera;
        soldier.MiniMapCamera = MapPiece("MiniMap_Camera");
        var camera = soldier.MiniMapCamera.Get<Camera>()!;
        camera.OrthographicSize = 20;
        hud.InitMiniMap(camera);
    }

    static SceneObject MapPiece(string name) => Scene.Create(Assets.Get<SceneObject>("MiniMap/" + name)!);

    /// <summary>
    /// The controller is attached to the character and possesses him before its input is made, and
    /// a mercenary brain gets its first command last, when body and input are both in place. False
    /// means there was no character to steer.
    /// </summary>
    static bool _SetController(Player player, ControllerType type)
    {
        var character = player.GameCharacter;
        if (character == null)
        {
            Log.Error("GameCharacter 미생성");
            return false;
        }
        var controller = character.Controller = NewController(type);
        controller.Enabled = true;
        controller.Object.SetParent(character.Object, Keep.Nothing);
        controller.Possess(character);
        // Only the player's input reads the devices: the soldier of a remote player must not follow this keyboard.
        character.GameInput = GameEngine.instance!.CreateGameInput(controller.Object, isAI: type != ControllerType.PlayerInput);
        if (controller is MercenaryAIController brain) brain.InitialCommandControl();
        return true;
    }

    /// <summary>
    /// Both AI types share one controller class. Only MercenaryInput marks it as a mercenary and
    /// makes it hold; AIInput leaves those two settings as they are.
    /// </summary>
    static Controller NewController(ControllerType type)
    {
        if (type == ControllerType.PlayerInput) return new SceneObject("PlayerInputController").Add<PlayerController>();
        if (type == ControllerType.NetInput) return new SceneObject("NetInputController").Add<NetController>();
        var brain = new SceneObject("AIInputController").Add<MercenaryAIController>();
        if (type == ControllerType.MercenaryInput) (brain.aiControllerType, brain.Hold) = (AIControllerType.MERCENARY_AI, true);
        return brain;
    }
}
