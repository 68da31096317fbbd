namespace Game;

// The server says that this controller's character has killed somebody.
public partial class NetController
{
    static readonly TimeSpan AssistWindow = TimeSpan.FromSeconds(3);

    void _ActorDeadInfo(GameCharacter character, Packet packet) { }

    static void Fell(GameCharacter victim)
    {
        victim._ProcessDead(null);
        if (victim is not CharacterHuman human) return;
        human.death++;
        if (!human.IsMyPlayerActor() || Registry.MyPlayer?.Report is not { } report) return;
        report.SetReport(ovAchievements.eType.Death, human.death);
        report.CheckAllAchievements();
        report.InitReport(ovAchievements.eType.Continueous_Kill);
    }

    void CreditKill(GameCharacter killer, GameCharacter? victim)
    {
        if (killer is CharacterHuman human) human.kill++;
        if (victim != null && IHaveHelped(killer, victim) && Registry.MyCharacter is CharacterHuman me && me != null) CreditAssist(me);
        if (killer.IsMyPlayerActor() && MissionCore.instance != null) MissionCore.UpdateQuestInfo();
        killer.bSkillshot = damageT == EDamageType.Grenade;
    }

    static bool IHaveHelped(GameCharacter killer, GameCharacter victim) =>
        Util.IsTeamPlay() && !killer.IsMyPlayerActor() && !victim.IsMyPlayerActor() && Clock.Local - victim.assistTime < AssistWindow;

    static void CreditAssist(CharacterHuman me) { }
}
