/*
 * Describes a chapter by its name, picture, acts and up to four prepared conditions, each a kind
 * with a limit to compare against. The factory at the end holds these records as a table; there is
 * no logic of its own here.
 */
namespace Game;

// A chapter of the campaign.
[Stored]
public sealed class ovChapterInfo : ovFactoryItemBase
{
    public string strChapterName = "";
    [Refer(typeof(SpriteArt))] public string strImageName = "";
    public int iActCount, iActStartIndex, iActEndIndex;
    public int ConditionCount;
    /// <summary>
    /// All four slots are created with the record, each of kind None with limit 0, so a new record
    /// has no null entries.
    /// </summary>
    public ConditionInfo[] Conditions = [new(), new(), new(), new()];

    [Stored]
    public sealed class ConditionInfo
    {
        public EActOpenConditionType eConditionType;
        public int iConditionLimit;
    }
}

// What opens an act of the campaign.
public enum EActOpenConditionType
{
    None = 0,
    ActClear = 1,
    UserLevel = 2,
    StarCount = 3,
}

[FactoryMenu("Chapter Info", 180000)]
public sealed class ovChapterInfoFactory() : ovFactory<ovChapterInfo>("ChapterInfoFactory");
