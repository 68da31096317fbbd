using System.Globalization;

namespace Game;

// The table of what opens to the player, step by step.
public sealed partial class UnlockPop_Control
{
    static OV_XmlManager? xmlmgr_Unlock;
    static int rows;            // of the table
    static readonly bool resetTable = Statics.OnReset(() => (xmlmgr_Unlock, rows) = (null, 0));

    public static OV_XmlManager UnLockTable_instance()
    {
        if (xmlmgr_Unlock != null) return xmlmgr_Unlock;
        xmlmgr_Unlock = new();
        xmlmgr_Unlock.Initialize("ETC/UnlockTable");
        rows = xmlmgr_Unlock.GetNodesCount();
        return xmlmgr_Unlock;
    }

    public static List<UnLockTableInfo> Choose(int index, XML_TYPE type)
    {
        var table = UnLockTable_instance().GetXmlDoc();
        var chosen = new List<UnLockTableInfo>();
        string step = index.ToString(CultureInfo.InvariantCulture);     // a row belongs to a step by its very text: "07" is not step 7
        for (int i = 1; i <= rows; i++)
        {
            int start = table.GetInt(i, "StartIndex");
            bool isChosen = type switch
            {
                XML_TYPE.Normal => table.GetString(i, "StartIndex") == step,
                XML_TYPE.Mission => start > index,
                _ => start < index,
            };
            if (isChosen) chosen.Add(Read(table, i));
        }
        return chosen;
    }

    static UnLockTableInfo Read(OV_XmlManager.OV_XmlDocument table, int row)
    {
        string name = Text("UnlockNameString");
        return new()
        {
            Index = Text("UnlockIndex"),
            StartIndex = Text("StartIndex"),
            LastIndex = Text("LastIndex"),
            Type = Text("UnlockType"),
            name = Util.GetStringLanguageTable(name) is { Length: > 0 } translated ? translated : name,
            FactoryName = Text("FactoryName"),
            ContentID = Text("UnlcokContentID"),
            ConditionType = Text("UnlockConditionType"),
            ConditionValue = Text("UnlockConditionValue"),
        };

        string Text(string column) => table.GetString(row, column);
    }
}

// Which rows of the unlock table are wanted, seen from a step: its own, those above or those below.
public enum XML_TYPE
{
    Normal = 0,
    Mission = 1,
    ItemList = 2,
}
