namespace Game;

// A quest in the quest window: how far the player is, what it brings, and the one thing that he can do about it.
// A template may leave out any of the widgets.
public sealed class MissionItem : Component
{
    const float NearlyDone = .6f, Shine = .32f;

    [Stored] public SceneObject[] uiMissionIcons = [];      // by EQuestType
    [Stored] public Label? uiMissionName, uiMissionDesc;
    [Stored] public Gauge? uiGage;
    [Stored] public Label? uiCurrentCount, uiMaxCount, uiCurrentPct;
    [Stored] public Sprite? uiRewardItemImage;
    [Stored] public Label? uiRewardItemCount;
    [Stored] public SceneObject? uiGetRewardBtn, uiInProgressBtn, uiMoveLocationBtn, uiEndMissionBtn;
    [Stored] public Sprite? uiRewardGround, uiRewardShine;      // its grade's colour, which runs out into the row
    [Stored] public SceneObject? objNearest, objGoFirst;    // light and button of the quest that is nearest to its reward
    [Stored] public SceneObject? objBegun;                  // what only tells something when there is some progress

    public st_MissionData? mdata;
    Color? begun;           // the gauge's colour until the quest is nearly done

    public void SetItem(st_MissionData? row)
    {
        if (row == null) return;
        var quest = GameFactory.Find<ovQuestInfo>(row.mission_Key);
        if (quest == null) return;
        mdata = row;
        ToggleObjectAtIndex(uiMissionIcons, (int)quest.QuestType);
        uiMissionName.Show(Text(quest.QuestNameLanguageTable));
        uiMissionDesc.Show(Text(quest.strDescriptionLanguageTable));
        if (row.clear_f) row.clear_count = quest.ClearCount;
        ShowProgress(row.clear_count, quest.ClearCount);
        ShowReward(quest);
        ShowButton(row, MissionCore.CheckMoveLocation(quest.MoveLocation));
    }

    void ShowProgress(int done, int needed)
    {
        float part = Math.Clamp((float)done / Math.Max(needed, 1), 0, 1);
        if (uiGage != null)
        {
            uiGage.Begin(part);
            begun ??= uiGage.Bar!.Color;
            uiGage.Bar!.Color = part >= NearlyDone ? Theme.Leaf : begun.Value;
        }
        objBegun.Show(part > 0);
        uiCurrentPct.Show($"{MathF.Round(part * 100)}");
        uiCurrentCount.Show(done.Written());
        uiMaxCount.Show($"/{needed.Written()}");
    }

    void ShowReward(ovQuestInfo quest)
    {
        var item = GameFactory.FindItem(quest.RewardItemCode);
        if (item != null) uiRewardItemImage.Show(item.itemimage);
        if (item != null && uiRewardGround != null) uiRewardGround.SpriteName = item.itemgradecolor;
        if (item != null && uiRewardShine != null) (uiRewardShine.Color, uiRewardShine.Foot) =
            (UIUtil.GradeColor(item.itemgradecolor).Fade(Shine), UIUtil.GradeColor(item.itemgradecolor).Fade(0));
        uiRewardItemCount.Show($"x {quest.RewardItemNumber.Written()}");
    }

    void ShowButton(st_MissionData row, bool leadsSomewhere)
    {
        bool open = !row.end_f && !row.clear_f;
        uiEndMissionBtn.Show(row.end_f);
        uiGetRewardBtn.Show(row.clear_f && !row.end_f);
        uiMoveLocationBtn.Show(open && leadsSomewhere);
        uiInProgressBtn.Show(open && !leadsSomewhere);
    }

    // It has the window's yellow button, if a page leads to it.
    public void ShowNearest(bool isNearest)
    {
        bool leads = uiMoveLocationBtn != null && uiMoveLocationBtn.Active;
        objNearest.Show(isNearest);
        objGoFirst.Show(isNearest && leads);
        if (isNearest) uiMoveLocationBtn.Show(false);
    }

    public static void ToggleObjectAtIndex(SceneObject[] objects, int index)
    {
        if (index < objects.Length) objects.ShowOnly(index);
    }

    [Handler]
    public void Btn_Reward()
    {
        if (mdata != null && Pop_Mission.instance != null) Pop_Mission.instance.RewardMission(mdata);
    }

    [Handler]
    public void Btn_QuickMove()
    {
        if (mdata != null && Pop_Mission.instance != null) Pop_Mission.instance.Click_QuickMove(mdata.mission_Key);
    }
}
