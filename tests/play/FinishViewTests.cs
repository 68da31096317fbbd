/*
 * Takes pictures of how fights end. The first test lets bots fight in one match, waits for a kill,
 * stops the bots and photographs the finishing effect, then goes round the killer if he is a
 * living human character. The second sets off the scene's bombs one after another under the same
 * effect. Both wait for the finishing shot to end before they stop the effect.
 */
using Game;
using Game.Tests;

namespace Play.Tests;

/// How a match ends: the deciding kills of a fight between bots, each in its first moment and three later ones.
/// FINISHES=FOLDER FINISHES_LEVEL=3vs3_freighter FINISHES_COUNT=4 ./test FinishView
public sealed class FinishViewTests
{
    const float BetweenEnds = 6;

    [Fact]
    public void The_last_kill()
    {
        using var view = new ViewedMatch("FINISHES", bots: 9, watch: true);
        var match = view.Match;
        for (int end = 1; end <= view.Count; end++)
        {
            foreach (var team in match.Battle.teamInfos) team.TeamScore = 0;        // it goes on for as long as it takes
            match.Play(BetweenEnds);
            // Cleared only after the six seconds of play, so a kill made during them does not
            // count and the wait below ends with a new one.
            CharacterHuman.LastVictim = null;
            match.Until(() => CharacterHuman.LastVictim != null, 120);
            match.Frames(2);        // until the server's notice
            Util.PauseAllAI();
            match.Registry.IsMultiGamePlayStart = false;
            view.Camera.Enabled = true;
            GameUI.instance!.OnGameEnd_PlayEffect(null, default, 3, true);
            match.Frames(3);
            Keep("0");
            foreach (string when in (string[])["1", "2", "3"])
            {
                match.Play(.8f);
                Keep(when);
            }
            view.Camera.Enabled = false;
            match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
            GameUI.instance.OnGameEnd_StopEffect(keepsPicture: true);
            if (CharacterHuman.LastKiller is CharacterHuman { } victor && !victor.IsDead())
            {
                victor.Cheer();
                CutSceneControl.instance!.FlyRound(victor.Object, victor);
                view.Camera.Enabled = true;
                foreach (string when in (string[])["4", "5", "6"])
                {
                    match.Play(1.3f);
                    Keep(when);
                }
                view.Camera.Enabled = false;
                victor.Resurrect(null, true);
            }
            GameUI.instance.OnGameEnd_StopEffect();
            Util.ResumeAllAI();
            // The next end is fought in the same match, so the effect, the bots and this flag must
            // be back as they were before the loop goes round.
            match.Registry.IsMultiGamePlayStart = true;

            // The second picture of the first end in 3vs3_freighter is named 3vs3_freighter-1-1,
            // since the moments count from 0.
            void Keep(string when) => view.Keep($"{view.Level}-{end}-{when}");
        }
    }

    /// The blasts at both bomb sites, as a round ends with them: BLASTS=FOLDER BLASTS_LEVEL=3vs3_freighter
    [Fact]
    public void A_bomb_goes_off()
    {
        using var view = new ViewedMatch("BLASTS", mode: eGameMode.Normal_Team_Demolition_Mode);
        foreach (var bomb in Scene.All<DemolitionBomb>(hidden: true))
        {
            bomb.Init(1);
            bomb.InstallBomb(true);
            view.Camera.Enabled = true;
            GameUI.instance!.UIWnd_ShowRoundResult(true, 0, DemolitionMode.eRoundResult.BombExplosion);
            GameUI.instance.OnGameEnd_PlayEffect(bomb.Object, bomb.ExplodeBomb(), 4, false);
            for (int moment = 0; moment < 5; moment++)
            {
                // The steps add up to .2, .4, .7, 1 and 1.3 seconds, closest together just after
                // the blast.
                view.Match.Play(moment < 2 ? .2f : .3f);
                view.Keep($"{view.Level}-{bomb.Object.Name}-{moment}");
            }
            view.Match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
            GameUI.instance.OnGameEnd_StopEffect();
            view.Match.Play(1);
        }
    }
}
