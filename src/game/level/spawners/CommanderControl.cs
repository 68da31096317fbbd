/*
 * Hands a human character over to a MercenaryAIController, and back. Activate, if activeOn allows
 * it, either takes over the local player's character or spawns one mercenary per entry, as
 * playType says; both ways lead through SetAIController. That method saves the former controller,
 * input and tag in a single set of fields, so they describe the latest hand-over only, and
 * RestoreControl, which DeActivate calls, undoes that one. With respawning on, each mercenary also
 * gets a WatchForDeath routine that revives him.
 */
namespace Game;

// Lets the computer play the player's soldier for a while, or sends mercenaries in.
public sealed class CommanderControl : GameActor
{
    public enum AIPlayType { AutoPlay, MecernaryPlay }

    [Stored]
    public struct RespawnInfo
    {
        public bool respawnEnable;
        public int respawnCount;            // for each of them; 0: without end
        public float respawnDealyTime;
    }

    const float WatchSeconds = 1;

    /// <summary>
    /// Holds back Activate only; DeActivate gives control back even while this is false.
    /// </summary>
    [Stored] public bool activeOn;
    [Stored] public AIPlayType playType;
    [Stored] public bool UI_Off;
    [Stored] public SceneObject? controllerPrefab;      // with a MercenaryAIController
    [Stored] public SceneObject? spawnPosition;         // none: the start of their team
    [Stored] public MecenaryInfo[] mecenaryInfo = [];
    [Stored] public RespawnInfo respawnInfo;

    // Of the soldier who was handed over last.
    public CharacterHuman? gCharHuman;
    Controller? backUpPlayerController;
    GameInput? backUpInput;
    string backUpTag = "";

    bool MayAct => IsMaster() && GetGameInfo() != null;

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID == EActorEvent.DeActivate) RestoreControl();
        if (actorEvent.eEventID != EActorEvent.Activate || !activeOn) return;
        if (playType == AIPlayType.MecernaryPlay) SetCommaderControlMercenary();
        else SetCommanderControl();
    }

    // A second hand-over would take the computer's controller for the player's.
    public void SetCommanderControl()
    {
        if (!MayAct || backUpPlayerController != null || Registry.MyPlayer?.GameCharacter is not CharacterHuman me) return;
        SetAIController(me);
        ShowControls(false);
    }

    void ShowControls(bool shown)
    {
        // The mode is asked here, so RestoreControl can call this for mercenaries too without
        // touching the player's controls.
        if (playType == AIPlayType.AutoPlay && UI_Off && GameUI.instance != null) GameUI.instance.SetGameControlVisible(shown);
    }

    public void SetAIController(CharacterHuman player)
    {
        // Checked before anything is changed, so without a prefab or an engine the character keeps
        // his own controller, input and slot type.
        if (controllerPrefab == null || GameEngine.instance == null) return;
        (gCharHuman, backUpPlayerController, backUpInput, backUpTag) = (player, player.Controller, player.GameInput, player.objectTag);
        (player.backUpuserSlotType, player.userSlotType) = (player.userSlotType, UserSlotType.AI_Player);
        // Only switched off, because RestoreControl puts this same controller back and enables it
        // again.
        if (player.Controller != null) player.Controller.Enabled = false;

        var brain = Scene.Create(controllerPrefab, player.Object).Get<MercenaryAIController>()!;
        (player.Controller, brain.controlledCharacter, brain.Enabled) = (brain, player, true);
        player.GameInput = GameEngine.instance.CreateGameInput(brain.Object, isAI: true);
        brain.InitialCommandControl();
        if (player.bFirstMoveArrived) brain.StartSelfControl();     // else his first arrival does that
    }

    public void RestoreControl()
    {
        var soldier = gCharHuman;
        // Before the first hand-over there is nobody to restore, so an early DeActivate does
        // nothing.
        if (soldier == null) return;
        // Without a saved controller the present one stays and is enabled below. That is so on a
        // second DeActivate, when the player already has his own back, and for a mercenary who was
        // spawned without one.
        if (backUpPlayerController != null)
        {
            if (soldier.Controller != null) Dismiss(soldier.Controller);
            (soldier.Controller, soldier.Object.Tag) = (backUpPlayerController, backUpTag);
        }
        if (soldier.Controller != null) soldier.Controller.Enabled = true;
        if (backUpInput != null) soldier.GameInput = backUpInput;
        (backUpPlayerController, backUpInput) = (null, null);
        (soldier.userSlotType, soldier.bMercenaryAIControlled) = (soldier.backUpuserSlotType, false);
        soldier.ReloadImmediatelyAllWeapon();       // the player must not meet his next enemy with what the computer has left
        ShowControls(true);
    }

    // Its thoughts would go on otherwise. It hears the bus too, but does nothing without a character.
    static void Dismiss(Controller brain)
    {
        brain.StopAll();
        brain.UnPossess();
    }

    public void SetCommaderControlMercenary()
    {
        if (!MayAct) return;
        foreach (var entry in mecenaryInfo)
        {
            // An entry that yields no human is passed over, and the others still come.
            if (Spawn(entry) is not CharacterHuman soldier) continue;
            Equip(soldier, entry);
            if (!respawnInfo.respawnEnable) continue;
            (entry.resFlag, entry.respawnCount) = (false, 0);
            // Each soldier has his own routine, so one man's delay holds up nobody else, and his
            // count of revivals starts at zero here.
            Run(WatchForDeath(soldier, entry));
        }
    }

    /// <summary>
    /// Null without game info or without a start for that team. Spawn then gives up, while
    /// WatchForDeath revives the soldier without moving him.
    /// </summary>
    static SceneObject? StartOf(int team) =>
        GameInfo.Current != null && GameInfo.Current.FindPlayerStart(team, UserSlotType.Master) is PlayerStart start ? start.Object : null;

    GameActor? Spawn(MecenaryInfo entry)
    {
        var user = entry.battleUserInfo;
        if (spawnPosition == null) spawnPosition = StartOf(user.iTeamID);
        if (inGameScene == null || spawnPosition == null || user.FindCharacter() is not ovCharacterInfo record) return null;
        var actor = inGameScene.SpawnActor(-1, -1, user.uUserID, user.iTeamID, entry.level, 0, record.netPackageID,
            spawnPosition.Position, spawnPosition.Rotation);
        if (actor != null) actor.netpackageuid = record.netPackageID;
        return actor;
    }

    /// <summary>
    /// Makes a freshly spawned soldier ready: the computer's controller first, then skills,
    /// inventory, health and the health display. The record is looked up again for the name shown
    /// there.
    /// </summary>
    void Equip(CharacterHuman soldier, MecenaryInfo entry)
    {
        soldier.GamePlayerStatus = ePlayerStatus.AI;
        SetAIController(soldier);
        soldier.AddSkills(entry.SkillIndices, entry.level, entry.SkillCount);
        soldier.InitSkill();
        if (soldier.Object.Get<InventoryManager>() is InventoryManager inventory)
            inventory.ApplyActorInventory(entry.battleUserInfo.UserInventories);
        soldier.InitHealth();
        if (entry.battleUserInfo.FindCharacter() is ovCharacterInfo record)
            soldier.InitHpUI(record.strCharacterName, soldier.IsMyPlayerTeam());
        soldier.ShowSide();
    }

    /// <summary>
    /// Looks once every WatchSeconds instead of waiting for an event, so a death is noticed up to a
    /// second late and the delay counts from then. With a delay of 3 he rises about 3 to 4 seconds
    /// after he fell.
    /// </summary>
    Steps WatchForDeath(CharacterHuman soldier, MecenaryInfo entry)
    {
        while (soldier != null)
        {
            if (soldier.IsDead())
            {
                // Compared before the revival is counted: with a limit of 2, the deaths at counts
                // 0 and 1 are followed by a revival, and the one at count 2 ends the routine.
                if (respawnInfo.respawnCount != 0 && entry.respawnCount >= respawnInfo.respawnCount) yield break;
                entry.resFlag = true;
                yield return Wait.Seconds(respawnInfo.respawnDealyTime);
                // He may have been removed during the delay, so the test of the loop no longer
                // vouches for him.
                if (soldier == null) yield break;
                if (StartOf(soldier.TeamID) is SceneObject start) soldier.WarpPosition(start.Position);
                soldier.Resurrect(null, false);
                (entry.resFlag, entry.respawnCount) = (false, entry.respawnCount + 1);
            }
            yield return Wait.Seconds(WatchSeconds);
        }
    }
}
