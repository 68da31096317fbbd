/*
 * Writes the rounds of a demolition onto the result page, one row for each. UpdateResultPage_Team
 * calls TellRounds once the winners are shown, and TellRounds hands each round to a UI_Round row.
 * The window's Init must have run first, since it finds the widgets that Show writes to.
 */
using static Game.DemolitionMode.eRoundResult;

namespace Game;

// What has decided a demolition: its rounds in their order, and what I have done to the bombs. Kills alone do not tell it.
public sealed partial class UIWnd_ResultWnd
{
    const int DefusedRoundText = 29010, BlastRoundText = 29011, EnemiesDownText = 29012, TeamDownText = 29013, TimeUpText = 29014, YouText = 29015;
    const int IPlantedText = 29016, IDefusedText = 29017, AttackedText = 29024, DefendedText = 29025;
    const float BelowRounds = .8f;     // of the winners' size, so that the cheering one's arms do not lie over the rounds

    [Stored]
    public sealed class UI_Round : ControlHelper
    {
        [RunTime] public Label words;
        [RunTime] public Sprite edge;

        public override void Init() => (words, edge) = (Part<Label>("Words"), Part<Sprite>("Edge"));

        public void Show(DemolitionMode.RoundEnd round)
        {
            bool won = TeamTint.IsMySide((int)round.Winner);
            edge.Color = won ? Theme.Sky : Theme.Ember;
            // The first three endings read the same for both sides; any other is told from mine,
            // as enemies down or team down.
            words.Text = Text(round.How switch
            {
                BombDefused => DefusedRoundText,
                BombExplosion => BlastRoundText,
                TimeOver => TimeUpText,
                _ => won ? EnemiesDownText : TeamDownText,
            });
            if (round.By is { } player) words.Text += "\n" + (player == Registry.MyPlayer ? Text(YouText) : player.ShownName);
        }
    }

    [Stored] public SceneObject objRounds;
    [Stored] public UI_Round[] uiRounds = [];
    [Stored] public Label uiMyBombs, uiMySide;

    public void TellRounds(IReadOnlyList<DemolitionMode.RoundEnd> rounds)
    {
        objRounds.Active = rounds.Count > 0;
        // Set in both cases, so that without rounds the figures go back to full size.
        foreach (var winner in uiWinners) winner.figure.Object.LocalScale = new(rounds.Count > 0 ? BelowRounds : 1);
        // The rows are fixed in number: with five rows and three rounds, rows 0 to 2 are filled
        // and the last two hidden.
        for (int i = 0; i < uiRounds.Length; i++)
        {
            uiRounds[i].mainGO.Active = i < rounds.Count;
            if (i < rounds.Count) uiRounds[i].Show(rounds[i]);
        }
        uiMySide.Text = Text(Util.IsOffenceTeam() ? AttackedText : DefendedText);
        // Planting goes first: one plant and two defusals tell only of the plant. Without a report
        // or either deed the text is empty, which hides its plate below.
        uiMyBombs.Text = Registry.MyPlayer?.Report switch
        {
            { Planted: > 0 and var planted } => Text(IPlantedText, planted),
            { Defused: > 0 and var defused } => Text(IDefusedText, defused),
            _ => "",
        };
        uiMyBombs.Object.Parent!.Active = uiMyBombs.Text != "";
    }
}
