/*
 * Carries out one command of the level's script on a group of actors. StartActor prepares the path
 * and the event; afterwards each Activate event leads through OnActorEvent to ExecuteAction, which
 * gathers the targets anew and gives the command to each of them. Wait, Move and Challenge work
 * only on characters led by an AIController, while skills and events reach others too. The event
 * and the skill parameters are single objects, used again for every target.
 */
using System.Numerics;

namespace Game;

// An order of the level's script to characters of the computer's. It is given each time the action is activated.
public sealed class LevelAction : GameActor
{
    public enum EActionCommand { None, Wait, Move, Skill, Activate, DeActivate, Challenge }
    public enum ESkillCommand { Use, Enable, Disable, ClearCoolTime, StartCoolTime }

    [Stored]
    public sealed class SkillCommandStruct
    {
        public ESkillCommand command;
        public string skillName = "";
        public float coolTime;
        public GameActor? targetActor;
    }

    [Stored] public EActionCommand command;
    /// <summary>
    /// Decides which of the next two fields counts: TargetTeamID for players, TargetActors for
    /// specific; monsters and boss use neither.
    /// </summary>
    [Stored] public GameTrigger.ETriggerEventReceiverType TargetType = GameTrigger.ETriggerEventReceiverType.boss;
    [Stored] public int TargetTeamID;
    [Stored] public GameActor[] TargetActors = [];
    /// <summary>
    /// Also the length of a Challenge.
    /// </summary>
    [Stored] public float WaitTime;
    [Stored] public SceneObject[] MovePath = [];
    [Stored] public SkillCommandStruct[] SkillCommands = [];

    public readonly List<Vector3> pathPositions = [];
    readonly SkillParam tempSkillParam = new();
    readonly ActorEvent tempEvent = new();

    public override void StartActor()
    {
        base.StartActor();
        Enabled = false;
        // The event that is passed on is fixed here once, so a command changed later would still
        // send the old one.
        if (command == EActionCommand.Activate) tempEvent.eEventID = EActorEvent.Activate;
        if (command == EActionCommand.DeActivate) tempEvent.eEventID = EActorEvent.DeActivate;
        // An action without a command takes its whole object out of play.
        if (command == EActionCommand.None) Object.Active = false;
        // Positions are copied at the start, so moving a point afterwards does not change the
        // path. Empty entries are left out.
        foreach (var point in MovePath)
            if (point != null) pathPositions.Add(point.Position);
    }

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent is { eEventID: EActorEvent.Activate }) ExecuteAction();
    }

    public void ExecuteAction()
    {
        // The targets are looked up at each activation, so monsters that came later are included.
        // No group means that nothing happens, and empty entries are skipped, such as a player
        // without a character.
        foreach (var target in Targets() ?? [])
        {
            if (target == null) continue;
            switch (command)
            {
                case EActionCommand.Wait: CommandWait(target, WaitTime); break;
                case EActionCommand.Move: CommandMove(target, pathPositions); break;
                case EActionCommand.Skill: CommandSkill(target, SkillCommands); break;
                case EActionCommand.Challenge: CommandChallenge(target, WaitTime); break;
                // A target that is itself a LevelAction carries out its own command on Activate,
                // so actions can be chained.
                case EActionCommand.Activate or EActionCommand.DeActivate: target.OnActorEvent(tempEvent); break;
            }
        }
    }

    /// <summary>
    /// Monsters and bosses can be had only while there is a current GameInfo; without one the
    /// answer is null, as for an unknown type.
    /// </summary>
    GameActor?[]? Targets() => TargetType switch
    {
        GameTrigger.ETriggerEventReceiverType.specific => TargetActors,
        GameTrigger.ETriggerEventReceiverType.players =>
            Array.ConvertAll(Registry.BattleRoom.GetPlayers(TargetTeamID, true), GameActor? (player) => player.GameCharacter),
        GameTrigger.ETriggerEventReceiverType.monsters when GameInfo.Current != null => GameInfo.Current.AllMonsters(),
        GameTrigger.ETriggerEventReceiverType.boss when GameInfo.Current != null => GameInfo.Current.AllBoss(),
        _ => null,
    };

    /// <summary>
    /// Null for anything that is not a character under AI control, or whose controller is of
    /// another type. The commands below then leave that target alone, so a Move given to a player's
    /// own character has no effect.
    /// </summary>
    static AIController? BrainOf(GameActor target) =>
        target is GameCharacter { bAIControlled: true } character ? character.Controller as AIController : null;

    public void CommandWait(GameActor target, float time)
    {
        var brain = BrainOf(target);
        if (brain != null) brain.AIWait(time);
    }

    // He fights the player and nobody else for that time.
    public void CommandChallenge(GameActor target, float time)
    {
        // Needs the player's own character as the opponent; until there is one, the order is
        // dropped.
        var (brain, player) = (BrainOf(target), Registry.MyCharacter);
        if (brain != null && player != null) brain.Challenge(player, time);
    }

    public void CommandMove(GameActor target, List<Vector3> path)
    {
        var brain = BrainOf(target);
        // Each brain gets a list of its own, because pathPositions is shared by all targets and
        // used again at the next activation.
        if (brain != null) brain.MoveViaPath([.. path]);
    }

    public void CommandSkill(GameActor target, SkillCommandStruct[] commands)
    {
        // Asks only for a skill manager and not for a brain, so this command works on players'
        // characters as well.
        if (target is not GameCharacter character || character.skillManager == null) return;
        var skills = character.skillManager;
        // The orders are given in the sequence of the array, so an Enable can stand before the Use
        // that needs it.
        foreach (var order in commands)
            switch (order.command)
            {
                case ESkillCommand.Use: Use(character, skills, order); break;
                case ESkillCommand.Enable: skills.SkillEnable(order.skillName, true); break;
                case ESkillCommand.Disable: skills.SkillEnable(order.skillName, false); break;
                case ESkillCommand.StartCoolTime: skills.SetCoolTime(order.skillName, order.coolTime); break;
            }
    }

    void Use(GameCharacter character, ovSkillManager skills, SkillCommandStruct order)
    {
        // The parameters are shared by all orders. Without clearing, an order that names no target
        // would take over the one before it.
        tempSkillParam.Clear();
        if (order.targetActor != null) tempSkillParam.actorVar1 = order.targetActor;
        // Characters under AI control and the others start a skill by different calls, though with
        // the same name and parameters.
        if (character.bAIControlled) skills.StartAISkill(order.skillName, true, tempSkillParam);
        else skills.CheckAndStartSkill(order.skillName, true, tempSkillParam);
    }
}
