/*
 * Reads templates from XML text and checks what their copies hold, where their references point
 * and how mistakes are reported. Page, Row and Knob are the components and data that the templates
 * fill: fields marked Stored can be set from attributes or child elements, methods marked Handler
 * can be called by name. Base and Derived are used together, Derived naming Base as the template
 * it builds on, so both must be in the world's content before Derived is fetched. Mistakes do not
 * throw but gather in world.Problems.
 */
using System.Collections.Generic;
using Xunit;

namespace Engine.Tests.Templates;

public class TemplateTests
{
    public class Page : Component
    {
        [Stored] public SceneObject Body;
        [Stored] public Page[] Others = [];
        [Stored] public List<Row> Rows = [];
        [Stored] public int Number = 7;
        public List<int> Seen = [];
        public string Heard = "";

        /// <summary>
        /// The two overloads are told apart by what they are given: the arguments written in the
        /// template lead here, the bare name to the one that takes the fired bool.
        /// </summary>
        [Handler] void Click(int a, string b) => Heard += $"{a}{b};";
        [Handler] void Click(bool on) => Heard += $"{on};";
        [Handler] Steps Later(string what) { yield return Wait.Frame; Heard += what; }
    }

    /// <summary>
    /// No component, but plain data inside a list: a copy needs rows of its own, or it would share
    /// them with the template.
    /// </summary>
    [Stored] public class Row { public string Text = ""; public float Weight; public SceneObject Thing; }

    public class Knob : Component { [Stored] public Signal Press = new(); [Stored] public string label = ""; }

    const string Base = """
        <Object name="Base">
          <Page Number="3" Body="@Body" />
          <Open caption="@Body/Knob.label" />
          <Object name="Body" at="1 2">
            <Object name="Knob"><Knob label="plain" /><On press="Page.Click(4, 'x'); Page.Click" /></Object>
          </Object>
        </Object>
        """;
    /// <summary>
    /// Parts with the same name are merged: Body keeps its place from Base and gains a scale, and
    /// the Page keeps Number 3. A lone "@" means the object itself.
    /// </summary>
    const string Derived = """
        <Object name="Derived" use="Common/Base" caption="mine" active="false">
          <Page Others="@; @Extra"><Rows><Row Text="a" Weight="1.5" Thing="@Body" /></Rows></Page>
          <Object name="Body" scale="2" />
          <Object name="Extra"><Page /></Object>
        </Object>
        """;

    [Fact]
    public void One_opening_can_set_several_fields()
    {
        using var world = new World().Content(("UI/Both.xml", """<Object use="Common/Pair" caption="mine" />"""), ("Common/Pair.xml", """
            <Object name="Pair">
              <Open caption="@A.label; @B:Knob.label" />
              <Object name="A"><Knob /></Object>
              <Object name="B"><Knob /></Object>
            </Object>
            """));
        Assert.Equal(["mine", "mine"], Scene.Create(Assets.Get<SceneObject>("UI/Both")!).AllInChildren<Knob>().ConvertAll(k => k.label));
    }

    [Fact]
    public void A_template_builds_on_another_and_copies_point_into_themselves()
    {
        using var world = new World().Content(("Common/Base.xml", Base), ("UI/Derived.xml", Derived));
        var template = Assets.Get<SceneObject>("UI/Derived")!;
        Assert.Empty(world.Problems);
        Assert.Equal(3, template.Get<Page>()!.Number);                 // readable without a copy
        var copy = Scene.Create(template);
        var page = copy.Get<Page>()!;
        Assert.Equal("Derived(Clone)", copy.Name);
        Assert.False(copy.Active);
        // The place comes from Base and the scale from Derived, on one and the same Body.
        Assert.True(page.Body == copy.Find("Body") && page.Body.LocalScale.X == 2 && page.Body.LocalPosition.Y == 2);
        Assert.True(page.Others[0] == page && page.Others[1].Object == copy.Find("Extra"));
        // The reference inside the row has to lead to the copy's Body, not the template's.
        Assert.True(page.Rows[0] is { Text: "a", Weight: 1.5f }
            && page.Rows[0].Thing == page.Body && page.Rows[0] != template.Get<Page>()!.Rows[0]);
        Assert.NotSame(page.Seen, template.Get<Page>()!.Seen);
        var knob = copy.InChildren<Knob>(true)!;
        Assert.Equal("mine", knob.label);
        // Runs both handlers in the order written: 4 and 'x' give "4x;", then the fired true gives
        // "True;". The copy is still inactive here.
        knob.Press.Fire(knob, true);
        Assert.Equal("4x;True;", page.Heard);
        // Comes before the call, since a task started on an inactive object is broken at once.
        copy.Active = true;
        copy.Call("Later", "then");
        world.Frames();
        Assert.Equal("4x;True;then", page.Heard);
    }

    [Theory]
    [InlineData("<Nothing />", 2, "component 'Nothing'")]
    [InlineData("<Page Numbr='3' />", 2, "no field 'Numbr'")]
    [InlineData("<Page Number='x' />", 2, "'x' is no Int32")]
    [InlineData("<Page Body='@Away' />", 2, "no object '@Away'")]
    [InlineData("<Knob />\n<On press='Page.Jump' />", 3, "no Page here")]
    [InlineData("<Knob /><Page />\n<On press='Page.Jump' />", 3, "no handler 'Jump'")]
    [InlineData("<Object use='Away' />", 2, "no template 'Away'")]
    public void A_mistake_is_told_with_its_line(string content, int line, string message)
    {
        using var world = new World().Content(("A/Bad.xml", $"<Object>\n{content}\n</Object>"));
        // A mistake costs the faulty piece, not the template.
        Assert.True(Assets.Get<SceneObject>("A/Bad") != null);
        var problem = Assert.Single(world.Problems);
        Assert.StartsWith($"A/Bad.xml({line}): ", problem);
        Assert.Contains(message, problem);
    }
}
