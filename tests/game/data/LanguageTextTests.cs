/*
 * Checks how texts get from the language table to the screen, and the word filters beside it.
 * Content replaces all asset sources with a few files, With builds a small table and the
 * LanguageManager that serves it, and Choose sets the player's language. The lookups then go
 * through Util.GetStringLanguageTable or straight through OV_XmlManager. The last test is
 * different: it reads the game's real sources and templates and needs them on disk.
 */
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;

namespace Game.Tests;

public sealed partial class LanguageTextTests : IDisposable
{
    readonly World world = new();

    /// <summary>
    /// Makes the game's types known and removes a saved choice, which would otherwise win over the
    /// device's language.
    /// </summary>
    public LanguageTextTests()
    {
        DataType.Know(typeof(Core).Assembly);
        Preferences.Remove(LanguageManager.ChoiceKey);
    }

    void Choose(int language) => Preferences.Set(LanguageManager.ChoiceKey, language);

    // Nothing else is there then.
    void Content(params (string, string)[] files)
    {
        // Without this, a lookup could still find the game's own files.
        Assets.Sources.Clear();
        world.Content(files);
    }

    LanguageTextTests With(string nodes)
    {
        Content(("ETC/LanguageTableENG.txt", $"<Texts>{nodes}</Texts>"));
        // The manager is placed under an object called GameCore, as part of the root.
        new SceneObject("LanguageManager", new SceneObject("GameCore", null)).Add<LanguageManager>();
        return this;
    }

    static string Node(string columns) => $"<Node>{columns}</Node>";
    static string Text(int id, string english) =>
        Node($"<iFactoryIndex>{id}</iFactoryIndex><strLanguageString>{english}</strLanguageString>");

    /// <summary>
    /// One record with a different word in each language column, so that the text shown tells which
    /// column was read.
    /// </summary>
    const string Yes =
        "<iFactoryIndex>1</iFactoryIndex><strStandardString>예</strStandardString><strLanguageString>Yes</strLanguageString><strSpanishString>Sí</strSpanishString><strPortugalString>Sim</strPortugalString><strRussianString>Да</strRussianString>";

    /// <summary>
    /// Choices 0 to 4 each name a column; 7 names none and falls back to English. An id without a
    /// record gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(0, "예"), InlineData(1, "Yes"), InlineData(2, "Sí"), InlineData(3, "Sim"), InlineData(4, "Да"), InlineData(7, "Yes")]
    public void The_chosen_language_is_shown(int choice, string text)
    {
        With(Node(Yes));
        Choose(choice);
        Assert.Equal(text, Util.GetStringLanguageTable(1));
        Assert.Equal("", Util.GetStringLanguageTable(2));
    }

    [Theory]
    [InlineData(DeviceLanguage.Korean, "예"), InlineData(DeviceLanguage.Portuguese, "Sim"), InlineData(DeviceLanguage.Japanese, "Yes")]
    public void Without_a_choice_the_computers_language_is_shown(DeviceLanguage language, string text)
    {
        With(Node(Yes));
        // Set after the manager was added, so the manager must not settle the language while it is
        // being added. Japanese has no column and gets English.
        Device.Current = new DesktopDevice(language);
        Assert.Equal(text, Util.GetStringLanguageTable(1));
    }

    [Fact]
    public void Damaged_records_are_left_out()
    {
        // Ids that are zero, negative, missing or no number make a record unusable. Within a good
        // record the id may come last, and of two equal columns the later one counts.
        With(Text(0, "zero") + Text(-4, "less") + Node("<strLanguageString>none</strLanguageString>")
            + Node("<iFactoryIndex>x</iFactoryIndex>")
            + Node("<strLanguageString>first</strLanguageString><strLanguageString>last</strLanguageString><iFactoryIndex>5</iFactoryIndex>"));
        Assert.Equal("last", Util.GetStringLanguageTable(5));
        Assert.Equal("", Util.GetStringLanguageTable(0));
        // A new OV_XmlManager that loaded nothing sees the table, so instances share it; the count
        // includes the damaged records.
        Assert.Equal(5, new OV_XmlManager().GetNodesCount());
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void A_repeated_id_ends_the_table()
    {
        With(Text(1, "one") + Text(2, "two") + Text(1, "again") + Text(3, "three"));
        // Loading stops at the second 1: the first text stays, and 3, which comes after it, is
        // never read. Its empty text leaves the blank at the end.
        Assert.Equal("one two ",
            Util.GetStringLanguageTable(1) + " " + Util.GetStringLanguageTable(2) + " " + Util.GetStringLanguageTable(3));
        Assert.Contains(world.Problems, problem => problem.Contains("LanguageXML not Load"));
        world.Problems.Clear();
    }

    /// <summary>
    /// Single values come from the part before the first semicolon, so "0;1" is 0 and false.
    /// GetValues takes all parts but skips those that are no number: "2.5;x;7" gives two.
    /// </summary>
    [Theory]
    [InlineData("2.5;x;7", 2, 2.5f, true, 2), InlineData("a", 0, 0, false, 0)]
    [InlineData("", 0, 0, false, 0), InlineData("0;1", 0, 0, false, 2)]
    public void Columns_are_also_numbers(string text, int whole, float number, bool yes, int count)
    {
        // The row is found by its UnlockIndex here, not by an iFactoryIndex.
        Content(("ETC/Other.txt", $"<T><Node><UnlockIndex>3</UnlockIndex><A>{text}</A></Node></T>"));
        var table = new OV_XmlManager();
        table.Initialize("ETC/Other");
        var rows = table.GetXmlDoc();
        Assert.Equal((text, whole, number, yes, count),
            (rows.GetString(3, "A"), rows.GetInt(3, "A"), rows.GetFloat(3, "A"), rows.GetBool(3, "A"), rows.GetValues(3, "A").Count));
    }

    /// <summary>
    /// The first number is the text's id, the others fill its places, with separators for
    /// thousands. Too few numbers leave the places unfilled; a part that is no number, or an id too
    /// large for an int, gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("4", "{0} of {1}"), InlineData("4,5,20000", "5 of 20,000"), InlineData("4,5", "{0} of {1}"), InlineData(" 4 , +5,-6", "5 of -6"),
        InlineData("abc", ""), InlineData("4,x", ""), InlineData("", ""), InlineData("99999999999", "")]
    public void Tables_name_texts_with_their_numbers(string reference, string text)
    {
        With(Text(4, "{0} of {1}"));
        Assert.Equal(text, Util.GetStringLanguageTable(reference));
    }

    [Fact]
    public void Labels_show_their_text_and_looking_up_costs_nothing()
    {
        With(Node(Yes));
        var label = new SceneObject("Label", null).Add<Label>();
        label.iLanguageTableIndex = 1;
        world.Frames();
        Assert.Equal("Yes", label.Text);
        // The label has already looked the text up, so the cost of loading the table is not
        // counted.
        Assert.Equal(0, Garbage.Of(() => { for (int i = 0; i < 100; i++) Util.GetStringLanguageTable(1); }));
    }

    [Fact]
    public void Prohibited_words_are_found_and_hidden()
    {
        // Mixed line ends and empty lines are intended: an empty pattern would match any text. "("
        // is no valid pattern and is left out with a report.
        Content(("ETC/Filter_Nick.txt", "x\r\n\ny\n(\n"), ("ETC/Filter_Chat.txt", "badword\nw[o0]rse"));
        ProhibitWordFilter.LoadProhibitWordList_TextAsset();
        // Loading twice must not report the bad line a second time.
        ProhibitWordFilter.LoadProhibitWordList_TextAsset();
        Assert.Equal("a ******* b *******, no *****",
            ProhibitWordFilter.ModifyProhibitWord("a badword b BadWord, no w0rse", ProhibitWordFilter.EFilterType.Chat));
        Assert.True(ProhibitWordFilter.IsContainProhibitWord("a BADWORD b", ProhibitWordFilter.EFilterType.Chat));
        // The order of the list decides, not that of the text: x stands first in the file, though
        // y comes first in the sentence.
        Assert.Equal("x", ProhibitWordFilter.CheckProhibitWord("y and x", ProhibitWordFilter.EFilterType.Nick));
        Assert.Null(ProhibitWordFilter.CheckProhibitWord("badword", ProhibitWordFilter.EFilterType.Nick));
        Assert.Single(world.Problems);     // the line that is no pattern
        world.Problems.Clear();
    }

    // Calls with a number, and fields such as "DayText = 9060" or "abilityTexts = [279, 278]"; in templates the labels' numbers.
    [GeneratedRegex(@"(?:GetStringLanguageTable|GetIntLanguageTable|SetLanguageText|GetLanguageTextFromList|Start_LoadWaitUI|SetMsg_LoadWaitUI|ShowMessage)\((\d+)[,)]|Texts?\s*=\s*(?:\[([\d,\s]+)\]|(\d+))")]
    private static partial Regex InCode();

    [GeneratedRegex(@"(?:mLanguageIndex|[tT]extId|placeholderId)=""(\d+)""")]
    private static partial Regex InTemplates();

    [Fact]
    public void Every_text_that_code_or_templates_name_exists()
    {
        var table = new OV_XmlManager();
        table.Initialize(LanguageManager.TablePath);
        var missing = new List<string>();
        // The sources are looked for in src/game beside the content folder.
        var root = Path.GetDirectoryName(Client.Content)!;
        Search(Path.Combine(root, "src", "game"), "*.cs", InCode());
        Search(Client.Content, "*.xml", InTemplates());
        Assert.Empty(missing);

        // Only one group of a match is filled, so joining them all gives its digits, and Split
        // takes lists such as "279, 278" apart. An id of 0 is passed over, and an empty English
        // text counts as missing.
        void Search(string folder, string files, Regex pattern)
        {
            foreach (string file in Directory.GetFiles(folder, files, SearchOption.AllDirectories))
                foreach (Match match in pattern.Matches(File.ReadAllText(file)))
                    foreach (string id in string.Concat(match.Groups.Values.Skip(1)).Split(','))
                        if (int.Parse(id) is > 0 and var number && table.GetXmlDoc().GetString(number, "strLanguageString") == "")
                            missing.Add($"{file}: {match.Value}");
        }
    }

    public void Dispose() => world.Dispose();
}
