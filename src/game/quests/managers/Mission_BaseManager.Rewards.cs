/*
 * Takes a family's claim from its reward to the player's stored state. FollowReward counts the
 * claim as a deed, reloads progress and stops there if that fails; otherwise the lobby saves the
 * level and GetRewarded is asked for. The static helpers cover the waiting, refusal and reward
 * popups around a claim.
 */
namespace Game;

// What follows a claim, whatever the family.
public abstract partial class Mission_BaseManager
{
    // Other quests count the claim; what the reward has changed is fetched, as far as that works.
    protected Steps FollowReward(int mission_key)
    {
        // Counted and saved before the refresh, because the refresh replaces the local progress
        // with the server's.
        yield return Wait.For(CountReward(mission_key));
        bool ok = false;
        yield return Wait.For(Refresh(true, done => ok = done));
        if (!ok) yield break;
        if (Lobby != null) Lobby.SaveUserLevel_LocalSave();
        yield return Wait.For(Data.GetRewarded(static _ => { }));
    }

    /// <summary>
    /// The record goes to this manager's own quests, not to other families.
    /// </summary>
    protected Steps CountReward(int mission_key) =>
        UpdateQuestInfo_Coroutine(new Quest_AccrueCountMissionData(procType, ENewCondition.DailyClear, mission_key, 1, eMissionLayer.ALL));

    protected static void ShowWait() => PopUps.PopUpClick(EPopUpMenu.POP_AlphaStop);
    protected static void HideWait() => PopUps.PopUpClose(EPopUpMenu.POP_AlphaStop);

    protected static void TellRefused()
    {
        const int refused = 109;
        HideWait();
        Refuse(refused);
    }

    /// <summary>
    /// If the window does not open, the lobby's user info is not redrawn here either.
    /// </summary>
    protected static void ShowReward(int window, string itemCode, int count)
    {
        var reward = Pop_SingleGetWnd.Open(window, (itemCode, count));
        if (reward == null) return;
        if (Lobby != null) Lobby.UpdateUserInfo();
        reward.ShowButton(0);
    }
}
