/*
 * Samples the memory figures of the device and the managed heap on each Tick into one array, which
 * Draw prints line by line. EventGarbageCollect merely sets a flag; the next Tick uses it to start
 * the count of growth anew and to work out what was released, by comparing the heap with its size
 * one Tick earlier.
 */
using System.Text;

namespace Game;

// Shows what the program holds of the memory, and how fast it fills the heap.
public sealed class MemoryTracker : Presenter
{
    public enum eUnit { Byte = 0, Kbyte = 1, Mbyte = 2 }

    public enum eCategory
    {
        ManagedHeapSize = 0,
        ManagedUsedSize = 1,
        TotalAllocateMemory = 2,
        TotalReservedMemory = 3,
        TotalUnusedReservedMemory = 4,
        UsedHeapSize = 5,
        GarbageIncreaseMemory = 6,      // since the last collection
        GarbageCollectMemory = 7,       // released by it
        GarbageCurrentMemory = 8,
        Count = 9,
    }

    readonly uint[] _values = new uint[(int)eCategory.Count];
    readonly StringBuilder _message = new();
    /// <summary>
    /// Starts as true, so the first Tick sets the growth to 0 and what the heap already holds does
    /// not count as growth.
    /// </summary>
    bool _eventGarbageCollect = true;

    public bool Enable { get; set; }
    public eUnit Unit = eUnit.Mbyte;

    // A collection has taken place.
    public void EventGarbageCollect() => _eventGarbageCollect = true;

    ref uint this[eCategory category] => ref _values[(int)category];

    protected override void Tick()
    {
        var memory = Device.Current.Memory;
        this[eCategory.ManagedHeapSize] = (uint)memory.ManagedHeap;
        this[eCategory.ManagedUsedSize] = this[eCategory.UsedHeapSize] = (uint)memory.ManagedUsed;
        this[eCategory.TotalAllocateMemory] = (uint)memory.Used;
        this[eCategory.TotalReservedMemory] = (uint)memory.Reserved;
        this[eCategory.TotalUnusedReservedMemory] = (uint)memory.Unused;
        uint before = this[eCategory.GarbageCurrentMemory], now = (uint)GC.GetTotalMemory(false);
        this[eCategory.GarbageIncreaseMemory] += now - before;
        if (_eventGarbageCollect)
        {
            this[eCategory.GarbageIncreaseMemory] = 0;
            // On the first Tick there is no earlier size, and 0 - now would wrap round to a huge
            // uint. Later, 50 before and 30 now gives 20 released.
            this[eCategory.GarbageCollectMemory] = before == 0 ? 0 : before - now;
            _eventGarbageCollect = false;
        }
        // Stored last, since the steps above need the size from the Tick before.
        this[eCategory.GarbageCurrentMemory] = now;
    }

    public void Draw()
    {
        for (var category = eCategory.ManagedHeapSize; category < eCategory.Count; category++)
            _message.Append(_message.Length > 0 ? "\n" : "").Append(category).Append(" : ").Append(Write(this[category], Unit));
        (Tools.FontSize, Tools.Colour) = (24, Theme.Signal);
        Tools.Box(_message.ToString());
        Tools.Colour = Color.White;
        // The builder is used again: left full, it would repeat the old lines in the next Draw.
        _message.Clear();
    }

    /// <summary>
    /// 1572864 bytes give 1.50 in Mbyte; Kbyte drops the remainder, so 2047 bytes give 1.
    /// </summary>
    public static string Write(uint bytes, eUnit unit) => unit switch
    {
        eUnit.Mbyte => $"{bytes / 1048576f:F2}{unit}",
        eUnit.Kbyte => $"{bytes >> 10:N0}{unit}",
        _ => $"{bytes:N0}{unit}",
    };
}
