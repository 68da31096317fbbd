/*
 * Holds the progress fields shared by records such as GunMissionData and st_MissionData, which
 * override SetData to fill them from a reply row.
 */
namespace Game;

// How far the player is with one quest.
public class MissionData
{
    public long usn;
    public virtual int mission_Key { get; set; }
    public int clear_count;
    public virtual bool clear_f { get; set; }       // the goal is reached
    public bool give_item_f;
    public bool end_f;                              // the reward has been claimed
    public bool view_f = true;

    public MissionData() { }

    public MissionData(int key, int count, bool complete, bool end_f, bool view_f)
    {
        mission_Key = key;
        clear_count = count;
        clear_f = complete;
        this.end_f = end_f;
        this.view_f = view_f;
    }

    /// <summary>
    /// Copies just the fields declared here, so numbers that a subclass adds must be set by its own
    /// constructor.
    /// </summary>
    public MissionData(MissionData source)
    {
        usn = source.usn;
        mission_Key = source.mission_Key;
        clear_count = source.clear_count;
        clear_f = source.clear_f;
        give_item_f = source.give_item_f;
        end_f = source.end_f;
        view_f = source.view_f;
    }

    /// <summary>
    /// Reads no column and still reports success; a subclass that is filled from replies must
    /// override it.
    /// </summary>
    public virtual bool SetData(WebProcessor.JSResult result, int row) => true;
}
