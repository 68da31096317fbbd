/*
 * Fills one reward cell and ranks, sizes and animates it. SetItem looks an item up and writes its
 * picture, amount and name, while SetCartridge does so for a cartridge of the player's. Appraise
 * gives the cell its Worth, by which Spoils picks the best cell; Spoils then calls Resize and
 * ShowAsBest, in that order, because the place of the name depends on the size. Many of the
 * controls are optional, so that templates without them can use the same code.
 */
using System.Globalization;
using System.Numerics;

namespace Game;

// A cell with one thing that the player has received: an item with its number, or a cartridge with its grade and level.
public sealed class PopMailRewardItem : JX_ScrollObject
{
    const int ItemCount = 0, CartridgeLevel = 1;      // what stands below the picture

    [Stored] public Sprite uiItemImg;
    [Stored] public Label uiItemCnt;
    [Stored] public Sprite? uiGrade;
    [Stored] public Label? uiItemName;
    [Stored] Label? uiBestCnt;                  // the number of the best, large below its plinth
    [Stored] public SceneObject? objActive, objEffect;      // shown when the thing is revealed
    [Stored] public SceneObject[] objCountType = [];
    [Stored] public Label? uiCtrgGrade, uiCtrgUpgrade;
    [Stored] public SceneObject? objBest;       // light behind the best of several
    [Stored] Sprite[] bestLight = [];
    [Stored] Sprite? uiBest;                    // its picture, larger; it takes the place of the plain one
    [Stored] SceneObject[] objPlain = [];
    [Stored] public Particles? effectLine;

    /// <summary>
    /// From the lowest to the highest; the position is the grade's part of Worth.
    /// </summary>
    static readonly string[] grades =
        ["Color_Gray", "Color_Green", "Color_Blue", "Color_Sky", "Color_Purple", "Color_Orange", "Color_Yellow", "Color_Red"];

    readonly List<Particles> effects = [];

    /// <summary>
    /// The scale the cell has now, against which Resize works out its next step.
    /// </summary>
    float size = 1;
    bool isBest;

    public int Worth { get; private set; }

    // By its grade; weapons and soldiers before all else.
    public void Appraise(ovItemInfo? item)
    {
        // A weapon or a soldier gets 8 more, so a gray one has 8 and stands above a red item of
        // another kind with 7. A colour not in the list counts as -1.
        Worth = Array.IndexOf(grades, item.Ground()) + (item != null && IsPiece(item) ? grades.Length : 0);
        foreach (var light in bestLight) light.Color = UIUtil.GradeColor(item.Ground());
        if (uiBest != null && item != null) uiBest.SpriteName = Heap(item.itemimage);
    }

    // Gold on a plinth is more than one coin.
    static string Heap(string picture) => picture == "Emblem/Coin" ? "Goods/Coins" : picture;

    // A weapon or a soldier.
    static bool IsPiece(ovItemInfo item) => item.itemcode[0] is 'A' or 'C';

    public void ShowAsBest(bool best)
    {
        // Set before PlaceName, which reads it.
        isBest = best;
        objBest.Show(best);
        foreach (var part in objPlain) part.Active = !best;
        if (uiBestCnt != null) uiBestCnt.Style = TextStyle.Big;
        PlaceName();
    }

    // Below the picture, and small below the large number of the best.
    void PlaceName()
    {
        const float Alone = -37, BelowNumber = -53;
        if (uiItemName == null) return;
        // An empty text counts as no number, so the best cell without an amount gets its name as a
        // title.
        bool numbered = isBest && uiBestCnt != null && uiBestCnt.Text != "";
        uiItemName.Style = isBest && !numbered ? TextStyle.Title : TextStyle.Note;
        // The offset grows with the cell: at size 1.5 the name stands at -79.5 below a number and
        // at -55.5 without one.
        if (uiBestCnt != null) uiItemName.Object.LocalPosition = new(0, size * (numbered ? BelowNumber : Alone), 0);
    }

    public void Resize(float to)
    {
        // The parameter is the final scale, not a factor: from 2 to 3 everything grows by 1.5, and
        // a second call with 3 changes nothing. It must not be 0, since the next call divides by
        // it.
        if (size != to) Enlarge(Object, to / size);
        size = to;
    }

    /// <summary>
    /// Works down the tree, widening widgets and moving children apart in x and y, with z kept. The
    /// position of the first object is left to the caller.
    /// </summary>
    void Enlarge(SceneObject thing, float by)
    {
        if (thing.Get<Widget>() is var widget && widget != null) widget.Enlarge(by);
        foreach (var child in thing.Children)
        {
            child.LocalPosition *= new Vector3(by, by, 1);
            // Particles are scaled as a whole, and the walk stops there, since the scale already
            // reaches what lies below them.
            if (child.Get<Particles>() != null) child.LocalScale *= by;
            else Enlarge(child, by);
        }
    }

    /// <summary>
    /// Until this has run the list is empty, and clearing or playing the effects does nothing.
    /// </summary>
    protected override void Created() => Object.AllInChildren(effects);

    public void SetItem(string itemcode, int cnt)
    {
        var info = GameFactory.FindItem(itemcode);
        // An unknown item leaves the cell as it was.
        if (info != null) SetItem(info, cnt);
    }

    public void SetItem(int itemindex, int cnt)
    {
        var info = GameFactory.Find<ovItemInfo>(itemindex);
        if (info != null) SetItem(info, cnt);
    }

    void SetItem(ovItemInfo info, int cnt)
    {
        ChangeObject(objCountType, ItemCount);
        Appraise(info);
        uiGrade.Show(info.Ground());
        uiItemImg.SpriteName = info.itemimage;
        // A single weapon or soldier shows no number; two of them do.
        string amount = cnt == 1 && IsPiece(info) ? "" : ShopRows.Amount(info, cnt);
        Write(uiItemCnt, amount);
        ShowBestCount(amount);
        Write(uiItemName, info.strRepresentName);
    }

    void ShowBestCount(string amount)
    {
        // Written first, because PlaceName looks at this text.
        Write(uiBestCnt, amount);
        PlaceName();
    }

    public void SetCartridge(long isn)
    {
        // Removes the amount of an item shown here before, so the name moves up to its place
        // without a number.
        ShowBestCount("");
        ChangeObject(objCountType, CartridgeLevel);
        var cartridge = Me.GetCartridgeFromIsn(isn);
        // Worth is not set here; it keeps its value until Appraise is called.
        uiGrade.Show(UIUtil.GetWeaponGradeColorString(cartridge.cgrade));
        uiItemImg.SpriteName = QZManager.GetCartridgeImage(cartridge.cset_no, cartridge.cgrade, cartridge.clevel);
        if (uiBest != null) uiBest.SpriteName = uiItemImg.SpriteName;
        Write(uiItemName, QZManager.GetCartridgeName(cartridge.cset_no, cartridge.cgrade, cartridge.clevel));
        Write(uiCtrgGrade, cartridge.cgrade.ToString(CultureInfo.InvariantCulture));
        Write(uiCtrgUpgrade, cartridge.clevel.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Lets callers pass labels that the template may not have.
    /// </summary>
    static void Write(Label? label, string text)
    {
        if (label != null) label.Text = text;
    }

    public override void Draw(object? data, poolingInfo drawData)
    {
        // Data of another type leaves the cell unchanged; dataIndex must lie within the list.
        if (GetReference<List<stRewardItemInfo>>(data) is { } items)
            SetItem(items[drawData.dataIndex].itemCode, items[drawData.dataIndex].itemCnt);
    }

    public void ShowUI()
    {
        // The objects are switched on before the effects are cleared and played, so that these
        // start from the beginning.
        Show(true);
        ResumeLineEffect();
        ResetEffect();
        PlayEffect();
    }

    public void CloseUI()
    {
        ResetEffect();
        Show(false);
    }

    void Show(bool on)
    {
        if (objActive != null) objActive.Active = on;
        if (objEffect != null) objEffect.Active = on;
    }

    public void ResetEffect()
    {
        foreach (var effect in effects) effect.Clear(false);
    }

    public void PlayEffect()
    {
        foreach (var effect in effects) effect.Play(false);
    }

    public void PauseLineEffect() => ShowLine(false);
    public void ResumeLineEffect() => ShowLine(true);

    void ShowLine(bool on)
    {
        if (effectLine != null) effectLine.Object.Active = on;
    }

    // Shows one of several objects; with an index beyond them, none.
    public static void ChangeObject(SceneObject[] objs, int index)
    {
        // An index of -1 switches them all off, as does one past the end.
        for (int i = 0; i < objs.Length; i++) objs[i].Active = i == index;
    }
}
