/*
 * Shows a film and, when it was watched to its end, asks the server for what the player chose. Two
 * paths lead to Reward: the first network calls OnAdRewarded and then OnAdClosed, the second calls
 * HandleShowResult once with its result. Reward picks the steps by the item's id; these wait for
 * the server and then present the gain or refuse. Initialize must run before ShowVideoAd, since it
 * fetches the film and becomes its listener.
 */
using static Game.ISecondAdNetwork;

namespace Game;

// A film that the player watches to get something. The server decides what; the client asks once for each film.
public sealed partial class Ad_RewardVideo : ADManager
{
    const string rewarded_video_id = "rewardedVideo";
    const int FailedText = 7052, BoxFailedText = 132, NoRewardText = 109, RewardText = 21029;

    IAdNetwork.IFilm rewardBasedVideo;

    public bool RewardIsAvailable { get; private set; }      // the film was watched to its end
    public int itemindex { get; private set; }

    public override void Initialize()
    {
        if (SecondNetwork is { IsSupported: true } second) second.Initialize(Settings.Get("Ads.RewardGame"));
        rewardBasedVideo = Network.Rewarded;
        rewardBasedVideo.Listener = this;
        RequestRewardBasedVideo();
    }

    void RequestRewardBasedVideo()
    {
        // Cleared for each new film; a flag left from the last one would bring a reward for a film
        // closed early.
        RewardIsAvailable = false;
        // The film is shared by the whole program and may still be loaded from an earlier request,
        // so it is loaded only when needed.
        if (!rewardBasedVideo.IsLoaded) rewardBasedVideo.Load(Settings.Get("Ads.Reward"));
    }

    public override void ShowVideoAd()
    {
        if (rewardBasedVideo.IsLoaded) rewardBasedVideo.Show();
        else if (SecondNetwork is { } second && second.IsReady(rewarded_video_id)) second.Show(rewarded_video_id, HandleShowResult);
    }

    public override void OnAdFailedToLoad(string message) => Log.Write("OnAdFailedToLoad event received with message : " + message);
    /// <summary>
    /// Only marks the film as watched. The server is asked in OnAdClosed, so no pop-up opens while
    /// the film still runs.
    /// </summary>
    public override void OnAdRewarded() => RewardIsAvailable = true;

    public override void OnAdClosed()
    {
        // Must come before the new request, which clears RewardIsAvailable.
        if (RewardIsAvailable) Reward();
        else Log.Write("Reward Get Failed!!!");
        RequestRewardBasedVideo();
    }

    public void HandleShowResult(ShowResult result)
    {
        if (result == ShowResult.Failed)
        {
            Log.Write("The ad failed to be shown.");
            return;
        }
        // The result itself says whether the film was finished, so RewardIsAvailable plays no part
        // on this path.
        if (result == ShowResult.Finished) Reward();
        else Log.Write("The ad was skipped before reaching the end.");
        RequestRewardBasedVideo();
    }

    // Every film that was seen to its end counts for quests, whatever it brings.
    void Reward()
    {
        WebProtocols.Report(new Quest_ADGetItem(ENewCondition.Ad_Total, 1, eMissionLayer.ALL));
        // Kept in a field because Present looks the item up by it after the server has answered.
        itemindex = Data.GetBuyItemId();
        // For example, 2531 runs WeaponRewarded and 5521 runs GachaRewarded. An id in none of the
        // lists asks the server for nothing, though the quest has already been reported.
        switch (itemindex)
        {
            case 2531 or 2561 or 2801 or 2832 or 2861 or 3131 or 3161 or 3401 or 3431: Run(WeaponRewarded()); break;
            // ItemName is read here, before the request, so the count gets the name that held when
            // the film ended.
            case 5701 or 5801: Run(ItemRewarded(ItemName)); break;
            case 5521 or 5522: Run(GachaRewarded()); break;
            case 20005 or 20105: Run(SkillRewarded()); break;
        }
    }

    static string ItemName => Data.GetBuyItemInfo()?.itemName ?? "";

    static void Count(string what) => Analytics.Count("ad_reward_type", "reward_type", what);

    Steps WeaponRewarded() => ItemRewarded("Weapon");

    Steps ItemRewarded(string what)
    {
        // Stays false unless the callback says otherwise, so a request that ends without an answer
        // counts as refused.
        bool ok = false;
        PopUps.PopUpClick(EPopUpMenu.POP_AlphaStop);
        yield return Wait.For(Data.RequestBuyAdItem(done => ok = done));
        if (ok) RefreshLobby();
        CloseTwo(EPopUpMenu.POP_AlphaStop);
        if (ok) Present(Data.GetBuyItemCnt(), what);
        else Refuse(FailedText);
    }

    Steps GachaRewarded()
    {
        bool ok = false;
        PopUps.PopUpClick(EPopUpMenu.POP_Stop);
        yield return Wait.For(Data.RequestBuyAdMaterialItem(done => ok = done));
        RefreshLobby();
        CloseTwo(EPopUpMenu.POP_Stop);
        if (ok)
        {
            // Opened after CloseTwo, whose second close names no window and so must not find this
            // one.
            PopUps.PopUpClick(EPopUpMenu.POP_GachaResultOne);
            Count(ItemName);
        }
        else Refuse(BoxFailedText);
    }

    // A boost: its own slot shows that it runs.
    Steps SkillRewarded()
    {
        bool ok = false;
        yield return Wait.For(Data.RequestBuyItem(done => ok = done));
        if (ok)
        {
            Util.PlaySound(Cue.OnlyReward, UISound.Trigger.Custom);
            Count("Skill");
        }
        else Refuse(NoRewardText);
    }

    void Present(int count, string what)
    {
        // Needs itemindex to be an entry of ovItemInfo, because its itemcode is read directly.
        ShowReward(RewardText, GameFactory.Find<ovItemInfo>(itemindex)!.itemcode, count);
        Count(what);
    }

    // The wait overlay, and the window that offered the film.
    static void CloseTwo(EPopUpMenu overlay)
    {
        PopUps.PopUpClose(overlay);
        PopUps.PopUpClose();
    }

    static partial void RefreshLobby();
    static partial void ShowReward(int heading, string itemcode, int count);
}
