/*
 * Builds the XML of a small level as text and starts matches on it. With pairs the text with its
 * path, and Teams hands that pair to LocalMatch, which registers it before opening the level.
 * Extra objects are pasted in as raw XML just before the root closes.
 */
using System.Linq;

namespace Game.Tests;

/// A bare level for the rules of a match: a floor, five starts a team in two rows 40 m apart, and two bomb sites. Nobody runs here.
static class Depot
{
    /// <summary>
    /// Must agree with the file name in With, since the level is opened by this name.
    /// </summary>
    public const string Name = "Depot";

    public static (string, string) With(string objects = "") => ("Levels/Depot.xml", $"""
        <Object name="Depot">
          <Object name="LevelInfo" tag="LevelInfo">
            <LevelInfo demolitionBombList="@/Initial_Level/Initial_Level_Demolition/A; @/Initial_Level/Initial_Level_Demolition/B"
                demolitionBombIcon="@/Initial_Level/Initial_Level_Demolition/A; @/Initial_Level/Initial_Level_Demolition/B" />
          </Object>
          <Object name="CutSceneControl"><CutSceneControl /></Object>
          <Object name="Floor" layer="Floor"><BoxCollider size="90 1 50" centre="30 -0.5 20" /></Object>
          {string.Concat(Enumerable.Range(0, 10).Select(Start))}
          <Object name="Initial_Level">
            <Object name="Initial_Level_Demolition" active="false">{Bomb("A", "0 0 2")}{Bomb("B", "60 0 20")}</Object>
            <Object name="Initial_Level_DeathMatch" active="false" />
          </Object>
          {objects}
        </Object>
        """);

    /// <summary>
    /// The quotient by 5 is the team and its row, the remainder the place in it: i = 7 gives team
    /// 1, order 2, actor 107, at "30 0 40".
    /// </summary>
    static string Start(int i) => $"""
        <Object name="Start{i}" at="{i % 5 * 15} 0 {i / 5 * 40}">
          <PlayerStart iActorID="{100 + i}" TeamID="{i / 5}" Order="{i % 5}" />
        </Object>
        """;

    /// <summary>
    /// The names passed in must match the paths in LevelInfo, and the children those behind each @.
    /// </summary>
    static string Bomb(string name, string at) => $"""
        <Object name="{name}" at="{at}">
          <DemolitionBomb on="@On" off="@Off" explosion="@Blast" explosionCameraPos="@View" />
          <Object name="On" /><Object name="Off" /><Object name="Blast" /><Object name="View" at="0 2 -5" />
        </Object>
        """;

    public static LocalMatch Teams(string objects = "", int bots = 3) =>
        new(Name, 1, new() { Mode = eGameMode.AI_Team_DeathMatch_Mode, Bots = bots }, With(objects));
}
