/*
 * Keeps a list of item indices and reorders it by a comparison that the caller supplies. The
 * constructors fill sortList, with 0 to contentSize - 1 or with a copy of the given indices, and
 * compareList, but they do not sort; that takes a call of Sort. Sort goes through _Sort, which
 * also hands this object to pSort, so that the comparison can read compareList and compareSize.
 */
namespace Game;

// The order in which a list shows its data: row p shows the item whose index stands at place p.
public sealed class stSortInfo
{
    // Negative puts a first, positive b.
    public delegate int onCompleteSortc(int a, int b, stSortInfo sortinfo);

    public readonly List<int> sortList = [];
    public readonly List<int> compareList = [];     // for the comparison to read; means what it makes of it
    /// <summary>
    /// Both InitializeCompareList methods set this together with compareList, so change the keys
    /// through them.
    /// </summary>
    public int compareSize;
    public onCompleteSortc? pSort;

    public stSortInfo() { }

    public stSortInfo(onCompleteSortc? sort, int contentSize, int compareSize) : this(sort, compareSize) =>
        InitializeContentList(contentSize);
    public stSortInfo(onCompleteSortc? sort, int contentSize, int[] compareKey) : this(sort, compareKey) =>
        InitializeContentList(contentSize);
    public stSortInfo(onCompleteSortc? sort, int[] content, int compareSize) : this(sort, compareSize) => sortList.AddRange(content);
    public stSortInfo(onCompleteSortc? sort, int[] content, int[] compareKey) : this(sort, compareKey) => sortList.AddRange(content);
    public stSortInfo(onCompleteSortc? sort, List<int> content, int compareSize) : this(sort, compareSize) => sortList.AddRange(content);
    public stSortInfo(onCompleteSortc? sort, List<int> content, int[] compareKey) : this(sort, compareKey) => sortList.AddRange(content);

    stSortInfo(onCompleteSortc? sort, int compareSize)
    {
        pSort = sort;
        InitializeCompareList(compareSize);
    }

    stSortInfo(onCompleteSortc? sort, int[] compareKey)
    {
        pSort = sort;
        InitializeCompareList(compareKey);
    }

    public void InitializeContentList(int contentSize) => Count(sortList, contentSize);

    public void InitializeCompareList(int compareSize)
    {
        this.compareSize = compareSize;
        Count(compareList, compareSize);
    }

    /// <summary>
    /// Null counts as no keys: the list is emptied and compareSize becomes 0.
    /// </summary>
    public void InitializeCompareList(int[]? sortKey)
    {
        compareList.Clear();
        compareList.AddRange(sortKey ?? []);
        compareSize = compareList.Count;
    }

    static void Count(List<int> list, int size)
    {
        list.Clear();
        for (int i = 0; i < size; i++) list.Add(i);
    }

    /// <summary>
    /// Replaces the comparison and its keys but keeps sortList, so the items that are in it now are
    /// sorted again.
    /// </summary>
    public void Sort(onCompleteSortc? sort, int compareSize)
    {
        pSort = sort;
        InitializeCompareList(compareSize);
        Sort();
    }

    public void Sort(onCompleteSortc? sort, int[]? sortKey)
    {
        pSort = sort;
        InitializeCompareList(sortKey);
        Sort();
    }

    // Items that the comparison calls equal end in any order.
    public void Sort()
    {
        // Without a comparison the indices themselves are put in ascending order: 2, 0, 1 becomes
        // 0, 1, 2.
        if (pSort == null) sortList.Sort();
        else sortList.Sort(_Sort);
    }

    /// <summary>
    /// Needs pSort, which Sort checks before it passes this method on.
    /// </summary>
    public int _Sort(int a, int b) => pSort!(a, b, this);
}
