using Game;

namespace WholeClient.Tests;

public sealed class TutorialTests : PlayerOnServers
{
    const int Welcome = 1, Run = 21, Shoot = 2;      // dialogs

    int DialogAfter(Key key)
    {
        Input.FeedKey(key, true);
        client.Frames(3);
        Input.FeedKey(key, false);
        client.Frames(150);
        return Scene.First<DialogControl>()!.dialogList!.iFactoryIndex;
    }

    [Fact]
    public void When_the_grenade_cannot_be_saved_the_tutorial_leads_to_the_lobby()
    {
        Visit();
        ClearTable();
        Change("alter table skills rename to lost");
        Core.PushCommand(new TransitionSceneCommand(nameof(SceneManager.Scene.Tutorial)));
        client.Until(() => Core.ScenePresenter is TutorialScene);
        client.Until(() => Core.ScenePresenter is not TutorialScene && Core.ScenePresenter != null);
        Assert.IsType<LobbyScene>(Core.ScenePresenter);
    }

    [Fact]
    public void The_tutorial_is_played_with_the_accounts_own_weapons_and_ends_in_the_lobby()
    {
        Visit();
        ClearTable();
        string own = Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData.a_itemcode;
        Core.PushCommand(new TransitionSceneCommand(nameof(SceneManager.Scene.Tutorial)));
        client.Until(() => Scene.First<DialogControl>() is DialogControl { bCheckStep: true });
        var me = (CharacterHuman)Registry.MyCharacter!;
        Assert.Equal((own, true), (Registry.MyPlayer!.EquippedWeapon[0].itemcode, me.bCutsceneInputDisable));
        int grenades = me.skillManager.skills[0].UsableCount;
        Assert.InRange(grenades, 1, 9);
        Assert.Equal($"28_{grenades}", GameUI.instance!.uiSkillSlot[0].uiSkillCount.SpriteName);

        Assert.Equal(Welcome, DialogAfter(Key.MouseLeft));
        Assert.Equal(Run, DialogAfter(Key.MouseLeft));
        Assert.Equal(Shoot, DialogAfter(Key.A));
        for (int target = 0; target < 3; target++)
        {
            client.Until(() => Scene.First<SimpleActorSpawner>() is SimpleActorSpawner range && range.GetRemainSpawned() > 0);
            Scene.First<SimpleActorSpawner>()!.spawnedList[0].OnAttacked(me, new() { attackerTop = me, fDamageAmount = 1000 }, false);
        }
        client.Until(() => TutorialUI.instance!.WaitsForButton);
        client.Frames(2);
        Assert.False(me.bCutsceneInputDisable || Input.MouseCaptured);

        Scene.First<Operator>()!.NextBtnClick();
        client.Until(() => Core.ScenePresenter is LobbyScene);
        Assert.Empty(client.Problems);
    }
}
