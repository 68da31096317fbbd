using static Game.COMMAND_STATE;

namespace Game;

// Every enemy adds weight to hiding, moving or attacking; the heaviest of those that have cooled down is done.
public partial class MercenaryAIController
{
    const float TooClose = 2, CloseFightCoolTime = 1;

    [Stored] public float halfWeightValue = .5f, generalWeightValue = 1, expressWeightValue = 2;
    [Stored] public float nearDistanceByEnemy = 20;

    static bool OneIn(int count) => Chance.Game.Range(0, 100) % count == 0;

    public void JudgeState() { }

    public void SettingWeightByEnemayState() { }

    public bool CheckForceMove(EnemyStateInfo info) => default!;

    void Flee()
    {
        ResetCommandStateInfoWeight();
        State(MoveState).bEnable = true;
        Favour(MoveState, expressWeightValue);
        ForceStop();
    }

    public void ThinkingByEnemyAttacking()
    {
        bool hides = responseTendency switch
        {
            RESPONSE_Tendency.defence => !OneIn(4),
            RESPONSE_Tendency.attack => OneIn(4),
            _ => OneIn(2),
        };
        if (hides) Favour(CoverState, halfWeightValue);
        else FavourFighting();
    }

    void FavourFighting()
    {
        Favour(AttackState, generalWeightValue);
        Favour(MoveState, halfWeightValue);
    }

    void Favour(COMMAND_STATE state, float weight) => SetCommandStateInfo((int)state, weight);

    public void SetCommandStateInfo(int index, float weight)
    {
        if (commandStateInfo[index].bEnable) commandStateInfo[index].weight += weight;
    }

    public void ResetCommandStateInfoWeight()
    {
        foreach (ref var state in commandStateInfo.AsSpan()) state.weight = 0;
    }

    // Of equal weights the more careful state wins.
    public COMMAND_STATE GetChoiceState()
    {
        if (targetChar == null) State(AttackState).weight = 0;
        var choice = CoverState;
        for (var state = MoveState; state <= SkillState; state++)
            if (State(state).weight > State(choice).weight) choice = state;
        return choice;
    }
}
