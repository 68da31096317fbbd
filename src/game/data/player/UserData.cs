/*
 * Fills the player's account record from row 0 of a server reply. SetData runs five readers in a
 * fixed order and stops at the first that fails, so the fields after a bad date keep their former
 * values. On the way it derives what the reply does not hold: the level from the experience, the
 * offset between server and local clock, and the moment each coupon is ready again. The season
 * mark outlives a reply, so later replies must go into the same record or a copy of it.
 * SetData_Simple refreshes only experience and money.
 */
namespace Game;

// The account's row as the web server sends it.
public struct UserData
{
    public long usn;
    public string nick = "";
    public int exp_s;
    public long gold_s, jewel, cash;
    public int elo_point;
    public long c_isn;                  // the character shown as the player's skin; 0 for none
    public int win_still;
    /// <summary>
    /// No reader touches this field or TroopsNum, so a new reply leaves both as they were.
    /// </summary>
    public string user_token = "";
    public int u_level;
    public int gacha_level, gacha_exp;
    public int current_stage_id;
    public int tutorial_idx;
    public int star_point_pvp, up_pvp_level;
    public int UnLock_Index, resources_Index;
    public int normal_gacha_coupon;
    public DateTime normal_gacha_coupon_date;       // these dates say when the next one is ready
    public int jewel_gacha_coupon;
    public DateTime jewel_gacha_coupon_date;
    public int pvp_win, pvp_lose;
    public int friend_point;
    public int total_gold;
    public DateTime last_buy_gold;
    public int total_jewel;
    public DateTime last_buy_jewel;
    public int vip_level;
    public int special_count, coop_count, pve_count;
    public DateTime free_give_date;
    public int del_cnt;
    public DateTime db_time;
    public bool admin_f;
    public int alarm_f;
    public int kakao_invite, kakao_invite_reward;
    public int popup_count;
    public bool bSeason_reset_Recv, bSeason_reset;
    public int attendance_event_no;
    public DateTime escape_datetime;
    public int TroopsNum;
    public int unlockIndex;
    public int gold_ad_gacha_coupon, cash_ad_gacha_coupon;
    public DateTime gold_ad_gacha_coupon_date, cash_ad_gacha_coupon_date;
    public int ad_weapon_coupon;
    public DateTime ad_weapon_coupon_date;
    public int ad_gold_coupon, ad_jewel_coupon;
    public DateTime ad_gold_coupon_date, ad_jewel_coupon_date;
    public int ad_boost_coupon;
    public DateTime ad_boost_coupon_date;

    /// <summary>
    /// The field initialisers run only through this constructor. A default(UserData) or an array
    /// element skips it, and its strings are null instead of empty.
    /// </summary>
    public UserData() { }

    // False when a date cannot be read; what stands before it is taken all the same.
    public bool SetData(WebProcessor.JSResult result) =>
        ReadAccount(result) && ReadFreeGifts(result) && ReadProgress(result) && ReadAdverts(result) && ReadDesertion(result);

    /// <summary>
    /// The date is read in the middle, so an unreadable db_time leaves elo_point and all that the
    /// later readers fill untouched, while usn, the money and the coupon counts are already new.
    /// </summary>
    bool ReadAccount(WebProcessor.JSResult result)
    {
        usn = result.GetValue<long>("usn", 0);
        nick = result.GetValue("nick", 0);
        exp_s = Int(result, "exp");
        // Worked out from exp_s, so it must come after the line that reads it.
        u_level = QZManager.GetLevelFromExp(EExpType.User, exp_s);
        gold_s = result.GetValue<long>("gold", 0);
        jewel = result.GetValue<long>("jewel", 0);
        cash = result.GetValue<long>("cash", 0);
        c_isn = result.GetValue<long>("c_isn", 0);
        normal_gacha_coupon = Int(result, "normal_gacha_coupon");
        jewel_gacha_coupon = Int(result, "jewel_gacha_coupon");
        if (!result.ReadDate("db_time", 0, ref db_time)) return false;
        elo_point = Int(result, "elo_point");
        var registry = GameRegistry.Current;
        // Added to the local clock, this gives the server's time: with the server at 12:00:05 and
        // the device at 12:00:00 it is plus five seconds. A zero db_time is passed over, since it
        // would put the offset some two thousand years back.
        if (registry != null && db_time != default) registry.errorTimetoDB = db_time - Clock.Local;
        return true;
    }

    bool ReadFreeGifts(WebProcessor.JSResult result)
    {
        // The && and || chain reads the dates in this order and leaves at the first bad one.
        // ReadyAfter has by then moved the earlier ones forward by their wait, 15 minutes or 24
        // hours.
        if (!ReadyAfter(result, "normal_gacha_coupon_date", TimeSpan.FromMinutes(15), ref normal_gacha_coupon_date)
            || !ReadyAfter(result, "jewel_gacha_coupon_date", TimeSpan.FromHours(24), ref jewel_gacha_coupon_date)
            || !result.ReadDate("free_give_date", 0, ref free_give_date)) return false;
        // This gift goes by calendar day and not by hours passed: taken on the 5th at 18:30, it is
        // ready on the 6th at 00:00. The time of day must be cut off before the day is added.
        free_give_date = free_give_date.Date.AddDays(1);
        return true;
    }

    bool ReadProgress(WebProcessor.JSResult result)
    {
        win_still = Int(result, "win_still");
        gacha_level = Int(result, "gacha_level");
        gacha_exp = Int(result, "gacha_exp");
        current_stage_id = Int(result, "current_stage_id");
        tutorial_idx = Int(result, "tutorial_idx");
        star_point_pvp = Int(result, "star_point_pvp");
        up_pvp_level = Int(result, "up_pvp_level");
        pvp_win = Int(result, "pvp_win");
        pvp_lose = Int(result, "pvp_lose");
        friend_point = Int(result, "friend_point");
        total_gold = Int(result, "total_gold");
        // A bad purchase date ends the reader here, and everything below it, the season mark
        // included, waits for the next good reply.
        if (!result.ReadDate("last_buy_gold", 0, ref last_buy_gold)) return false;
        total_jewel = Int(result, "total_jewel");
        if (!result.ReadDate("last_buy_jewel", 0, ref last_buy_jewel)) return false;
        vip_level = Int(result, "vip_level");
        special_count = Int(result, "special_count");
        coop_count = Int(result, "coop_count");
        pve_count = Int(result, "pve_count");
        del_cnt = Int(result, "del_cnt");
        admin_f = result.IsYes("admin_f", 0);
        alarm_f = Int(result, "alarm_f");
        kakao_invite = Int(result, "kakao_invite");
        kakao_invite_reward = Int(result, "kakao_invite_reward");
        // Goes through a method, not a plain assignment, because a repeated reply must not raise a
        // mark that has been cleared.
        TakeSeasonReset(result.GetValue("season_reset", 0));
        popup_count = Int(result, "popup_count");
        // Both fields take the same value from one key; change them together, as either may be
        // read elsewhere.
        UnLock_Index = unlockIndex = Int(result, "UnlockIndex");
        resources_Index = Int(result, "ResourceIndex");
        attendance_event_no = Int(result, "attendance_event_no");
        return true;
    }

    bool ReadAdverts(WebProcessor.JSResult result)
    {
        // The reply's low and high adverts become the gold and the cash coupon here; the dates
        // below follow the same pairing.
        gold_ad_gacha_coupon = Int(result, "low_adv_gacha_coupon");
        cash_ad_gacha_coupon = Int(result, "high_adv_gacha_coupon");
        if (!ReadyAfter(result, "low_adv_gacha_coupon_date", TimeSpan.FromHours(1), ref gold_ad_gacha_coupon_date)
            || !ReadyAfter(result, "high_adv_gacha_coupon_date", TimeSpan.FromHours(1), ref cash_ad_gacha_coupon_date)) return false;
        ad_weapon_coupon = Int(result, "ad_weapon_coupon");
        if (!ReadyAfter(result, "ad_weapon_coupon_date", TimeSpan.FromHours(1), ref ad_weapon_coupon_date)) return false;
        ad_gold_coupon = Int(result, "ad_gold_coupon");
        ad_jewel_coupon = Int(result, "ad_jewel_coupon");
        // The waits differ: 10 minutes for gold, an hour for jewels. Boosts are read last, so a
        // bad date here also leaves the boost coupon as it was.
        return ReadyAfter(result, "ad_gold_coupon_date", TimeSpan.FromMinutes(10), ref ad_gold_coupon_date)
            && ReadyAfter(result, "ad_jewel_coupon_date", TimeSpan.FromHours(1), ref ad_jewel_coupon_date)
            && ReadBoosts(result);
    }

    // A server that does not tell of these decides when it is asked.
    bool ReadBoosts(WebProcessor.JSResult result)
    {
        // An absent key counts as one coupon in hand, whereas a 0 that was sent stays 0.
        ad_boost_coupon = result.ContainsKey("ad_boost_coupon", 0) ? Int(result, "ad_boost_coupon") : 1;
        return ReadyAfter(result, "ad_boost_coupon_date", TimeSpan.FromMinutes(10), ref ad_boost_coupon_date);
    }

    // Leaving a training costs nothing.
    bool ReadDesertion(WebProcessor.JSResult result)
    {
        var registry = GameRegistry.Current;
        // Without a registry the mode is unknown, and the match is treated as no training, so the
        // date from the reply counts.
        bool trained = registry != null && registry.TrainingInfo.modeType == eModeType.Training;
        // Clears the date and does not read the reply's, so in training even an unreadable
        // escape_date cannot make SetData fail.
        if (trained) escape_datetime = default;
        return trained || result.ReadDate("escape_date", 0, ref escape_datetime);
    }

    static int Int(WebProcessor.JSResult result, string key) => result.GetValue<int>(key, 0);

    // The server sends when one was last taken.
    static bool ReadyAfter(WebProcessor.JSResult result, string key, TimeSpan wait, ref DateTime field)
    {
        // The wait is added only after a good read. A time of 10:00 with a wait of 15 minutes
        // leaves 10:15 in the field, so the fields hold the ready time and not the time of taking.
        if (!result.ReadDate(key, 0, ref field)) return false;
        field += wait;
        return true;
    }

    // Once a session: the lobby clears the mark when it has told the player.
    void TakeSeasonReset(string text)
    {
        // If the first reply says "Y", the lobby shows it and clears bSeason_reset; a second "Y"
        // ends here and does not raise it again.
        if (bSeason_reset_Recv) return;
        // Set even when the text is empty, so the first reply that gets this far decides for the
        // session.
        bSeason_reset_Recv = true;
        if (text.Length > 0) bSeason_reset = text.Contains('Y');
    }

    // What a purchase changes.
    public void SetData_Simple(WebProcessor.JSResult result)
    {
        // Everything else, with u_level, the coupons and the dates, stays as the last full SetData
        // left it.
        exp_s = result.GetValue<int>("exp", 0);
        gold_s = result.GetValue<long>("gold", 0);
        jewel = result.GetValue<long>("jewel", 0);
        cash = result.GetValue<long>("cash", 0);
    }

    /// <summary>
    /// A plain struct copy is enough: the fields are values or immutable strings, so changing the
    /// copy cannot reach this record.
    /// </summary>
    public readonly UserData Clone() => this;
}
